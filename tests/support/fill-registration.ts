import { expect, type Page } from '@playwright/test';
import { openPage } from './pages.ts';

export async function choose(page: Page, field: string, option: string) {
  const button = page.getByRole('button', { name: `${field}, ` });
  await page.locator('ion-select', { has: button }).click();
  await page.getByRole('radio', { name: option }).click();
  await page.locator('ion-alert').getByRole('button', { name: /^ok/i }).click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
}

/** Fills in the form that registers Yusuf Karim, a child of one year. */
export async function fillRegistration(page: Page) {
  await choose(page, 'Hospital', 'Central');
  await page.getByLabel('First name').fill('Yusuf');
  await page.getByLabel('Family name').fill('Karim');
  await page.getByLabel('Date of birth').fill('2026-03-08');
  await choose(page, 'Relationship', 'Child');
}

export async function openRegistration(page: Page) {
  await openPage(page, 'UpdateLink');
  await page.getByRole('button', { name: 'Register a new patient' }).click();
}
