import type { Page } from '@playwright/test';
import type { TaskUpdate } from '../src/records/task.ts';
import { moveOn, openTasks } from './support/tasks.ts';
import { expect, test } from './support/test.ts';

const field = (page: Page, question: string) => page.getByRole('group', { name: question });

test('answers decide what else is asked, and a topic is filled as often as it is needed', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openTasks(page);
  await moveOn(page, 'Your week with diabetes');
  const topic = (name: string) => page.getByRole('button', { name, exact: true });
  await field(page, 'Weight').getByRole('textbox').fill('82');
  await expect(topic('Low blood sugar *')).toBeHidden();
  await page.getByRole('switch', { name: 'Was your blood sugar too low' }).click();
  await expect(topic('Low blood sugar *')).toBeVisible();
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByRole('heading', { name: 'Mandatory Fields' })).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('switch', { name: 'Was your blood sugar too low' }).click();
  await expect(topic('Low blood sugar *')).toBeHidden();

  await topic('Other medicines').click();
  const medicine = field(page, 'What did you take').getByRole('textbox');
  for (const name of ['Ibuprofen', 'Cough syrup', 'Vitamin C']) {
    if (name !== 'Ibuprofen') await page.getByRole('button', { name: 'Add Other medicines item' }).click();
    await medicine.last().fill(name);
  }
  await page.getByRole('button', { name: 'Remove Other medicines Cough syrup' }).click();
  await page.getByRole('button', { name: 'Submit' }).dblclick();
  await expect(page.getByText('✓ Your week with diabetes')).toBeVisible();

  const [{ body }, ...others] = hospital.calls('updateTaskStatus');
  expect(others).toEqual([]);
  const [{ linkedNoteContent }] = (body as { taskUpdates: TaskUpdate[] }).taskUpdates;
  const medicines = linkedNoteContent!.topics!.filter(({ topic }) => topic === 'Other medicines');
  expect(medicines.map(({ sections }) => sections![0].selected)).toEqual(['Ibuprofen', 'Vitamin C']);
});
