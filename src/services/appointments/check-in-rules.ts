import type { Position } from '../../platform/geolocation';
import type { UpcomingAppointment } from '../../records/appointment';
import type { CheckInRestrictions, Facility, FeatureFlags } from '../../records/content';
import { distanceInKm, readPosition } from '../../values/distance';
import { readNumber } from '../../values/numbers';
import { isOn } from '../../values/switches';
import { isWindowOpen } from './time-window';

/** Where the phone is, as far as it has told. */
export interface Place {
  networkName?: string;
  position?: Position;
}

/** Whether it is time to check in with the app, wherever the patient is. */
export function isCheckInTime(
  { checkedIn, checkInAllowed, appointmentDateTime }: UpcomingAppointment,
  facility: Facility | undefined,
  features: FeatureFlags | undefined,
): boolean {
  if (!facility || !features?.appointmentCheckIn || checkedIn !== 'false' || checkInAllowed !== 'true') return false;
  return isWindowOpen(facility.facilityControls?.schedulingRules?.checkInPolicy, appointmentDateTime);
}

/** Whether the patient is where the facility wants them to check in: on its Wi-Fi or near enough. */
export function isOnSite(facility: Facility | undefined, { networkName, position }: Place): boolean {
  const { wifi, geolocation } = restrictionsOf(facility) ?? {};
  if (!wifi) return false;
  if (isOn(wifi.enabled) && networkName && wifi.ssid?.split(',').includes(networkName)) return true;
  return (
    isOn(geolocation?.enabled) &&
    distanceInKm(position, readPosition(facility?.facilityGeoLocation)) <= limitInKm(geolocation)
  );
}

/** Whether anybody can check in there with the app: a facility that doesn’t ask where they are offers it to nobody. */
export function offersCheckIn(facility: Facility | undefined): boolean {
  return !!restrictionsOf(facility)?.wifi && (asksForNetwork(facility) || asksForPosition(facility));
}

/** Whether the name of the network counts at all. */
export function asksForNetwork(facility: Facility | undefined): boolean {
  return isOn(restrictionsOf(facility)?.wifi?.enabled);
}

/** Whether it counts how near the phone is. */
export function asksForPosition(facility: Facility | undefined): boolean {
  return isOn(restrictionsOf(facility)?.geolocation?.enabled);
}

const restrictionsOf = (facility: Facility | undefined): CheckInRestrictions | undefined =>
  facility?.facilityControls?.schedulingRules?.checkInPolicy?.restrictions;

function limitInKm({ distance, unit }: NonNullable<CheckInRestrictions['geolocation']> = {}) {
  const size = readNumber(distance) ?? NaN;
  return unit === 'm' ? size / 1000 : size;
}
