import type { Page } from '@playwright/test';
import type { TaskUpdate } from '../src/records/task.ts';
import { pageNames, tellPage } from './support/pages.ts';
import { moreOf, moveOn, openTasks } from './support/tasks.ts';
import { expect, test } from './support/test.ts';
import { hideApp } from './support/until-stored.ts';

const weight = (page: Page) => page.getByRole('group', { name: 'Weight' }).getByRole('textbox');

test('a task is done through its form, which can be left and finished later', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  const task = hospital.state.tasks.find(({ noteTypeCode }) => noteTypeCode === 'DIABETES')!;
  const updates = () => hospital.calls('updateTaskStatus').map(({ body }) => (body as Updates).taskUpdates);
  await openTasks(page);

  await moveOn(page, 'Your week with diabetes');
  await weight(page).fill('81.5');
  await page.getByRole('button', { name: 'Save Draft' }).click();
  await expect(page.getByText('Saved, but not finished yet.')).toContainText('Your week with diabetes');
  expect(task.currentStatus).toBe('BEGUN');
  expect(updates()).toMatchObject([[{ newStatus: 'BEGUN', outcomes: null }]]);

  await openTasks(page);
  await moveOn(page, 'Your week with diabetes');
  await expect(weight(page)).toHaveValue('81.5');
  await weight(page).fill('82');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Welcome, Daniel Brooks')).toBeVisible();
  expect(task.currentStatus).toBe('DONE');
  const [, [update]] = updates();
  expect(update).toMatchObject({
    patientId: 'U3',
    taskId: task.taskId,
    taskdtlascnno: task.taskdetailacsnno,
    encounterSeq: task.encSeq,
    currentStatus: 'BEGUN',
    newStatus: 'DONE',
    updatedBy: 'PER2',
    linkedNoteId: 'DIABETES',
  });
  expect(update.updatedDateTime).toMatch(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d-0[45]:00$/);
  expect(update.outcomes).toContainEqual({ name: 'SYSWEIGHT', value: 82, significant: false });

  await openTasks(page);
  await expect(moreOf(page, 'Your week with diabetes')).toBeHidden();
});

interface Updates {
  taskUpdates: TaskUpdate[];
}

test('what changes below a form is drawn only as the form closes, not with each letter', async ({ openApp, page }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openTasks(page);
  await moveOn(page, 'Your week with diabetes');
  await weight(page).waitFor();
  await pageNames(page);
  await tellPage<{ resource: { labels: object } }>(page, 'page-todo', ({ resource }) => {
    resource.labels = { ...resource.labels, mnu_actions: 'Other words' };
  });
  await weight(page).fill('81');
  await weight(page).fill('');
  const heading = page.locator('page-todo h1');
  await expect(heading).toHaveText('My care plan');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(heading).toHaveText('Other words');
});

test('answers stay through a refusal and through leaving the page', async ({ hospital, openApp, page, pressBack }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openTasks(page);
  await moveOn(page, 'Your week with diabetes');
  await weight(page).fill('81.5');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Close', exact: true }).click();

  await moveOn(page, 'Your week with diabetes');
  await expect(weight(page)).toHaveValue('81.5');
  hospital.reply('updateTaskStatus', { status: 'FAILURE', message: 'The care plan is closed for an hour.' });
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('The care plan is closed for an hour.')).toContainText('Your answers are still there.');
  await pressBack();

  hospital.restore();
  await openTasks(page);
  await moveOn(page, 'Your week with diabetes');
  await expect(weight(page)).toHaveValue('81.5');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Welcome, Daniel Brooks')).toBeVisible();
});

