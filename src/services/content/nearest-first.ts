import type { Position } from '../../platform/geolocation';
import type { Facility } from '../../records/content';
import { distanceInKm, readPosition } from '../../values/distance';

/** The entries in the order of their facilities' distance; those of a facility without a known place come last. */
export function nearestFirst<Entry extends { facilityId: string }>(
  entries: Entry[],
  facilities: Facility[],
  here: Position,
): Entry[] {
  const nearest = facilities
    .map(({ facilityId, facilityGeoLocation }) => ({
      facilityId,
      km: distanceInKm(here, readPosition(facilityGeoLocation)),
    }))
    .filter(({ km }) => !Number.isNaN(km))
    .sort((one, other) => one.km - other.km);
  const places = new Map(nearest.map(({ facilityId }, place) => [String(facilityId), place]));
  const placeOf = ({ facilityId }: Entry) => places.get(String(facilityId)) ?? nearest.length;
  return [...entries].sort((one, other) => placeOf(one) - placeOf(other));
}
