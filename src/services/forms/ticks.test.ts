import { expect, test } from 'vitest';
import type { FormSection } from '../../records/form';
import { checkBoxEv } from './ticks';

test('an answer lists what is ticked in the order of ticking', () => {
  const options = ['Latex', 'Nuts, even a trace', 'Nuts'].map((text) => ({ localName: [{ text }] }));
  const section: FormSection = { type: 'check', codify: 'N', answer: options };
  const steps: [index: number, isTicked: boolean, answer: string | undefined][] = [
    [1, true, 'Nuts, even a trace'],
    [2, true, 'Nuts, even a trace,Nuts'],
    [0, true, 'Nuts, even a trace,Nuts,Latex'],
    [2, false, 'Nuts, even a trace,Latex'],
    [1, false, 'Latex'],
    [0, false, undefined],
    [0, false, undefined],
  ];
  for (const [index, isTicked, answer] of steps) {
    checkBoxEv(isTicked, section, options[index]);
    expect(section.selected).toBe(answer);
    expect(options[index]).toMatchObject({ selected: isTicked });
  }
  expect(section).not.toHaveProperty('selected');
});