test('a form that has arrived is sent, though its answer got lost; one that a relative has filled isn’t written over', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openTasks(page);
  await moveOn(page, 'Your week with diabetes');
  await weight(page).fill('81.5');
  hospital.spoil('updateTaskStatus');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('✓ Your week with diabetes')).toBeVisible();
  expect(hospital.calls('updateTaskStatus')).toHaveLength(1);

  // A relative fills in the same form at the same time: nobody writes over it unasked.
  const task = hospital.state.tasks.find(({ noteTypeCode }) => noteTypeCode === 'SURGERY')!;
  // What the hospital writes anew with each answer is no change.
  Object.defineProperty(task.noteContent, 'printed', { get: Math.random, enumerable: true });
  await openTasks(page);
  await moveOn(page, 'Questions before your knee operation');
  const height = page.getByRole('group', { name: 'Height' }).getByRole('textbox');
  await height.fill('180');
  task.noteContent!.topics![0].sections!.find(({ domainCode }) => domainCode === 'SYSHEIGHT')!.selected = 170;
  await page.getByRole('button', { name: 'Save Draft' }).click();
  await expect(page.getByText('This task has been done or changed meanwhile.')).toBeVisible();
  expect(hospital.calls('updateTaskStatus')).toHaveLength(1);
  await moveOn(page, 'Questions before your knee operation');
  await page.getByRole('button', { name: 'Go on with my answers' }).click();
  await expect(height).toHaveValue('180');
  await page.getByRole('button', { name: 'Save Draft' }).click();
  await expect(page.getByText('Saved, but not finished yet.')).toContainText('Questions before your knee operation');
  expect(hospital.calls('updateTaskStatus')).toHaveLength(2);
});

test('answers stay with their patient, and a form that was only looked at shows what a relative has saved', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  const { tasks } = hospital.state;
  const hers = structuredClone(tasks.find(({ noteTypeCode }) => noteTypeCode === 'DIABETES')!);
  tasks.push(Object.assign(hers, { patientId: 'U4', taskDetails: { task_desc: 'Grace’s week' } }));
  hers.noteContent!.topics!.push(null as never);
  await openTasks(page);
  await moveOn(page, 'Your week with diabetes');
  await weight(page).fill('81.5');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await moveOn(page, 'Grace’s week');
  await expect(weight(page)).toHaveValue('');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await pressBack();

  const fields = hers.noteContent!.topics!.flatMap((topic) => topic?.sections ?? []);
  fields.find(({ domainCode }) => domainCode === 'SYSWEIGHT')!.selected = 60;
  await openTasks(page);
  await moveOn(page, 'Grace’s week');
  await expect(weight(page)).toHaveValue('60');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await moveOn(page, 'Your week with diabetes');
  await expect(weight(page)).toHaveValue('81.5');
});

test('a form opens as a relative has left it, however long the list has stood open', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  const task = hospital.state.tasks.find(({ noteTypeCode }) => noteTypeCode === 'DIABETES')!;
  await openTasks(page);
  task.noteContent!.topics![0].sections!.find(({ domainCode }) => domainCode === 'SYSWEIGHT')!.selected = 80;
  await moveOn(page, 'Your week with diabetes');
  await expect(weight(page)).toHaveValue('80');
  await page.getByRole('button', { name: 'Cancel' }).click();

  task.currentStatus = 'DONE';
  await moveOn(page, 'Your week with diabetes');
  await expect(page.getByText('This task has been done or changed meanwhile.')).toBeVisible();
  await expect(moreOf(page, 'Your week with diabetes')).toBeHidden();
  await expect(page.locator('ion-modal')).toHaveCount(0);

  // Whoever has left the list meanwhile hears no more of it.
  const release = hospital.hold('getPatientTasks');
  await moveOn(page, 'Questions before your knee operation');
  await pressBack();
  const read = page.waitForResponse('**/getPatientTasks');
  hospital.state.tasks.find(({ noteTypeCode }) => noteTypeCode === 'SURGERY')!.currentStatus = 'DONE';
  release();
  await (await read).finished();
  await page.waitForTimeout(600);
  expect(await page.locator('ion-toast, ion-modal').count()).toBe(0);
});

test('answers outlive the app, and the user decides when the form has changed meanwhile', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  const task = hospital.state.tasks.find(({ noteTypeCode }) => noteTypeCode === 'DIABETES')!;
  const restart = async () => {
    await page.reload();
    await openTasks(page);
    await moveOn(page, 'Your week with diabetes');
  };
  await openTasks(page);
  await moveOn(page, 'Your week with diabetes');
  await weight(page).fill('81.5');
  await hideApp(page);
  await restart();
  await expect(weight(page)).toHaveValue('81.5');

  const question = [{ text: 'Do you sleep well?' }];
  task.noteContent!.topics![0].sections!.push({ type: 'text', codify: 'N', question });
  await restart();
  await page.getByRole('button', { name: 'Open the new form' }).click();
  await expect(page.getByText('Do you sleep well?')).toBeVisible();
  await expect(weight(page)).toHaveValue('');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await moveOn(page, 'Your week with diabetes');
  await page.getByRole('button', { name: 'Go on with my answers' }).click();
  await expect(weight(page)).toHaveValue('81.5');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('✓ Your week with diabetes')).toBeVisible();
  expect(task.currentStatus).toBe('DONE');
});

