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
        { time: '8:00 PM', quantity: '2-with food' },
      ],
    },
  ],
  ['nothing', { drugText: null, endDateTime: null }, {}],
  ['an end in words', { endDateTime: 'until further notice' }, { period: ['', '-', 'until further notice'] }],
  [
    'no end and no frequency',
    { dosage: '2', startDateTime: '2024-03-05' },
    { dose: ['2'], period: ['Tue, 5 Mar 24', '-', ''] },
  ],
  [
    'an end that is none',
    { startDateTime: '2024-03-05', endDateTime: '9999-12-31' },
    { period: ['Tue, 5 Mar 24', '-', ''] },
  ],
  ['nothing, as machines write it', { dosage: 'null', dosageUomDesc: 'ml' }, { dose: ['ml'] }],
  ['an X for a time', { frequencyText: 'DAILY X 7 DAYS' }, { dose: ['DAILY X 7 DAYS'] }],
  ['a word with an X', { frequencyText: 'SIX HOURLY, XR' }, { dose: ['SIX HOURLY, XR'] }],
  ['no zero before the point', { dosage: '.5' }, { dose: ['0.5'] }],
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

test.each([
  ['08:00-1;20:00-10', '8:00 AM: 1, 8:00 PM: 10'],
  ['08:00-1;20:00-10;', '8:00 AM: 1, 8:00 PM: 10'],
  ['8:00-.5;20:00 - 1/2; ', '8:00 AM: 0.5, 8:00 PM: 1/2'],
  ['08:00-1-2;PRE-LUNCH-½;~', '8:00 AM: 1-2, PRE-LUNCH: ½'],
  // Whoever reads these needs the text as the doctor wrote it.
  ['1-0-1; ', ''],
  ['8-10 am-1; ', ''],
  ['8.30-1;830-1;', ''],
  ['1000-2000 units;', ''],
  ['08:00-20:00;', ''],
  ['08:00-1;then stop;', ''],
])('the doses of "%s" are "%s"', (dosageBreakdown, expected) => {
  const { doses, advice } = medicineTexts({ dosageBreakdown });
  expect(doses.map(({ time, quantity }) => `${time}: ${quantity}`).join(', ')).toBe(expected);
  expect(advice).toBe(expected ? '' : dosageBreakdown.trim());
});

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
  ['20240305T095959', true],
  [undefined, false],
  ['soon', false],
  ['1900-01-01 00:00:00', false],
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
  ['2099-12-31', undefined],
  // Its last day counts in the evening too.
  ['2024-03-06', 2, '2024-03-05T22:00'],
])('until %s there are %s days', (endDateTime, days, now = '2024-03-05T10:00') =>
  expect(getDifference({ endDateTime }, dayjs(now))).toBe(days),
);
