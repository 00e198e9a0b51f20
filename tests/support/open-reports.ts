import { expect, type Page } from '@playwright/test';
import type { AppStart, OpenApp } from './test.ts';

/** Opens the list of a family's reports, from the home page. */
export async function openReports(openApp: OpenApp, page: Page, start: AppStart = {}) {
  await openApp({ signedInAs: 'Amal Karim', ...start });
  await page.getByRole('button', { name: 'Health records' }).click();
  await page.getByRole('button', { name: 'Reports' }).click();
  await expect(page.getByRole('heading', { name: 'Reports', exact: true })).toBeVisible();
}
