import type { Page } from '@playwright/test';
import { openPage } from './support/pages.ts';
import { payByCard } from './support/pay-by-card.ts';
import { expect, test } from './support/test.ts';

async function openWallet(page: Page) {
  await openPage(page, 'Wallet');
  await expect(page.getByRole('heading', { name: 'Deposit', exact: true })).toBeVisible();
}

async function addMoney(page: Page, patient: string, amount: string) {
  // An earlier question may still be fading away.
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await page.getByRole('button', { name: new RegExp(`^Add money: .*${patient}`) }).click();
  await expect(page.locator('ion-alert')).toContainText(patient);
  await page.locator('ion-alert input').fill(amount);
  await page.getByRole('button', { name: 'Add', exact: true }).click();
}

test('money is added to one patient’s deposit, and the new balance shows', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openWallet(page);
  const [daniel, grace] = ['Daniel Brooks', 'Mrs. Grace Brooks'].map((name) =>
    page.locator('section', { has: page.getByRole('heading', { name }) }),
  );
  await expect(daniel).toContainText('INR 350');

  await addMoney(page, 'Grace', '0');
  await expect(page.getByText('Please enter an amount above zero.')).toBeVisible();
  expect(hospital.calls('startTransaction')).toEqual([]);

  await addMoney(page, 'Grace', '250.50');
  await payByCard(page, 'accepted');
  await expect(grace).toContainText('INR 250');
  await expect(daniel).toContainText('INR 350');

  const payment = {
    personId: 'PER2',
    linkedPersonId: 'LP4',
    patientId: 'U4',
    amount: '250.50',
    currency: 'INR',
    episodeType: 'R',
    encounterId: '0',
  };
  const [start, ...others] = hospital.calls('startTransaction');
  expect(start.body).toEqual({ ...payment, requestType: 'DEPOSIT', request: payment });
  expect(others).toEqual([]);
});

test('after a top-up an unreadable balance is unknown, not the old one', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openWallet(page);
  const daniel = page.locator('section', { hasText: 'Daniel Brooks' });
  await expect(daniel).toContainText('INR 350');
  hospital.fail('getDepositBalance', 500, { message: 'Balances are back in an hour.' });
  // As an Arabic keypad types it.
  await addMoney(page, 'Daniel', '١٠٠');
  await payByCard(page, 'accepted');
  await expect(page.getByText('Balances are back in an hour.')).toBeVisible();
  await expect(daniel).not.toContainText('350');

  hospital.restore();
  await page.getByRole('button', { name: 'try again' }).click();
  await expect(daniel).toContainText('INR 450');
  expect(hospital.calls('startTransaction').map(({ body }) => (body as { amount: string }).amount)).toEqual(['100']);
});

test('when nobody can tell how a payment has ended, the balance tells, and nobody pays again unawares', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openWallet(page);
  const grace = page.locator('section', { hasText: 'Grace' });
  hospital.fail('transactionDetail');
  await addMoney(page, 'Grace', '250');
  await payByCard(page, 'accepted');
  const [orderId] = hospital.state.transactions.keys();
  await expect(page.locator('ion-alert')).toContainText(orderId, { timeout: 20_000 });
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(grace).toContainText('INR 250');

  await addMoney(page, 'Grace', '250');
  await expect(page.getByText('you may pay twice')).toBeVisible();
  await page.getByRole('button', { name: 'Not now' }).click();
  hospital.restore();
  await addMoney(page, 'Grace', '250');
  await expect(page.locator('ion-alert')).toContainText(/✓ Paid.*₹.250.*Grace Brooks/s);
  expect(hospital.calls('startTransaction')).toHaveLength(1);
});

test('a refused payment shows its numbers and leads home', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openWallet(page);
  await addMoney(page, 'Grace', '100');
  await payByCard(page, 'refused');

  await expect(page.getByRole('heading', { name: 'Payment not completed' })).toBeVisible();
  const [{ detail }] = hospital.state.transactions.values();
  await expect(page.getByText(detail.gatewayRefId!)).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Dismiss' }).click();
  await expect(page.getByText('Welcome, Daniel Brooks')).toBeVisible();
});
