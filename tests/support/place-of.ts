import type { Locator } from '@playwright/test';

/** Where a finger hits the button, once the page has stood long enough for people to know where that is. */
export async function placeOf(button: Locator) {
  await button.click({ trial: true });
  await button.evaluate(() => new Promise((resolve) => setTimeout(resolve, 300)));
  const { x, y } = (await button.boundingBox())!;
  return { x: x + 10, y: y + 10 };
}
