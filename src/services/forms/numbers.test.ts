import { expect, test } from 'vitest';
import type { FormSection } from '../../records/form';
import { getRoundedValue, numberKeys, typedNumber } from './numbers';

test.each([
  ['7.50', 7.5],
  ['7,5', 7.5],
  ['1,500', 1500],
  ['1,500,000', 1_500_000],
  ['1,250.5', 1250.5],
  ['0,125', 0.125],
  [',5', 0.5],
  ['٣٧٫٥', 37.5],
  ['-2', -2],
  ['0', 0],
  ['', ''],
  ['-', '-'],
  ['about 5', 'about 5'],
  ['1e5', '1e5'],
  ['0501', 501],
  ['0501234567', '0501234567'],
  ['123456789012345', 123456789012345],
  ['12345678901234567890', '12345678901234567890'],
  ['0.0625', 0.0625],
])('typing "%s" means %j', (text, value) => expect(typedNumber(text)).toBe(value));

test.each([
  ['en-IN', '3,250', 3250],
  ['de', '3,250', 3.25],
  ['de', '3,', 3],
  ['de', '1,500,000', 1_500_000],
])('on a phone in the language %s, "%s" means %d', (language, text, value) =>
  expect(typedNumber(text, language)).toBe(value),
);

test.each([
  [72.456, 72.46],
  ['37.50', 37.5],
  [0, 0],
  [undefined, ''],
  ['', ''],
  ['much', 'much'],
  ['0501234567', '0501234567'],
  [0.125, 0.125],
  [0.1 + 0.2, 0.3],
])('%j shows as %j', (value, shown) => expect(getRoundedValue(value)).toBe(shown));

test.each<[string, Partial<FormSection>, string]>([
  ['pain from 0 to 10', { minValue: 0, maxValue: '10' }, 'decimal'],
  ['glucose', { codify: 'Y', domainControls: { normalLow: 4, normalHigh: 7.8 } }, 'decimal'],
  ['weight', { codify: 'Y', domainCode: 'SYSWEIGHT' }, 'decimal'],
  ['what was drunk', { ioType: 'i' }, 'decimal'],
  ['who lives with you', { type: 'numericInteger' }, 'decimal'],
  ['steps up or down', { type: 'numericInteger', minValue: -5, maxValue: 5 }, 'text'],
  ['a lens', {}, 'text'],
  ['a lens with limits', { minValue: -20, maxValue: 20 }, 'text'],
  ['a lens with an upper limit', { maxValue: 20 }, 'text'],
  ['limits that nobody has set', { minValue: 0, maxValue: 0 }, 'text'],
])('%s is typed with keys that have what it takes', (_field, section, keys) =>
  expect(numberKeys({ type: 'numericDecimal', ...section } as FormSection)).toBe(keys),
);
