import { expect, test } from 'vitest';
import { tidyForm } from './tidy-form';

test('entries without anything go, and the lists stay the same ones', () => {
  const section = { type: 'radio', codify: 'N', answer: [null, { localName: [{ text: 'Yes' }] }] };
  const form = { topics: [null, { topic: 'Pain', sections: [section, null] }, { topic: 'Half', sections: {} }] };
  const { topics } = form;
  tidyForm(form as never);
  expect(form.topics).toBe(topics);
  expect(topics).toEqual([
    { topic: 'Pain', sections: [section] },
    { topic: 'Half', sections: {} },
  ]);
  expect(section.answer).toHaveLength(1);
  for (const nothing of [null, undefined, {}, { topics: {} }]) expect(() => tidyForm(nothing as never)).not.toThrow();
});