test('whoever closes the app over an open form comes back to it', async ({ openApp, page, pressBack, system }) => {
  test.skip(system === 'iphone', 'Nobody can close an app from within there.');
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openTasks(page);
  await moveOn(page, 'Your week with diabetes');
  await weight(page).fill('81.5');
  await pressBack();
  await pressBack();
  await page.getByRole('button', { name: 'Close app' }).click();
  await expect(weight(page)).toHaveValue('81.5');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('✓ Your week with diabetes')).toBeVisible();
});

test('one task is moved at a time, wherever the user goes meanwhile', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openTasks(page);
  const release = hospital.hold('updateTaskStatus');
  await moveOn(page, 'Exercises for your shoulder');
  await expect(moreOf(page, 'Pain diary')).toBeDisabled();
  await pressBack();
  await openTasks(page);
  await expect(moreOf(page, 'Exercises for your shoulder')).toBeDisabled();
  await expect(moreOf(page, 'Pain diary')).toBeDisabled();

  release();
  await expect(moreOf(page, 'Pain diary')).toBeEnabled();
  await expect(moreOf(page, 'Exercises for your shoulder')).toBeHidden();
  expect(hospital.calls('updateTaskStatus')).toHaveLength(1);
});

test('a form that can’t be read changes nothing', async ({ hospital, openApp, page, pressBack }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  const task = hospital.state.tasks.find(({ noteTypeCode }) => noteTypeCode === 'SURGERY')!;
  const form = task.noteContent;
  task.noteContent = { topics: {} as never };
  hospital.failOnce('getDomainCodes');
  await openTasks(page);

  await moveOn(page, 'Your week with diabetes');
  await expect(page.getByRole('button', { name: 'Submit' })).toBeDisabled();
  await page.getByRole('button', { name: 'try again' }).click();
  await expect(weight(page)).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).click();

  await moveOn(page, 'Questions before your knee operation');
  await expect(page.getByRole('button', { name: 'try again' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Submit' })).toBeDisabled();
  expect(hospital.calls('updateTaskStatus')).toEqual([]);

  await page.getByRole('button', { name: 'Cancel' }).click();
  await pressBack();
  task.noteContent = form;
  await openTasks(page);
  await moveOn(page, 'Questions before your knee operation');
  await expect(page.getByRole('button', { name: 'Submit' })).toBeEnabled();
});

test('a task whose form asks nothing can be finished', async ({ hospital, openApp, page, takeScreenshot }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  const task = hospital.state.tasks.find(({ noteTypeCode }) => noteTypeCode === 'SURGERY')!;
  task.noteContent = {};
  hospital.reply('getDomainCodes', { codes: null });
  await openTasks(page);
  await moveOn(page, 'Questions before your knee operation');
  await expect(page.getByText('There is nothing to fill in here.')).toBeVisible();
  await takeScreenshot('empty-form');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('✓ Questions before your knee operation')).toBeVisible();
  expect(task.currentStatus).toBe('DONE');
});

test('shortly before midnight, what is overdue stands under the phone’s today', async ({ hospital, openApp, page }) => {
  const due = ['2027-01-04T18:00:00-05:00', '2027-01-06T04:58:00Z', '2027-01-06T05:10:00Z', '2027-01-06T12:00:00'];
  const tasks = hospital.state.tasks.filter(({ patientId }) => patientId !== 'U3');
  tasks.forEach((task, index) => (task.dueByDttm = due[index] ?? '2027-02-01'));
  await page.clock.setFixedTime('2027-01-05T23:55:00-05:00');
  await openApp({ signedInAs: 'Amal Karim' });
  await openTasks(page);

  const shown = await page.locator('page-todo').locator('h2, h3, .due').allInnerTexts();
  expect(shown.slice(0, 10)).toEqual([
    'Tue, 5 Jan 2027',
    tasks[0].taskDetails!.task_desc,
    'Was due a day ago',
    tasks[1].taskDetails!.task_desc,
    'Due in 3 minutes',
    'Wed, 6 Jan 2027',
    tasks[2].taskDetails!.task_desc,
    'Due in 15 minutes',
    tasks[3].taskDetails!.task_desc,
    'Due in 12 hours',
  ]);
});
