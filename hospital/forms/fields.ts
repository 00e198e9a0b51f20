import type {
  DisplayCondition,
  DomainControls,
  FormAnswer,
  FormSection,
  FormSectionType,
} from '../../src/records/form.ts';
import type { FieldCode } from './field-codes.ts';

/** A question of this form alone. */
export const ask = (type: FormSectionType | '', question: string, rest: Partial<FormSection> = {}): FormSection => ({
  type,
  codify: 'N',
  question: [{ text: question }],
  answer: [],
  ...rest,
});

/** A field of the hospital's code list, where it has its name from. */
export const coded = (
  type: FormSectionType | '',
  domainCode: FieldCode,
  controls: DomainControls = {},
  rest: Partial<FormSection> = {},
): FormSection => ({ type, codify: 'Y', domainCode, domainControls: { answer: [], ...controls }, ...rest });

/** Options to choose from, each with what there is to say besides. */
export const options = (...names: (string | [name: string, rest: Partial<FormAnswer>])[]): FormAnswer[] =>
  names.map((one) => {
    const [text, rest] = typeof one === 'string' ? [one] : one;
    return { localName: [{ text }], ...rest };
  });

/** Options that count 0, 1, 2, ... in the topic's score. */
export const scored = (...names: string[]) =>
  options(...names.map((name, score): [string, object] => [name, { score }]));

export const MANDATORY = { mandatory: 'true' };
export const OUTCOME = { outcomeField: { available: true } };

/** Shows only while a coded field of the same topic has this answer, or one of these. */
export const onlyIf = (
  conditionalFieldCode: FieldCode,
  answer: string | boolean | string[],
  lg = Array.isArray(answer) ? 'in' : '',
): DisplayCondition => ({
  conditional: true,
  conditionalFieldCode,
  conditionalFieldValue: Array.isArray(answer) ? answer.map((value) => ({ value })) : answer,
  operation: { lg, eq: false },
});
