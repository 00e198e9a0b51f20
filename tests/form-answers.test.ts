import type { Page } from '@playwright/test';
import { ask, coded, MANDATORY, onlyIf, options, OUTCOME } from '../hospital/forms/fields.ts';
import type { Hospital } from '../hospital/server.ts';
import type { FormSection, FormTopic } from '../src/records/form.ts';
import type { TaskUpdate } from '../src/records/task.ts';
import { attach, choose, field, sign } from './support/form-fields.ts';
import { moveOn, openTasks } from './support/tasks.ts';
import { expect, test } from './support/test.ts';
import { hideApp, untilStored } from './support/until-stored.ts';

const TASK = 'Your week with diabetes';

/** Gives the task of Daniel Brooks another form. */
function putForm({ state }: Hospital, ...topics: FormTopic[]) {
  state.tasks.find(({ noteTypeCode }) => noteTypeCode === 'DIABETES')!.noteContent = { topics };
}

/** The fields as the hospital has received them last. */
function received(hospital: Hospital): FormSection[] {
  const { taskUpdates } = hospital.calls('updateTaskStatus').at(-1)!.body as { taskUpdates: TaskUpdate[] };
  return taskUpdates[0].linkedNoteContent!.topics!.flatMap(({ sections }) => sections!);
}

const openForm = async (page: Page) => {
  await openTasks(page);
  await moveOn(page, TASK);
};

const finish = async (page: Page, button: 'Save Draft' | 'Submit') => {
  await page.getByRole('button', { name: button }).click();
  const news = button === 'Submit' ? `✓ ${TASK}` : 'Saved, but not finished yet.';
  await expect(page.getByText(news)).toContainText(TASK);
};

test('after a correction the preview, the draft and the sent form say what the form says', async ({
  hospital,
  openApp,
  page,
}) => {
  const allergy = coded('radio', 'ALLERGY', { answer: options(['None', { code: 'NONE' }], 'Latex') });
  const glucose = coded('numericDecimal', 'GLUCOSE', { normalLow: 4, normalHigh: 10 });
  putForm(hospital, { topic: 'Health', sections: [allergy, glucose, ask('text', 'Your name', MANDATORY)] });
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openForm(page);
  await page.getByText('None').click();
  await field(page, 'Blood sugar').getByRole('textbox').fill('14');
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByText('Latex').click();
  await field(page, 'Blood sugar').getByRole('textbox').fill('3.1');
  await page.getByRole('button', { name: 'Preview' }).click();
  await expect(page.locator('page-form-display .fact')).toHaveText([/Allergies\s*Latex/, /Blood sugar\s*3.1\s*Low/]);
  await page.getByRole('button', { name: 'Edit' }).click();
  await finish(page, 'Save Draft');
  const [choice, value] = received(hospital);
  expect(choice.selected).toBe('Latex');
  expect(choice).not.toHaveProperty('selectedCode');
  expect(value).toMatchObject({ selected: 3.1, resultIndicator: 'L' });

  await page.reload();
  await openForm(page);
  await page.getByText('None').click();
  await field(page, 'Blood sugar').getByRole('textbox').fill('5');
  await field(page, 'Your name').getByRole('textbox').fill('Daniel');
  await finish(page, 'Submit');
  expect(received(hospital)).toMatchObject([
    { selected: 'None', selectedCode: 'NONE' },
    { selected: 5, resultIndicator: null },
    { selected: 'Daniel' },
  ]);
});

test('a topic stands out when something is missing in one of its repeats', async ({ hospital, openApp, page }) => {
  const medicines = { topic: 'Medicines', multiple: true, sections: [ask('text', 'Which one?', MANDATORY)] };
  putForm(hospital, medicines, { topic: 'You', sections: [ask('text', 'Your name')] });
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openForm(page);
  await field(page, 'Which one?').getByRole('textbox').fill('Ibuprofen');
  await page.getByRole('button', { name: 'Add Medicines item' }).click();
  await page.getByRole('button', { name: 'You', exact: true }).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.locator('.missing')).toHaveText(/Medicines/);
});

test('the last answer is kept, also one that is the same as at the start', async ({ hospital, openApp, page }) => {
  const helps = (selected: boolean) => ask('toggle', 'Do the tablets help?', { selected });
  putForm(hospital, { topic: 'Health', sections: [helps(false)] });
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openForm(page);
  const answer = page.getByRole('switch');
  await answer.click();
  await hideApp(page);
  await answer.click();
  await untilStored(page, () => page.getByRole('button', { name: 'Cancel' }).click());

  await page.reload();
  await openForm(page);
  await expect(answer).not.toBeChecked();
  await finish(page, 'Submit');
  expect(received(hospital)).toMatchObject([{ selected: false }]);
});

