/*
 * Builds a diary whose answers carry points, with result bands to read the sum by. "Every day"
 * (2), "Every night" (2) and two hard activities (1 each) make 6, which falls into the band
 * "Severe". The bands follow each other without a gap, so a moved limit affects its neighbour.
 * PAINNOW adds no points; its eleven words have to match the range 0 to 10.
 */
import type { FormDefinition } from '../../src/records/form.ts';
import { ask, coded, MANDATORY, options, OUTCOME, scored } from './fields.ts';

/** The words stand for the numbers 0 to 10. */
const PAIN = options(
  ...['No pain', 'Hardly any', 'Slight', 'Noticeable', 'Annoying', 'Moderate', 'Clear', 'Strong', 'Very strong'],
  'Hard to bear',
  'Unbearable',
);

/**
 * Each entry becomes an option worth one point. All four together give 4, "Moderate" by
 * themselves; another entry would raise the highest sum, now 3 + 2 + 4 = 9.
 */
const HARD = ['Getting dressed', 'Housework', 'Working', 'Sport'];

/** Points for how much the pain disturbs; the sum says how bad it is. */
export const painDiary = (): FormDefinition => ({
  topics: [
    {
      id: 1,
      topic: 'Your pain today',
      results: [
        { from: 0, to: 2, name: 'Mild', value: 'MILD' },
        { from: 3, to: 5, name: 'Moderate', value: 'MODERATE' },
        { from: 6, to: '', name: 'Severe', value: 'SEVERE' },
      ],
      sections: [
        coded(
          'numericIntegerRange',
          'PAINNOW',
          { answer: PAIN, minValue: 0, maxValue: 10, stepCounter: 1, ...OUTCOME },
          MANDATORY,
        ),
        ask('radio', 'How often did it hurt this week?', {
          answer: scored('Never', 'On some days', 'Every day', 'All the time'),
          ...MANDATORY,
          ...OUTCOME,
        }),
        coded('radio', 'PAINSLEEP', { answer: scored('No', 'On some nights', 'Every night'), ...OUTCOME }),
        ask('check', 'What is hard for you?', {
          answer: options(...HARD.map((name): [string, object] => [name, { score: 1 }])),
        }),
      ],
    },
    {
      id: 2,
      topic: 'Your medicines',
      linkedToSystemList: true,
      systemList: 'CURRENTMED',
      sections: [
        ask('toggle', 'Do the tablets help?'),
        ask('timePeriod', 'How long does one tablet help?', {
          dropdownOptions: [{ name: 'Minutes' }, { name: 'Hours', default: true }],
          minValue: 1,
          maxValue: 60,
        }),
        ask('photo', 'A picture of the painful spot, if there is anything to see'),
      ],
    },
  ],
});
