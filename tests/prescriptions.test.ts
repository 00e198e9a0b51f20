import type { Page } from '@playwright/test';
import { drawn } from './support/drawn.ts';
import { expect, test } from './support/test.ts';

async function openPrescriptions(page: Page) {
  await page.getByRole('button', { name: 'Health records' }).click();
  await page.getByRole('button', { name: 'Prescriptions' }).click();
  await expect(page.getByRole('heading', { name: 'Prescriptions', exact: true })).toBeVisible();
}

const medicine = (page: Page, name: string) => page.locator('medicine-row', { hasText: name });

test('current medicines say how to take them and for how long, past ones since when they are', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openPrescriptions(page);
  const naproxen = medicine(page, 'Naproxen');
  await expect(naproxen).toContainText('1 tablet,3 TIMES DAILY');
  await expect(naproxen.getByRole('listitem')).toHaveText([/^1\s*8:00 AM$/, /^1\s*2:00 PM$/, /^1\s*8:00 PM$/]);
  await expect(naproxen).toContainText(/Days left\s*1\b/);
  await expect(medicine(page, 'Mometasone')).toContainText('a month ago');
  await expect(medicine(page, 'Tramadol'), 'a cancelled medicine').toHaveCount(0);
  await expect(page.getByText('Leave four hours between it and iron')).toBeVisible();

  const [{ headers, body }] = hospital.calls('prescriptions');
  expect(body).toEqual({ patientId: 'U1', patientClass: 'OP' });
  expect(headers).not.toHaveProperty('divur-token');
});

test('a late answer never shows one patient’s medicines as another’s', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  const answerForAmal = hospital.hold('prescriptions');
  await openPrescriptions(page);
  await expect.poll(() => hospital.calls('prescriptions')).toHaveLength(1);
  hospital.restore('prescriptions');
  const answerForSami = hospital.hold('prescriptions');
  await page.getByRole('radio', { name: 'Sami' }).click();
  await expect.poll(() => hospital.calls('prescriptions')).toHaveLength(2);

  const late = page.waitForResponse('**/prescriptions');
  answerForAmal();
  await drawn(page, late);
  await expect(page.locator('loading-rows')).toBeVisible();
  await expect(page.getByText('No prescriptions yet')).toHaveCount(0);
  answerForSami();
  await expect(medicine(page, 'Fluticasone')).toBeVisible();
  await expect(medicine(page, 'Levothyroxine')).toHaveCount(0);
});

test('medicines that can’t be read never look like none', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  hospital.fail('prescriptions', 503, { message: 'The pharmacy is closed.' });
  await openPrescriptions(page);
  const tryAgain = page.getByRole('button', { name: 'try again' });
  await expect(page.getByText('The pharmacy is closed.')).toBeVisible();
  for (const answer of [{}, { status: 'SUCCESS', data: { prescriptions: {} } }]) {
    hospital.reply('prescriptions', answer);
    await tryAgain.click();
    await expect(page.getByText('Please check your connection')).toBeVisible();
  }
  await expect(page.getByText('No prescriptions yet')).toHaveCount(0);

  // Some hospitals leave out everything around the list.
  hospital.reply('prescriptions', { status: 'SUCCESS', data: [null, { drugText: 'Paracetamol' }] });
  await tryAgain.click();
  await expect(medicine(page, 'Paracetamol')).toBeVisible();
  hospital.restore('prescriptions');
  await page.getByRole('radio', { name: 'Grace' }).click();
  await expect(page.getByText('No prescriptions yet')).toBeVisible();
});

test('prescriptions are there as documents too, and another patient begins with the medicines', async ({
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openPrescriptions(page);
  await page.locator('ion-segment-button', { hasText: 'Documents' }).click();
  await expect(page.locator('document-list .open')).toHaveText(/Prescription for levothyroxine/);
  await page.locator('ion-segment-button', { hasText: 'Added by me' }).click();
  await expect(page.locator('document-list .open')).toHaveText(/Old prescription, iron/);
  await page.getByRole('radio', { name: 'Sami' }).click();
  await expect(medicine(page, 'Fluticasone')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Medicines' })).toHaveAttribute('aria-selected', 'true');

  // His documents are of other kinds.
  await page.locator('ion-segment-button', { hasText: 'Documents' }).click();
  await expect(page.getByText('No prescriptions yet')).toBeVisible();
  await page.locator('ion-segment-button', { hasText: 'Added by me' }).click();
  await expect(page.getByText('You haven’t added any prescriptions yet.')).toBeVisible();
});
