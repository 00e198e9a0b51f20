import { expect, type Page } from '@playwright/test';
import type { Hospital } from '../../hospital/server.ts';

const cards = {
  accepted: '4000 0000 0000 0001',
  refused: '4000 0000 0000 0002',
  pending: '4000 0000 0000 0004',
};

/** The window over the app in which the payment service's pages show. */
export async function bankWindow(page: Page): Promise<Page> {
  const windows = () => page.context().pages().slice(1);
  await expect.poll(() => windows().length, 'windows over the app').toBeGreaterThan(0);
  return windows().at(-1)!;
}

/** Goes on to the page that asks for the card, as soon as the app has filled in the first one. */
export async function openCardPage(page: Page) {
  const bank = await bankWindow(page);
  await expect(bank.getByLabel('Name')).not.toHaveValue('');
  await bank.getByRole('button', { name: 'Continue' }).click();
  await expect(bank.getByLabel('Card number')).toBeVisible();
  return bank;
}

export async function payByCard(page: Page, card: keyof typeof cards) {
  const bank = await openCardPage(page);
  await bank.getByLabel('Card number').fill(cards[card]);
  await bank.getByRole('button', { name: 'Pay' }).click();
}

/** The bank takes the money for a payment that is under way or pending, without the app's knowledge. */
export async function payAtBank({ state, address }: Hospital) {
  const [orderId, { amount }] = [...state.transactions].find(([, { detail }]) => detail.status === 'P')!;
  const form = new URLSearchParams({ order_id: orderId, amount: String(amount), card: cards.accepted });
  await fetch(`${address}gateway/ccavResponseHandler/`, { method: 'POST', body: form.toString() });
}

/** An earlier payment has come in late: the app tells what it was for and for whom, and the user wants no other one. */
export const readPaid = (page: Page, amount: string, ...purchase: string[]) => answer(page, 'OK', amount, purchase);

/** The same, but they want this one too. */
export const payForThisToo = (page: Page, amount: string, ...purchase: string[]) =>
  answer(page, 'Pay for this one too', amount, purchase);

async function answer(page: Page, button: string, amount: string, purchase: string[]) {
  const alert = page.locator('ion-alert');
  for (const text of [`✓ Paid \u2068₹ ${amount}\u2069`, ...purchase]) await expect(alert).toContainText(text);
  await alert.getByRole('button', { name: button }).click();
}
