import type { Page } from '@playwright/test';

/** Opens the days and times of a doctor, from the home page or from the appointments. */
export async function findDoctor(page: Page, name: string, hospital = 'Central Hospital') {
  await page.getByRole('button', { name: 'Book an appointment' }).click();
  await page.getByRole('button', { name: hospital }).click();
  await page.locator('ion-segment-button', { hasText: 'Doctors' }).click();
  await page.getByRole('button', { name }).click();
}
