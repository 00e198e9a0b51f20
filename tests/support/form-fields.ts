import { expect, type Page } from '@playwright/test';

/** A question of an open form, with what answers it. */
export const field = (page: Page, question: string) => page.getByRole('group', { name: question });

export async function attach(page: Page, question: string, button: string, file: string) {
  const choosing = page.waitForEvent('filechooser');
  await field(page, question).getByRole('button', { name: button }).click();
  await (await choosing).setFiles(file);
}

/** Taps options in the list of a field, which ticks several or takes their ticks away. */
export async function choose(page: Page, question: string, ...options: string[]) {
  await field(page, question).locator('ion-select').first().click();
  const alert = page.locator('ion-alert');
  for (const name of options)
    await alert.getByRole('radio', { name }).or(alert.getByRole('checkbox', { name })).click();
  await alert.getByRole('button', { name: 'OK' }).click();
  await expect(alert).toHaveCount(0);
}

export async function sign(page: Page, question: string, length: number) {
  const canvas = field(page, question).locator('canvas');
  await canvas.scrollIntoViewIfNeeded();
  const { x, y } = (await canvas.boundingBox())!;
  await page.mouse.move(x + 40, y + 40);
  await page.mouse.down();
  await page.mouse.move(x + 40 + length, y + 90, { steps: 5 });
  await page.mouse.up();
}
