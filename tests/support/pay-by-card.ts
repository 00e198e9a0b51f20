import type { Page } from '@playwright/test';

/** Goes through the payment service's pages, which show over the app. */
export async function payByCard(page: Page, card: 'accepted' | 'refused') {
  const gateway = page.frameLocator('iframe');
  await gateway.getByRole('button', { name: 'Continue' }).click();
  await gateway.getByLabel('Card number').fill(card === 'accepted' ? '4000 0000 0000 0001' : '4000 0000 0000 0002');
  await gateway.getByRole('button', { name: 'Pay' }).click();
}
