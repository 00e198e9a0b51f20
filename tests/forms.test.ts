import type { Page } from '@playwright/test';
import type { FormDefinition } from '../src/records/form.ts';
import type { TaskUpdate } from '../src/records/task.ts';
import { attach, choose, field, sign } from './support/form-fields.ts';
import { moveOn, openTasks } from './support/tasks.ts';
import { expect, test } from './support/test.ts';
import { untilStored } from './support/until-stored.ts';

test('answers decide what else is asked, and a topic is filled as often as it is needed', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openTasks(page);
  await moveOn(page, 'Your week with diabetes');
  await expect(page.getByRole('dialog', { name: 'Daniel Brooks' })).toBeVisible();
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

const PICTURE = 'src/assets/img/logo.svg';

/** The answers by the code or question of their field. */
const answersOf = ({ topics }: FormDefinition) =>
  Object.fromEntries(
    topics!
      .flatMap(({ sections }) => sections!)
      .map(({ domainCode, question, selected }) => [domainCode ?? question![0].text, selected]),
  );

test('the longest form is filled, finished another time, read through and sent, with its pictures, files and signature', async ({
  hospital,
  openApp,
  page,
}) => {
  const title = 'Questions before your knee operation';
  const topic = (name: string) => page.locator('form-topics').getByRole('button', { name }).click();
  const fill = (question: string, text: string) => field(page, question).locator('input, textarea').first().fill(text);
  const pick = (question: string, option: string) => field(page, question).getByText(option, { exact: true }).click();
  // His age stands in the form.
  await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openTasks(page);
  await moveOn(page, title);

  await expect(field(page, 'Age').getByRole('textbox')).toHaveValue('68');
  await expect(page.getByRole('radio', { name: 'Male', exact: true })).toBeChecked();
  await expect(page.getByText('Could you be pregnant?')).toBeHidden();
  await fill('Height', '180');
  await fill('Weight', '٨١٫٥');
  await fill('Whom shall we call', 'Grace Brooks');
  await topic('Last questions');
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('button', { name: 'About you *' }), 'the first that misses something').toBeInViewport();
  await topic('About you');
  await fill('Their phone number', '7400 654321');
  await expect(page.getByText('BMI - 25.15')).toBeVisible();

  await topic('Your health');
  await pick('Allergies', 'Nuts, even a trace');
  await pick('Allergies', 'Latex');
  await pick('Have you had an anaesthetic', 'Yes, with problems');
  await fill('What were the problems?', 'I felt sick.');
  await choose(page, 'Other illnesses', 'Heart');
  await pick('Your blood group', 'AB−');

  await topic('Your knee');
  await pick('Which knee is it?', 'Left');
  await field(page, 'Pain on stairs').getByRole('button', { name: 'More' }).click();
  await field(page, 'How long has the knee hurt?').getByRole('button', { name: 'Pick a number' }).click();
  await page.locator('ion-popover').getByRole('button', { name: '3', exact: true }).click();
  await attach(page, 'A picture of the knee', 'Add Photo', 'src/assets/img/Doctor/doctor.png');
  await page.getByRole('button', { name: 'Remove 1' }).click();
  await attach(page, 'A picture of the knee', 'Add Photo', 'src/assets/img/Doctor/doctor.png');

  await topic('Medicines and food');
  await choose(page, 'Which painkillers', 'Paracetamol', 'Naproxen');
  await choose(page, 'How do you come', 'By taxi');
  await field(page, 'How do you come').getByRole('textbox').fill('My son orders it.');
  await attach(page, 'The letter of your family doctor', 'Upload File', 'src/assets/img/med.jpg');
  await page.getByRole('button', { name: 'Remove: med.jpg' }).click();
  await attach(page, 'The letter of your family doctor', 'Upload File', PICTURE);
  await expect(field(page, 'The letter of your family doctor')).toContainText('logo.svg');

  await topic('Dates and times');
  await fill('Last blood thinner', '2026-12-20');
  await field(page, 'Your last visit to the dentist').locator('input').focus();
  await page.keyboard.type('11112026');
  await fill('When do you usually get up?', '06:30');

  await topic('Last questions');
  await field(page, 'How well have we explained').locator('label').nth(3).click();
  await sign(page, 'Your signature', 80);
  await sign(page, 'Signature of whoever has helped you', 150);
  await page.getByRole('button', { name: 'Save Draft' }).click();
  await expect(page.getByText('Saved, but not finished yet.')).toBeVisible();

  await page.reload();
  await openTasks(page);
  await moveOn(page, title);

  hospital.failOnce('uploadImage');
  await page.getByRole('button', { name: 'Preview' }).click();
  const preview = page.locator('page-form-display');
  await expect(preview).toContainText('Nuts, even a trace, Latex');
  await expect(preview).toContainText('logo.svg');
  await preview.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('The files could not be uploaded!')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText(`✓ ${title}`)).toBeVisible();

  const path = expect.stringMatching(/^forms\/U3\//);
  const task = hospital.state.tasks.find(({ noteTypeCode }) => noteTypeCode === 'SURGERY')!;
  const answers = answersOf(task.noteContent!);
  expect(answers).toMatchObject({
    SYSGENDER: 'M',
    SYSWEIGHT: 81.5,
    ALLERGY: 'Nuts, even a trace,Latex',
    ILLNESSES: 'I have a heart disease, namely ',
    'Your blood group': 'AB−',
    'Pain on stairs, from 0 to 10': 1,
    PAINFOR: 3,
    KNEEPHOTO: [path],
    PAINKILLERS: ['Paracetamol', 'Naproxen'],
    'The letter of your family doctor': [path],
    LASTDOSE: '2026-12-20T17:00:00.000Z',
    'Your last visit to the dentist': '2026-11-11T17:00:00.000Z',
    'How well have we explained everything?': 4,
    SIGNATURE: path,
    'Signature of whoever has helped you': path,
  });
  expect(hospital.calls('uploadImage'), 'each file once, and the failed one again').toHaveLength(5);
});

