import type { Page } from '@playwright/test';

/** Signs Amal Karim in from the number page. */
export async function signIn(page: Page) {
  await enterNumber(page, '501234567');
  await enterPin(page, '1234');
}

export async function enterNumber(page: Page, mobile: string) {
  await page.getByLabel('Mobile number').fill(mobile);
  await page.getByRole('button', { name: 'Continue' }).click();
}

export async function enterPin(page: Page, pin: string) {
  await page.getByLabel('PIN', { exact: true }).fill(pin);
  await page.locator('page-signin').getByRole('button', { name: 'Sign in' }).click();
}
