import type { Page, Response } from '@playwright/test';

/** Waits until an answer has reached the app and all that it changes has been drawn. */
export async function drawn(page: Page, answer: Promise<Response>) {
  await (await answer).finished();
  await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))));
}