test('proposed answers show as they are sent, and what is taken away stays away', async ({
  hospital,
  openApp,
  page,
}) => {
  const proposed = (...names: string[]) =>
    options(...names.map((name, index): [string, object] => [name, { default: index === 0 }]));
  const takesSeveral = { multiSelect: true, answer: proposed('Ibuprofen', 'Naproxen'), ...OUTCOME };
  putForm(hospital, {
    topic: 'Medicines',
    multiple: true,
    sections: [
      coded('select', 'PAINKILLERS', takesSeveral),
      ask('toggle', 'Do they help?', { answer: proposed('Yes', 'No') }),
      ask('text', 'How many a day?', { answer: proposed('Three') }),
      ask('date', 'Since when?', { answer: proposed('2027-01-04') }),
      ask('check', 'Taken at', { answer: proposed('Noon', 'Night') }),
    ],
  });
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openForm(page);
  await expect(page.getByRole('switch')).toBeChecked();
  await choose(page, 'Which painkillers', 'Ibuprofen');
  await field(page, 'How many a day?').getByRole('textbox').fill('');
  await field(page, 'Since when?').locator('input').fill('');
  await field(page, 'Taken at').getByText('Noon').click();
  await page.getByRole('button', { name: 'Add Medicines item' }).click();
  await finish(page, 'Save Draft');

  await page.reload();
  await openForm(page);
  await finish(page, 'Submit');
  const answers = received(hospital).map(({ selected }) => selected);
  expect(answers).toEqual([[], 'Yes', '', '', undefined, undefined, undefined, undefined, undefined, undefined]);
});

test('the patient’s sex is the hospital’s own word, whatever the form calls it', async ({
  hospital,
  openApp,
  page,
}) => {
  const answer = options(['Male', { code: 'M' }], ['Female', { code: 'F' }]);
  const sections = [
    coded('radio', 'SYSGENDER', { answer }),
    ask('text', 'Your prostate', { ...onlyIf('SYSGENDER', 'M'), ...MANDATORY }),
    ask('text', 'Your pregnancies', { ...onlyIf('SYSGENDER', ['Female']), ...MANDATORY }),
  ];
  putForm(hospital, { topic: 'You', sections });
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openForm(page);
  await expect(page.getByRole('radio', { name: 'Male', exact: true })).toBeChecked();
  await expect(field(page, 'Your pregnancies')).toBeHidden();
  await field(page, 'Your prostate').getByRole('textbox').fill('Examined in May');
  await page.getByRole('button', { name: 'Preview' }).click();
  await expect(page.locator('page-form-display .fact').first()).toHaveText(/Sex\s*Male/);
  await page.getByRole('button', { name: 'Edit' }).click();
  await finish(page, 'Submit');
  expect(received(hospital)[0]).toMatchObject({ selected: 'M', selectedCode: 'M' });
});

test('a switch says what is sent: nothing until it is moved', async ({ hospital, openApp, page, takeScreenshot }) => {
  putForm(hospital, { topic: 'Health', sections: [ask('toggle', 'Do you smoke?'), ask('toggle', 'Do you drink?')] });
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openForm(page);
  const [smokes, drinks] = [0, 1].map((index) => page.getByRole('switch').nth(index));
  await expect(smokes).toHaveText('Do you smoke?');
  await smokes.click();
  await expect(smokes).toHaveText(/Yes$/);
  await smokes.click();
  await expect(smokes).toHaveText(/No$/);
  await expect(drinks).toHaveText('Do you drink?');
  await takeScreenshot('switches');
  await finish(page, 'Submit');
  expect(received(hospital).map(({ selected }) => selected)).toEqual([false, undefined]);
});

test('"Now" and "Tomorrow" hold for a tap, a swipe and a day', async ({ hospital, openApp, page }) => {
  const sections = [ask('dateTimeSegment', 'When may we call you?'), coded('dateTimeSegment', 'CALLBACK')];
  putForm(hospital, { topic: 'Calls', sections });
  await page.clock.setFixedTime('2027-03-08T10:00:00-05:00');
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openForm(page);
  const [swiped, tapped] = ['When may we call you?', 'From when on'].map((name) => field(page, name));
  const [now, tomorrow] = ['Now', 'Tomorrow'].map((name) => swiped.getByText(name));
  await now.click();
  await now.dragTo(tomorrow);
  await expect(swiped.getByRole('tab', { name: 'Tomorrow', selected: true })).toBeVisible();
  await expect(swiped).toContainText('09 Mar 27 10:00 am');
  await tapped.getByText('Tomorrow').click();
  await tapped.locator('input').fill('2027-03-09T08:30');
  await tapped.locator('input').blur();
  await expect(tapped.getByRole('tab', { selected: true })).toHaveCount(0);
  await finish(page, 'Save Draft');
  const [first, second] = received(hospital);
  expect(first).toMatchObject({ selected: '2027-03-09T15:00:00.000Z', selectedDay: 'bcd' });
  expect(second.selected).toBe('2027-03-09T13:30:00.000Z');
  expect(second).not.toHaveProperty('selectedDay');

  await page.clock.setFixedTime('2027-03-09T09:00:00-05:00');
  await page.reload();
  await openForm(page);
  await expect(swiped).toContainText('09 Mar 27 10:00 am');
  await expect(swiped.getByRole('tab', { selected: true })).toHaveCount(0);
  await finish(page, 'Submit');
  expect(received(hospital)[0]).not.toHaveProperty('selectedDay');
});

