import { expect, test } from 'vitest';
import type { FormAnswer, FormSection, FormTopic, ScoreBand } from '../../records/form';
import type { Labels } from '../../records/labels';
import { bmiWords, evaluateScore, getBmi, getScores, showIoScore } from './scores';

const option = (text: string, score?: number | string | null, selected?: boolean): FormAnswer => ({
  localName: [{ text }],
  score,
  selected,
});
const field = (rest: Partial<FormSection>): FormSection => ({ type: 'radio', codify: 'N', ...rest });
const coded = (domainCode: string, selected?: FormSection['selected']) => field({ codify: 'Y', domainCode, selected });
const band = (from: ScoreBand['from'], to: ScoreBand['to'], name: string, value = name): ScoreBand => ({
  from,
  to,
  name,
  value,
});

test('chosen options add up, plain and coded, ticked and single', () => {
  const answer = [option('No', 1), option('Yes', '2'), option('Both', null)];
  const sections = [
    field({ selected: 'Yes', answer }),
    field({ selected: 'Yes', codify: 'Y', domainControls: { answer } }),
    field({ type: 'check', selected: 'B', answer: [option('A', 4, false), option('B', 8, true)] }),
    field({ type: 'select', selected: ['Yes', 'No'], answer }),
    field({ type: 'rating', selected: 3, answer: [option('3', 100)] }),
    field({ selected: 'Both', answer }),
  ];
  expect(evaluateScore({ topic: 'Pain', sections })).toEqual({ result: '', score: 12 });
});

test.each<[string, number, ScoreBand[], shown: string, sent: string]>([
  ['bounds belong to their band', 4, [band(0, 4, 'Low', 'L'), band(5, '', 'High', 'H')], 'Low', 'L'],
  ['a band may be open above', 70, [band(0, 4, 'Low', 'L'), band(5, '', 'High', 'H')], 'High', 'H'],
  ['the last band that fits counts', 3, [band('', 4, 'Low'), band('0', '3', 'Lower')], 'Lower', 'Lower'],
  ['0 is a bound like any other', 0, [band(0, 0, 'None'), band(1, 9, 'Some')], 'None', 'None'],
  ['a band without a name shows its value', 1, [band(1, 1, '', 'V')], 'V', 'V'],
  ['a band without bounds fits nothing', 1, [band('', '', 'Any')], '', ''],
])('%s', (_rule, score, results, shown, sent) => {
  const topic = { topic: 'Pain', results, sections: [field({ selected: 'It', answer: [option('It', score)] })] };
  expect(evaluateScore(topic)).toEqual({ result: shown, score });
  expect(getScores(topic)).toEqual({ topic: 'Pain', outcome: sent });
});

test('0.1 and 0.2 are 0.3', () => {
  const sections = [0.1, 0.2].map((score) => field({ selected: 'It', answer: [option('It', score)] }));
  expect(evaluateScore({ topic: 'Pain', results: [band(0, 0.3, 'Low')], sections }).result).toBe('Low');
});

test('the body mass index needs weight and height', () => {
  const bmi = (weight?: string | number, height?: string | number) =>
    getBmi({ topic: 'Body', sections: [coded('SYSWEIGHT', weight), coded('SYSHEIGHT', height)] });
  expect(bmi('70', '175')).toBe('22.86');
  expect(bmi(81, 180)).toBe('25.00');
  expect(bmi(70, 0)).toBeUndefined();
  expect(bmi('heavy', 175)).toBeUndefined();
});

test('a height in metres makes nobody a giant', () => {
  const words = (height?: string) =>
    bmiWords({ topic: 'Body', sections: [coded('SYSWEIGHT', 65), coded('SYSHEIGHT', height)] }, {
      msg_form_bmi: 'Enter both',
      msg_form_bmi_check: 'Check them',
    } as Labels);
  expect([words('162'), words('1,62'), words()]).toEqual(['24.77', 'Check them', 'Enter both']);
});

test('the balance is what went in less what came out, in the topics that count', () => {
  const chart = (ioChart: boolean, ...sections: FormSection[]): FormTopic => ({ topic: 'Day', ioChart, sections });
  const drunk = (selected: FormSection['selected']) => field({ ioType: 'i', selected });
  const passed = field({ ioType: 'o', selected: 300 });
  expect(showIoScore([chart(true, drunk(500), passed), chart(true, drunk('250')), chart(false, drunk(9))])).toBe(450);
  expect(showIoScore([chart(true, drunk('a lot'), drunk(undefined))])).toBe(0);
});