test('a slider shows and says the answer itself, also one beyond its limit', async ({ hospital, openApp, page }) => {
  const task = hospital.state.tasks.find(({ noteTypeCode }) => noteTypeCode === 'PAIN1')!;
  task.noteContent!.topics![0].sections![0].domainControls!.stepCounter = 6;
  await openApp({ signedInAs: 'Amal Karim' });
  await openTasks(page);
  await moveOn(page, 'Pain diary');
  const slider = page.getByRole('slider');
  await expect(slider).toHaveAttribute('aria-valuetext', 'No value yet');
  for (const value of ['6', '12']) {
    await field(page, 'How strong is the pain').getByRole('button', { name: 'More' }).click();
    await expect(slider).toHaveAttribute('aria-valuetext', value);
    await expect(slider).toHaveText(value);
  }
});

test('a form waits for a photo that is still being saved, also as it is closed', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  const letGo = await holdPictures(page);
  await openTasks(page);
  await moveOn(page, 'Pain diary');
  await field(page, 'How strong is the pain').getByRole('button', { name: 'More' }).click();
  await page.getByText('On some days').click();
  await page.getByRole('button', { name: 'Your medicines' }).click();
  await attach(page, 'A picture of the painful spot', 'Add Photo', 'src/assets/img/Doctor/doctor.png');
  for (const name of ['Preview', 'Save Draft', 'Submit'])
    await expect(page.getByRole('button', { name })).toBeDisabled();

  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await untilStored(page, letGo);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.reload();
  await openTasks(page);
  await moveOn(page, 'Pain diary');
  await page.getByRole('button', { name: 'Your medicines' }).click();
  await expect(page.getByRole('button', { name: 'Photo 1' })).toBeVisible();

  // Nor is it sent while its reader thinks about leaving.
  const uploaded = page.waitForResponse('**/uploadImage');
  const release = hospital.hold('uploadImage');
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  release();
  await (await uploaded).finished();
  await page.waitForTimeout(300);
  expect(hospital.calls('updateTaskStatus')).toEqual([]);
  await page.getByRole('button', { name: 'Keep filling in' }).click();
  await expect(page.getByText('✓ Pain diary')).toBeVisible();
  const task = hospital.state.tasks.find(({ noteTypeCode }) => noteTypeCode === 'PAIN1')!;
  const photo = task.noteContent!.topics!.flatMap(({ sections }) => sections!).find(({ type }) => type === 'photo')!;
  expect(photo.selected).toEqual([expect.stringMatching(/^forms\/U1\//)]);
});

test('a finger that taps twice takes one photo, and the form can still be sent', async ({ openApp, page }) => {
  const phone = await openApp({ signedInAs: 'Amal Karim' });
  await openTasks(page);
  await moveOn(page, 'Pain diary');
  await page.getByRole('button', { name: 'Your medicines' }).click();
  const taking = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add Photo' }).dblclick();
  await (await taking).setFiles('src/assets/img/Doctor/doctor.png');
  await expect(page.getByRole('button', { name: 'Photo 1' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Submit' })).toBeEnabled();
  await expect.poll(() => [...phone.photos], 'copies that outlive the sign-out').toEqual([]);
});

test('who takes a photo for a form reads that the app may not use the camera', async ({ openApp, page }) => {
  const takePhoto = () => {
    throw new Error('User denied access to camera');
  };
  await openApp({ signedInAs: 'Amal Karim', plugins: { Camera: { takePhoto } } });
  await openTasks(page);
  await moveOn(page, 'Pain diary');
  await page.getByRole('button', { name: 'Your medicines' }).click();
  await page.getByRole('button', { name: 'Add Photo' }).click();
  await expect(page.getByText('whether this app may use the camera')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Submit' })).toBeEnabled();
});

/** Lets the phone work on pictures until the answer is called. */
async function holdPictures(page: Page) {
  const letGo = await page.evaluateHandle(() => {
    const { promise, resolve } = Promise.withResolvers<void>();
    const create = window.createImageBitmap;
    window.createImageBitmap = ((picture: Blob) => promise.then(() => create(picture))) as typeof create;
    return resolve;
  });
  return () => letGo.evaluate((resolve) => resolve());
}

test('a photo in a draft is still there after a restart', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openTasks(page);
  await moveOn(page, 'Pain diary');
  await page.getByRole('button', { name: 'Your medicines' }).click();
  await attach(page, 'A picture of the painful spot', 'Add Photo', 'src/assets/img/Doctor/doctor.png');
  await expect(page.getByRole('button', { name: 'Photo 1' })).toBeVisible();
  await page.getByRole('button', { name: 'Save Draft' }).click();
  await expect(page.getByText('Saved, but not finished yet.')).toBeVisible();

  await page.reload();
  await openTasks(page);
  await moveOn(page, 'Pain diary');
  await field(page, 'How strong is the pain').getByRole('button', { name: 'More' }).click();
  await page.getByText('On some days').click();
  await page.getByRole('button', { name: 'Your medicines' }).click();
  await expect(page.getByRole('button', { name: 'Photo 1' }).locator('img')).toHaveJSProperty('naturalWidth', 192);
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('✓ Pain diary')).toBeVisible();
  expect(hospital.calls('uploadImage')).toHaveLength(1);
});
