import { randomUUID } from 'node:crypto';
import type { Page } from '@playwright/test';
import type { Hospital } from '../../hospital/server.ts';

/** Signs Amal Karim in from the number page. */
export async function signIn(page: Page, pin = '1234') {
  await enterNumber(page, '501234567');
  await enterPin(page, pin);
}

export async function enterNumber(page: Page, mobile: string) {
  await page.getByLabel('Mobile number').fill(mobile);
  await page.getByRole('button', { name: 'Continue', exact: true }).click();
}

export async function enterPin(page: Page, pin: string) {
  await page.getByLabel('PIN', { exact: true }).fill(pin);
  await page.locator('page-signin').getByRole('button', { name: 'Sign in' }).click();
}

export async function chooseCountry(page: Page, search: string, name: string) {
  await page.getByRole('button', { name: 'Choose a country' }).click();
  await page.getByRole('searchbox').fill(search);
  await page.getByRole('button', { name }).click();
}

/** Hours have passed: the hospital takes Amal's tokens no longer. */
export function endTokens({ state }: Hospital) {
  const amal = state.accounts.find(({ personName }) => personName === 'Amal Karim')!;
  return Object.assign(amal, { token: randomUUID(), repositoryToken: randomUUID() });
}

/** Amal has chosen this PIN on another phone: the one that this phone has saved is refused. */
export function changePinElsewhere(hospital: Hospital, pin = '4321') {
  endTokens(hospital).pin = pin;
}
