import { expect, test } from 'vitest';
import type { Facility } from '../../records/content';
import { nearestFirst } from './nearest-first';

test('facilities are ordered by distance; none gets lost', () => {
  const places = { far: '25.3,55', near: '25.02, 55', 'near too': '25.02,55', broken: 'here', unknown: undefined };
  const facilities = Object.entries(places).map(([facilityId, facilityGeoLocation]) => ({
    facilityId,
    facilityGeoLocation,
  })) as Facility[];
  const entries = ['unlisted', 'near too', 'broken', 'far', 'unknown', 'near'].map((facilityId) => ({ facilityId }));
  const order = nearestFirst(entries, facilities, { latitude: 25, longitude: 55 }).map((entry) => entry.facilityId);
  expect(order).toEqual(['near', 'near too', 'far', 'unlisted', 'broken', 'unknown']);
});
