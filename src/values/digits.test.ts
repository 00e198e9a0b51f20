import { expect, test } from 'vitest';
import { latinDigits, readLatinDigits } from './digits';

test.each([
  ['٠٥٠١٢٣٤٥٦٧', '0501234567'],
  ['۰۵۰۱۲۳۴۵۶۷', '0501234567'],
  ['١٬٢٥٠٫٥', '1250.5'],
  ['٠٬١٢٥', '0.125'],
  ['\u202a+971 50 123 4567\u202c', '+971 50 123 4567'],
  ['1,250.5 x', '1,250.5 x'],
])('%s becomes %s', (typed, read) => {
  expect(latinDigits(typed)).toBe(read);
});

test.each([
  ['<input type="tel">', '1234'],
  ['<input inputmode="decimal">', '1234'],
  ['<input numberValue inputmode="text">', '1234'],
  ['<input>', '١٢٣٤'],
])('whoever listens to %s reads %s, and the caret stays', (html, read) => {
  readLatinDigits();
  document.body.innerHTML = html;
  const field = document.querySelector('input')!;
  let heard = '';
  field.addEventListener('input', () => (heard = field.value));
  field.value = '١٢٣٤';
  field.setSelectionRange(2, 2);
  field.dispatchEvent(new Event('input', { bubbles: true }));

  expect(heard).toBe(read);
  expect(field.selectionStart).toBe(2);
});