test('a picture, a signature and a file show until the form is sent, wherever they are', async ({
  hospital,
  openApp,
  page,
}) => {
  const sections = [ask('photo', 'A picture'), ask('draw', 'Your signature'), ask('file', 'A letter')];
  putForm(hospital, { topic: 'Knee', sections });
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openForm(page);
  await attach(page, 'A picture', 'Add Photo', 'src/assets/img/Doctor/doctor.png');
  await sign(page, 'Your signature', 80);
  await attach(page, 'A letter', 'Upload File', 'src/assets/img/logo.svg');
  await page.getByRole('button', { name: 'Preview' }).click();
  const preview = page.locator('page-form-display');
  await expect(preview.getByRole('button', { name: 'A picture' }).locator('img')).toHaveJSProperty('naturalWidth', 192);
  await expect(preview.getByRole('img', { name: 'Your signature' })).toBeVisible();
  hospital.reply('updateTaskStatus', { status: 'FAILURE', message: 'Please try again in an hour.' });
  await preview.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Please try again in an hour.')).toBeVisible();
  hospital.restore();
  await moveOn(page, TASK);
  await expect(page.getByRole('button', { name: /^Photo/ })).toHaveCount(1);
  await page.getByRole('button', { name: 'Preview' }).click();
  await expect(preview).toContainText('logo.svg');
  await page.getByRole('button', { name: 'Edit' }).click();
  await finish(page, 'Save Draft');

  await page.reload();
  await openForm(page);
  await expect(page.getByRole('button', { name: /^Photo/ }).locator('img')).toHaveJSProperty('naturalWidth', 192);
  await expect(field(page, 'A letter')).toContainText('logo.svg');
  const signature = field(page, 'Your signature');
  await expect(signature.locator('img')).toBeVisible();
  await signature.getByRole('button', { name: 'Clear' }).click();
  await expect(signature.locator('img')).toBeHidden();
  await finish(page, 'Submit');
  const [photo, drawing] = received(hospital);
  expect(photo.selected).toEqual([expect.stringMatching(/^forms\/U3\//)]);
  expect(drawing).not.toHaveProperty('selected');
  expect(hospital.calls('uploadImage')).toHaveLength(3);
});

test('who leaves a form while it is sent can go on changing its photos', async ({ hospital, openApp, page }) => {
  putForm(hospital, { topic: 'Knee', sections: [ask('photo', 'A picture')] });
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openForm(page);
  await attach(page, 'A picture', 'Add Photo', 'src/assets/img/med.jpg');
  const release = hospital.hold('uploadImage');
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await moveOn(page, TASK);
  await page.getByRole('button', { name: 'Remove 1' }).click();
  await attach(page, 'A picture', 'Add Photo', 'src/assets/img/Doctor/doctor.png');
  const arrived = page.waitForResponse('**/uploadImage');
  release();
  const { filePath: wrong } = await (await arrived).json();
  await finish(page, 'Submit');
  expect(received(hospital)[0].selected).toEqual([expect.not.stringContaining(wrong)]);
});

test('a photo that is added leaves those that wait on a relative’s phone', async ({ hospital, openApp, page }) => {
  const selectedPic = ['on another phone'];
  putForm(hospital, { topic: 'Knee', sections: [ask('photo', 'A picture', { selectedPic })] });
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openForm(page);
  await page.getByRole('button', { name: 'OK' }).click();
  await attach(page, 'A picture', 'Add Photo', 'src/assets/img/Doctor/doctor.png');
  await expect(page.getByRole('button', { name: 'Photo 1' })).toBeVisible();
  await finish(page, 'Save Draft');
  expect(received(hospital)[0].selectedPic).toEqual([...selectedPic, expect.any(String)]);
});

test('a phone that goes dark takes no more than the open topic along', async ({ hospital, openApp, page }) => {
  const topics = ['Name', 'Street'].map((question) => ({
    topic: `Your ${question}`,
    sections: [ask('text', question)],
  }));
  putForm(hospital, ...topics);
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openForm(page);
  await field(page, 'Name').getByRole('textbox').fill('Daniel');
  await untilStored(page, () => page.getByRole('button', { name: 'Your Street' }).click());
  await page.reload();
  await openForm(page);
  await expect(field(page, 'Name').getByRole('textbox')).toHaveValue('Daniel');
});
