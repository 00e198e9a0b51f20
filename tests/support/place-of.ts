import type { Locator } from '@playwright/test';

/** Where a finger hits the button, once it takes taps. */
export async function placeOf(button: Locator) {
  await button.click({ trial: true });
  const { x, y } = (await button.boundingBox())!;
  return { x: x + 10, y: y + 10 };
}
