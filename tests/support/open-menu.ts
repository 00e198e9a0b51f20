import type { Page } from '@playwright/test';

/** Draws the menu out, as a swipe does on pages without a button for it. */
export async function openMenu(page: Page) {
  await page.locator('ion-menu').evaluate((menu: HTMLElement & { open(): Promise<boolean> }) => menu.open());
}
