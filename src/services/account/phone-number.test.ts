import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { listCountries } from './countries';
import { nationalNumber } from './phone-number';

test.each([
  ['501234567', 'ae', '501234567'],
  ['050 123-4567', 'ae', '501234567'],
  ['971501234567', 'ae', '501234567'],
  ['+971 (0)50 1234567', 'ae', '501234567'],
  ['00971 501234567', 'ae', '501234567'],
  ['7400123456', 'gb', '7400123456'],
  ['(07400) 123 456', 'gb', '7400123456'],
  ['50123456', 'ae', undefined],
  ['7400123456', 'ae', undefined],
  ['00447400123456', 'ae', undefined],
  ['', 'ae', undefined],
  ['+', 'ae', undefined],
])('%j in "%s" goes out as %s', async (typed, region, sent) => {
  expect(await nationalNumber(typed, region)).toBe(sent);
});

test('every country has a name, a dialling code and a flag', async () => {
  const countries = await listCountries('ar');
  expect(countries).toContainEqual({ name: 'الإمارات العربية المتحدة', iso: 'ae', dialCode: '971' });
  expect(countries.length).toBeGreaterThan(240);
  const flag = (iso: string) => `node_modules/country-flag-icons/3x2/${iso.toUpperCase()}.svg`;
  expect(countries.filter(({ iso }) => !existsSync(flag(iso)))).toEqual([]);
});
