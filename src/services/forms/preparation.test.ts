import { afterEach, expect, test, vi } from 'vitest';
import type { FormAnswer, FormPatientInfo, FormSection, FormTopic } from '../../records/form';
import { processForm } from './preparation';

const option = (text: string, isDefault = false): FormAnswer => ({ localName: [{ text }], default: isDefault });

/** The field as it stands in a form that has just been opened. */
function prepared(section: Partial<FormSection>, patient?: FormPatientInfo) {
  const field = { type: 'radio', codify: 'N', ...section } as FormSection;
  processForm([{ noteContent: { topics: [{ topic: 'All', sections: [field] }] } }], patient);
  return field;
}

afterEach(() => void vi.useRealTimers());

test('the last default answers a field ahead, but never in the place of an answer', () => {
  const answer = [option('A', true), option('B', true), option('C')];
  expect(prepared({ answer }).selected).toBe('B');
  expect(prepared({ answer, selected: null }).selected).toBe('B');
  expect(prepared({ answer, selected: 'C' }).selected).toBe('C');
  expect(prepared({ answer, type: 'toggle', selected: false }).selected).toBe(false);
  expect(prepared({ codify: 'Y', answer, domainControls: {} }).selected).toBeUndefined();
});

test('what was erased stays so', () => {
  const answer = [option('A', true)];
  expect(prepared({ answer, selected: '' }).selected).toBe('');
  expect(prepared({ codify: 'Y', domainCode: 'SYSAGE', selected: '' }, { dob: '2014-03-05' }).selected).toBe('');
  const repeat: FormTopic = { topic: 'All', subTopic: true, sections: [{ type: 'radio', codify: 'N', answer }] };
  processForm([{ noteContent: { topics: [repeat] } }]);
  expect(repeat.sections![0]).not.toHaveProperty('selected');
});

test('ticks without words and words without ticks come together', () => {
  const ticked = (texts: string) => [...texts].map((text) => ({ localName: [{ text }], selected: true }));
  expect(prepared({ type: 'check', answer: ticked('AB') }).selected).toBe('A,B');
  const answer = [option('A'), ...ticked('B'), option('C')];
  const field = prepared({ type: 'check', answer, selected: 'A,C' });
  expect(field.selected).toBe('A,C');
  expect(field.answer!.map((one) => one.selected)).toEqual([true, false, true]);
});

test('a ticked default shows its tick, until the patient takes it away', () => {
  const { selected, answer } = prepared({ type: 'check', answer: [option('A', true), option('B')] });
  expect(selected).toBe('A');
  expect(answer!.map((one) => one.selected)).toEqual([true, undefined]);
  answer![0].selected = false;
  expect(prepared({ type: 'check', answer }).selected).toBeUndefined();
});

test('a prepared text comes before a default option, in coded fields', () => {
  const templates = [{ title: 'Usual', content: 'As usual.', default: true }];
  const domainControls = { answer: [option('A', true)], templates };
  expect(prepared({ type: 'longText', codify: 'Y', domainControls })).toMatchObject({
    selected: 'As usual.',
    rows: 10,
  });
  expect(prepared({ type: 'longText', templates, rows: 5 })).toMatchObject({ rows: '5' });
  expect(prepared({ type: 'longText', templates }).selected).toBeUndefined();
});

test('the default unit stays out of the way of the chosen one', () => {
  const dropdownOptions = [{ name: 'Days', default: true }, { name: 'Weeks' }];
  const period = { type: 'timePeriod', dropdownOptions } as const;
  expect(prepared(period).dropdownOptionSelected).toBe('Days');
  expect(prepared({ ...period, dropdownOptionSelected: 'Weeks' }).dropdownOptionSelected).toBe('Weeks');
});

test('the patient’s age and sex stand in the form, if they are known', () => {
  vi.useFakeTimers({ now: new Date(2024, 2, 5, 22) });
  const age = (dob?: string) => prepared({ codify: 'Y', domainCode: 'SYSAGE' }, { dob }).selected;
  expect([age('2014-03-05'), age('2014-03-06'), age(), age('unknown')]).toEqual([10, 9, undefined, undefined]);
  expect(prepared({ codify: 'Y', domainCode: 'SYSGENDER' }, { sex: 'F' }).selected).toBe('F');
  const domainControls = { answer: [option('Other', true)] };
  expect(prepared({ codify: 'Y', domainCode: 'SYSGENDER', domainControls }, { sex: 'F' }).selected).toBe('Other');
  expect(prepared({ domainCode: 'SYSGENDER' }, { sex: 'F' }).selected, 'a plain field').toBeUndefined();
});

test('height and weight bring the body mass index; half a definition opens too', () => {
  const coded = (domainCode: string): FormSection => ({ type: 'numericInteger', codify: 'Y', domainCode });
  const body = { topic: 'Body', sections: [coded('SYSHEIGHT'), coded('SYSWEIGHT')], formulaApplicable: 'N' as const };
  const half = { topic: 'Half', multiple: true, sections: {} as never };
  processForm([{ noteContent: { topics: [body, half] } }, { noteContent: {} }, {} as never]);
  expect(body.formulaApplicable).toBe('Y');
  expect(half).toEqual({ topic: 'Half', multiple: true, enterFlag: false, sections: {} });
});
