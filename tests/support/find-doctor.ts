import type { Page } from '@playwright/test';

type Doctor = [name: string, hospital?: string];

/** Opens the days and times of a doctor, from a guest’s home page or from the appointments. */
export async function findDoctor(page: Page, ...[name, hospital = 'Central Hospital']: Doctor) {
  await page.getByRole('button', { name: 'Book an appointment' }).click();
  await page.getByRole('button', { name: hospital }).click();
  await page.locator('ion-segment-button', { hasText: 'Doctors' }).click();
  await page.getByRole('button', { name }).click();
}

/** The same from the home page of somebody who has signed in: the way leads through their appointments. */
export async function findDoctorSignedIn(page: Page, ...doctor: Doctor) {
  await page.getByRole('button', { name: 'Appointments' }).click();
  await findDoctor(page, ...doctor);
}

/** Goes on from there to the page that books the time. */
export async function chooseTime(page: Page, doctor: string, time: string) {
  await findDoctorSignedIn(page, doctor);
  await page.getByRole('button', { name: time }).click();
}
