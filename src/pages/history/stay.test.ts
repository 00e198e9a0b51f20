import { expect, test } from 'vitest';
import { completeLabels } from '../../records/labels';
import type { Visit } from '../../records/visit';
import { currentStay, getLocationName, getStayDay } from './stay';

const ADMITTED: Visit = { encounterId: 'V1', patientId: 'U1', patientClass: 'IP' };

test.each<[string, Partial<Visit>[], boolean]>([
  ['the latest visit, without an end', [{}, { patientClass: 'OP' }], true],
  ['an empty end', [{ dischargeDate: '' }], true],
  ['an end', [{ dischargeDate: '2024-03-09 10:00' }], false],
  ['an earlier visit', [{ patientClass: 'OP' }, {}], false],
  ['another class', [{ patientClass: 'ip' }], false],
  ['no visits', [], false],
])('the present stay: %s', (_, differences, isStay) => {
  const visits = differences.map((difference) => ({ ...ADMITTED, ...difference }));
  expect(currentStay(visits)).toBe(isStay ? visits[0] : undefined);
});

test.each([
  ['2024-03-09 10:00', '3rd'],
  ['2024-03-06 14:07', '1st'],
  ['2024-03-06 10:00', ''],
  ['2024-03-16 15:00', '11th'],
  ['2024-03-26 15:00', '21st'],
  ['2024-06-24 15:00', '111th'],
  ['2024-03-03 10:00', '-2th'],
  ['soon', ''],
])('until %s it lasts to the "%s" day', (expectedDischargeDate, day) =>
  expect(getStayDay({ admnDate: '2024-03-05 14:07', expectedDischargeDate })).toBe(day),
);

test('a bed stands after its room', () => {
  const labels = completeLabels({ lbl_room: 'Room', lbl_bed: 'Bed' });
  const bed = { location: 'Ward 4', assignedBed: 'B' };
  expect(
    getLocationName({ ...bed, assignedRoom: '12' }, labels)
      .flat()
      .join(' '),
  ).toBe('Ward 4 Room: 12 Bed: B');
  expect(getLocationName(bed, labels).flat().join(' ')).toBe('Ward 4 Bed: B');
});
