import type { Page } from '@playwright/test';
import { pageFields } from './support/page-fields.ts';
import { openPage } from './support/pages.ts';
import { readStorages } from './support/read-storages.ts';
import { signIn } from './support/sign-in.ts';
import { expect, test } from './support/test.ts';

/** All other journeys run on a phone. Here stands what the app does by itself where there is none. */
async function signInWithBrowser(page: Page, address: string) {
  await page.goto(address);
  await page.getByRole('button', { name: 'Health records' }).click();
  await signIn(page);
  await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();
}

test('a browser remembers who has signed in, and shows nobody how', async ({ hospital, page }) => {
  const [amal] = hospital.state.accounts;
  await signInWithBrowser(page, hospital.address);
  await page.reload();
  await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();
  const readable = await readStorages(page);
  expect(readable).toContain('contentHeaders');
  expect(readable).not.toContain(`"${amal.pin}"`);
  expect(readable).not.toContain(amal.token);
});

test('a browser shows the payment service in a frame, which can be closed', async ({ hospital, page }) => {
  await signInWithBrowser(page, hospital.address);
  await openPage(page, 'Wallet');
  const addMoney = async () => {
    await page.getByRole('button', { name: /^Add money: .*Sami/ }).click();
    await page.locator('ion-alert input').fill('250');
    await page.getByRole('button', { name: 'Add', exact: true }).click();
  };
  await addMoney();
  await page.getByRole('button', { name: 'close', exact: true }).click();
  await expect(page.locator('iframe')).toHaveCount(0);
  await addMoney();
  const bank = page.frameLocator('iframe');
  await bank.getByRole('button', { name: 'Continue' }).click();
  await bank.getByLabel('Card number').fill('4000 0000 0000 0001');
  await bank.getByRole('button', { name: 'Pay' }).click();
  await expect(page.locator('section', { hasText: 'Sami' })).toContainText('INR 250');
});

test('a browser downloads a document, and leaves calls to a link', async ({ hospital, page }) => {
  await signInWithBrowser(page, hospital.address);
  await openPage(page, 'PdfViewer', pageFields(hospital)['PdfViewer']);
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download' }).click();
  expect((await download).suggestedFilename()).toMatch(/^PER1_\d+\.pdf$/);
  await expect(page.getByText(/^Saved to PER1_\d+\.pdf$/)).toBeVisible();

  await openPage(page, 'Contact');
  await page.getByRole('button', { name: 'Telephone numbers: Central Hospital' }).click();
  const followed = page.evaluate(nextLink);
  await page.getByRole('button', { name: 'Ambulance +97140000911' }).click();
  expect(await followed).toBe('tel:+97140000911');
});

/** Runs in the page. */
function nextLink() {
  return new Promise<string>((resolve) =>
    document.addEventListener('click', ({ target }) => target instanceof HTMLAnchorElement && resolve(target.href)),
  );
}
