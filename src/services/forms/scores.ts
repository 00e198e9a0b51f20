import type { FormSection, FormTopic, ScoreBand, TopicOutcome } from '../../records/form';
import type { Labels } from '../../records/labels';
import { readNumber, sumOf } from '../../values/numbers';
import { tidyList } from '../../values/tidy-list';
import { chosenOptions } from './chosen-options';
import { codedField, optionsOf, sectionsOf } from './fields';

/** The total of the chosen options, and what it means. */
export function evaluateScore(topic: FormTopic): { result: string; score: number } {
  const score = sum(sectionsOf(topic).flatMap(countedOptions), (option) => option.score);
  const band = bandOf(topic, score);
  return { result: band?.name || band?.value || '', score };
}

/** What the hospital reads from the topic's score. */
export function getScores(topic: FormTopic): TopicOutcome {
  const { score } = evaluateScore(topic);
  return { topic: topic.topic, outcome: bandOf(topic, score)?.value ?? '' };
}

/** The body mass index by the topic's weight in kilograms and height in centimetres; none without both. */
export function getBmi(topic: FormTopic): string | undefined {
  const [weight, height] = ['SYSWEIGHT', 'SYSHEIGHT'].map((code) => toNumber(codedField(topic, code)?.selected));
  return weight && height ? (weight / (height / 100) ** 2).toFixed(2) : undefined;
}

/** What stands for it in a form. Nobody has ever had one beyond these: the height is 1.62 there, in place of 162. */
export function bmiWords(topic: FormTopic, { msg_form_bmi, msg_form_bmi_check }: Labels): string {
  const bmi = getBmi(topic);
  if (!bmi) return msg_form_bmi;
  return Number(bmi) > 3 && Number(bmi) < 300 ? bmi : msg_form_bmi_check;
}

/** What the patient has taken in, less what has left the body, over all topics. */
export function showIoScore(topics: FormTopic[]): number {
  const fields = topics.filter(({ ioChart }) => ioChart).flatMap(sectionsOf);
  const total = (kind: string) => sum(fields, ({ ioType, selected }) => (ioType === kind ? selected : 0));
  return total('i') - total('o');
}

const countedOptions = (section: FormSection) =>
  section.type === 'check' ? optionsOf(section).filter(({ selected }) => selected) : chosenOptions(section);

/** The last band that holds the score; a missing bound leaves a side open, but not both. */
function bandOf({ results }: FormTopic, score: number): ScoreBand | undefined {
  const isOpen = (bound: unknown) => bound === '' || bound === undefined || bound === null;
  const numberOf = (bound: unknown) => readNumber(bound) ?? NaN;
  return tidyList(results).findLast(
    ({ from, to }) =>
      !(isOpen(from) && isOpen(to)) &&
      (isOpen(from) || score >= numberOf(from)) &&
      (isOpen(to) || score <= numberOf(to)),
  );
}

const sum = <Item>(items: Item[], value: (item: Item) => unknown) => sumOf(items.map((item) => toNumber(value(item))));

/** 0 for what isn't a number. */
const toNumber = (value: unknown) => readNumber(value) ?? 0;
