import type { Facility } from '../../records/content';

/** An emergency line and the way to its hospital, as far as that is known. */
export interface EmergencyRoute {
  fid: string;
  latlon: string;
  number: string;
  endAd: string;
  time: string;
  km: string;
  /** Seconds. */
  duration?: number;
  /** Stands on the card from the start if there can be a picture for it. */
  map?: { picture?: string };
  /** Calls for help that are on their way. */
  asking: number;
}

export function emergencyRoutes(facilities: Facility[]): EmergencyRoute[] {
  const text = (value: unknown) => String(value ?? '');
  return facilities.flatMap(({ facilityId: fid, facilityGeoLocation, directory }) =>
    directory
      .filter(({ type }) => type === 'EMR')
      .map(({ number }) => ({
        fid,
        latlon: text(facilityGeoLocation),
        number: text(number),
        endAd: '',
        time: '',
        km: '',
        asking: 0,
      })),
  );
}

/** The fastest to reach first, those of which that isn't known last. */
export function timeSort(a: EmergencyRoute, b: EmergencyRoute) {
  return (a.duration ?? Number.MAX_VALUE) - (b.duration ?? Number.MAX_VALUE);
}
