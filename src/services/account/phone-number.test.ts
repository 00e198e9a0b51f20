import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { listCountries } from './countries';
import { isValidNumber } from './phone-number';

test.each([
  ['501234567', 'ae', true],
  ['50 123 4567', 'ae', true],
  ['971501234567', 'ae', true],
  ['50123456', 'ae', false],
  ['7400123456', 'ae', false],
  ['7400123456', 'gb', true],
  ['00447400123456', 'ae', false],
  ['', 'ae', false],
  ['+', 'ae', false],
])('%j in "%s": %s', async (text, region, valid) => {
  expect(await isValidNumber(text, region)).toBe(valid);
});

test('every country has a name, a dialling code and a flag', async () => {
  const countries = await listCountries('ar');
  expect(countries).toContainEqual({ name: 'الإمارات العربية المتحدة', iso: 'ae', dialCode: '971' });
  expect(countries.length).toBeGreaterThan(240);
  const flag = (iso: string) => `node_modules/country-flag-icons/3x2/${iso.toUpperCase()}.svg`;
  expect(countries.filter(({ iso }) => !existsSync(flag(iso)))).toEqual([]);
});
