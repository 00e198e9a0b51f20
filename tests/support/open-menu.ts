import type { Page } from '@playwright/test';

/** Draws the menu out, as a swipe does on pages without a button for it. */
export async function openMenu(page: Page) {
  await page.evaluate(() => document.querySelector<HTMLElement & { open(): Promise<boolean> }>('ion-menu')!.open());
}
