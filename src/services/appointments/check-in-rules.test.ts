import { expect, test } from 'vitest';
import type { UpcomingAppointment } from '../../records/appointment';
import type { CheckInRestrictions, Facility, FeatureFlags } from '../../records/content';
import { isCheckInTime, isOnSite } from './check-in-rules';

const facility = (restrictions?: CheckInRestrictions, facilityGeoLocation = '25.2048, 55.2708') => {
  const checkInPolicy = { minPeriod: '', maxPeriod: '', restrictions };
  return { facilityGeoLocation, facilityControls: { schedulingRules: { checkInPolicy } } } as Facility;
};

const on = { enabled: 'true' };
const off = { enabled: 'false' };
const names = { ssid: 'GUEST,Clinic, Ward,' };
const within500m = { distance: '500', unit: 'm' };
/** About 445 and 1112 metres north of the facility. */
const [near, far] = [25.2088, 25.2148].map((latitude) => ({ latitude, longitude: 55.2708 }));

test.each<[string, CheckInRestrictions | undefined, Parameters<typeof isOnSite>[1], boolean]>([
  ['on a network of the list', { wifi: { ...on, ...names }, geolocation: off }, { networkName: 'Clinic' }, true],
  ['names count as written', { wifi: { ...on, ...names }, geolocation: off }, { networkName: 'clinic' }, false],
  ['also their blanks', { wifi: { ...on, ...names }, geolocation: off }, { networkName: 'Ward' }, false],
  ['an empty name is none', { wifi: { ...on, ...names }, geolocation: off }, { networkName: '' }, false],
  ['before anything is known', { wifi: { ...on, ...names }, geolocation: { ...on, ...within500m } }, {}, false],
  [
    'elsewhere, but near',
    { wifi: { ...on, ...names }, geolocation: { ...on, ...within500m } },
    { position: near },
    true,
  ],
  ['near enough', { wifi: off, geolocation: { ...on, ...within500m } }, { position: near }, true],
  ['too far', { wifi: off, geolocation: { ...on, ...within500m } }, { position: far }, false],
  ['kilometres', { wifi: off, geolocation: { enabled: true, distance: 2, unit: 'km' } }, { position: far }, true],
  ['no distance given', { wifi: off, geolocation: on }, { position: near }, false],
  [
    'network listed, but the check is off',
    { wifi: { ...off, ...names }, geolocation: off },
    { networkName: 'GUEST' },
    false,
  ],
  ['no word of Wi-Fi', { geolocation: { ...on, ...within500m } }, { position: near }, false],
  ['no restrictions', undefined, { networkName: 'GUEST', position: near }, false],
])('%s', (_name, restrictions, place, allowed) => {
  expect(isOnSite(facility(restrictions), place)).toBe(allowed);
});

test('a facility without a position is near nobody', () => {
  const restrictions = { wifi: off, geolocation: { ...on, ...within500m } };
  expect(isOnSite(facility(restrictions, ''), { position: near })).toBe(false);
});

test.each<[string, object, FeatureFlags, boolean]>([
  ['allowed', {}, { appointmentCheckIn: true }, true],
  ['the hospital has it switched off', {}, {}, false],
  ['checked in already', { checkedIn: 'true' }, { appointmentCheckIn: true }, false],
  ['not allowed', { checkInAllowed: 'false' }, { appointmentCheckIn: true }, false],
  ['flags are texts', { checkedIn: false, checkInAllowed: true }, { appointmentCheckIn: true }, false],
])('check-in time: %s', (_name, changes, features, expected) => {
  const appointment = {
    checkedIn: 'false',
    checkInAllowed: 'true',
    appointmentDateTime: '2026-03-09T10:00',
    ...changes,
  };
  const time = (restrictions: CheckInRestrictions) =>
    isCheckInTime(appointment as UpcomingAppointment, facility(restrictions), features);
  expect(time({ wifi: on, geolocation: off })).toBe(expected);
});
