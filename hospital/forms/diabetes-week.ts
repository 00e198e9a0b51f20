/*
 * Builds a weekly diabetes form in which one answer opens another topic. LOWSUGAR stands in topic
 * 1 and governs topic 2, so `conditionalTopicId` has to name the topic where that field is.
 * `requireAnswers` passes over conditional and repeatable topics, which leaves the weight as the
 * one answer it insists on here.
 */
import type { FormDefinition } from '../../src/records/form.ts';
import { ask, coded, MANDATORY, onlyIf, options, OUTCOME } from './fields.ts';

/**
 * Used in two topics. Being a function, it gives each its own section, so a value entered in one
 * doesn't appear in the other.
 */
const glucose = () =>
  coded('numericDecimal', 'GLUCOSE', {
    uom: { available: true, name: 'mmol/L' },
    normalLow: 4,
    normalHigh: 10,
    ...OUTCOME,
  });

/**
 * Can be shared because `coded` copies these fields into new controls for each section.
 */
const millilitres = { uom: { available: true, name: 'ml' }, ...OUTCOME };

/** A topic for each time that the blood sugar was too low, if it was. */
export const diabetesWeek = (): FormDefinition => ({
  topics: [
    {
      id: 1,
      topic: 'Your week',
      sections: [
        glucose(),
        coded('numericDecimal', 'SYSWEIGHT', { uom: { available: true, name: 'kg' }, ...OUTCOME }, MANDATORY),
        coded('numericInteger', 'SYSHEIGHT', { uom: { available: true, name: 'cm' } }),
        coded('toggle', 'LOWSUGAR', OUTCOME),
      ],
    },
    {
      id: 2,
      topic: 'Low blood sugar',
      multiple: true,
      ...onlyIf('LOWSUGAR', true),
      conditionalTopicId: 1,
      sections: [
        ask('dateAndTime', 'When was it?', MANDATORY),
        glucose(),
        coded('check', 'SYMPTOMS', {
          significant: true,
          answer: options('Shaking', 'Sweating', 'Hunger', ['Fainting', { significant: true }]),
          ...OUTCOME,
        }),
        ask('text', 'What helped?'),
      ],
    },
    {
      id: 3,
      topic: 'Drinking',
      ioChart: true,
      sections: [
        coded('numericInteger', 'DRUNK', millilitres, { ioType: 'i' }),
        coded('numericInteger', 'URINE', millilitres, { ioType: 'o' }),
      ],
    },
    {
      id: 4,
      topic: 'Other medicines',
      multiple: true,
      sections: [
        ask('text', 'What did you take besides your usual medicines?'),
        ask('timePeriod', 'For how long?', {
          dropdownOptions: [{ name: 'Days', default: true }, { name: 'Weeks' }],
          minValue: 1,
          maxValue: 30,
        }),
      ],
    },
  ],
});
