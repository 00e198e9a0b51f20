import { expect, type Page } from '@playwright/test';

export async function openTasks(page: Page) {
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'My care plan' }).click();
  await expect(page.locator('task-card').first()).toBeVisible();
}

/** The button that moves a task on. */
export const moreOf = (page: Page, task: string) => page.getByRole('button', { name: `Continue: ${task}` });

/** Chooses where a task of the page goes; one with a form opens it first. */
export async function moveOn(page: Page, task: string, status = 'Done') {
  await moreOf(page, task).click();
  await page.locator('ion-popover').getByRole('button', { name: status }).click();
}
