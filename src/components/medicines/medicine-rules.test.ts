import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import type { PrescriptionItem } from '../../records/prescription';
import { getDifference, medicineTexts, type MedicineTexts, showPres, splitMedicines } from './medicine-rules';

const EMPTY: MedicineTexts = {
  drug: '',
  route: '',
  dose: [''],
  period: [],
  doses: [],
  advice: '',
};

test.each<[string, PrescriptionItem, Partial<MedicineTexts>]>([
  [
    'all that there can be',
    {
      drugText: 'Naproxen 250 mg',
      routeText: 'Oral',
      dosage: 1,
      dosageUomDesc: 'tablet',
      frequencyText: '3 X DAILY X 7 DAYS',
      dosageBreakdown: '08:00-1;20:00-2-with food; ',
      startDateTime: '2024-03-05T10:00:00',
      endDateTime: '2024-03-12 21:00',
    },
    {
      drug: 'Naproxen 250 mg',
      route: 'ORAL',
      dose: ['1\u00a0tablet,', '3 TIMES DAILY X 7 DAYS'],
      period: ['Tue, 5 Mar 24', '-', 'Tue, 12 Mar 24'],
      doses: [
        { time: '8:00 AM', quantity: '1' },
        { time: '8:00 PM', quantity: '2' },
      ],
    },
  ],
  ['nothing', { drugText: null, endDateTime: 'soon' }, {}],
  [
    'no end and no frequency',
    { dosage: '2', startDateTime: '2024-03-05' },
    { dose: ['2'], period: ['Tue, 5 Mar 24', '-', ''] },
  ],
  ['a word with an X', { frequencyText: 'SIX HOURLY' }, { dose: ['SIX HOURLY'] }],
  ['no blank', { frequencyText: '3XDAILY' }, { dose: ['3TIMESDAILY'] }],
  ['no times', { dosageBreakdown: 'Every Friday, 8-10 am' }, { advice: 'Every Friday, 8-10 am' }],
  [
    'times in words, and one without a quantity',
    { dosageBreakdown: 'MORNING-1;22:00; ' },
    {
      doses: [
        { time: 'MORNING', quantity: '1' },
        { time: '10:00 PM', quantity: '' },
      ],
    },
  ],
])('the row of a medicine: %s', (_, item, texts) => expect(medicineTexts(item)).toEqual({ ...EMPTY, ...texts }));

test.each<[PrescriptionItem, boolean]>([
  [{ cancelled: 'N', stopped: 'N', discontinuedDateTime: null, onHoldDate: null }, true],
  [{ cancelled: 'Y' }, false],
  [{ stopped: 'Y' }, false],
  [{ discontinuedDateTime: '' }, false],
  [{ onHoldDate: '2024-03-05' }, false],
])('%o shows: %s', (item, shown) => expect(showPres(item)).toBe(shown));

test.each<[string | undefined, boolean]>([
  ['2024-03-05T09:59:59.999', true],
  ['2024-03-05T10:00', false],
  // Its last day, and the day before
  ['2024-03-05', false],
  ['2024-03-04', true],
  [undefined, false],
  ['soon', false],
])('a medicine until %s is past: %s', (endDateTime, isPast) => {
  const { recent, history } = splitMedicines([{ endDateTime }], dayjs('2024-03-05T10:00'));
  expect([recent.length, history.length]).toEqual(isPast ? [0, 1] : [1, 0]);
});

test.each([
  ['2024-03-05T10:00', 1],
  ['2024-03-05T20:00', 1],
  ['2024-03-06T16:00', 2],
  ['2024-03-07T10:00', 3],
  // The clocks change in between, in Europe and in America.
  ['2024-04-04T10:00', 31],
  ['2024-03-05', 1],
  ['2024-03-06', 2],
  ['soon', undefined],
])('until %s there are %s days', (endDateTime, days) =>
  expect(getDifference({ endDateTime }, dayjs('2024-03-05T10:00'))).toBe(days),
);
