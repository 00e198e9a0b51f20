import { expect, test } from 'vitest';
import { found } from './search';

test.each([
  ['Türkiye', 'turk', true],
  ['Türkiye', ' TÜRK ', true],
  ['الأردن', 'الاردن', true],
  ['د. ليلى كساب', 'لیلی کساب', true],
  ['United Kingdom', ' king', true],
  ['United Kingdom', ' dom', false],
  ['United Kingdom', '  ', true],
  ['United Kingdom', 'turk', false],
])('%s, looked for by "%s": %s', (text, query, expected) => {
  expect(found(text, query)).toBe(expected);
});
