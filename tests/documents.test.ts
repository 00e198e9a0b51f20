import type { Page } from '@playwright/test';
import { openReports } from './support/open-reports.ts';
import { openPage } from './support/pages.ts';
import { expect, test } from './support/test.ts';

const segment = (page: Page, title: string) => page.locator('ion-segment-button', { hasText: title });

const documents = (page: Page) => page.locator('document-list b');

/** Goes on to the page that takes photos. Android asks first whether it is to be a file. */
async function addDocument(page: Page) {
  await page.getByRole('button', { name: 'Add a document' }).click();
  const photos = page.getByRole('button', { name: 'Photos', exact: true });
  await photos.or(page.getByRole('textbox', { name: 'Note' })).click();
}

/** Adds the present screen as a photo; the phone was held sideways, and the file says so in its head. */
async function addPhoto(page: Page) {
  const photo = await page.screenshot({ type: 'jpeg' });
  const turned = Buffer.from('ffe100224578696600004d4d002a00000008000101120003000000010006000000000000', 'hex');
  await page.getByRole('button', { name: 'Add a page' }).click();
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose from my photos' }).click();
  const buffer = Buffer.concat([photo.subarray(0, 2), turned, photo.subarray(2)]);
  const photos = page.locator('picture-strip img');
  const before = await photos.count();
  await (await choosing).setFiles({ name: 'page.jpg', mimeType: 'image/jpeg', buffer });
  await expect(photos).toHaveCount(before + 1);
}

test('photographed pages become one PDF, and a refusal loses none of them', async ({ hospital, openApp, page }) => {
  await openReports(openApp, page);
  await segment(page, 'Added by me').click();
  await addDocument(page);
  const upload = page.getByRole('button', { name: 'Save document' });
  await upload.click();
  const missing = page.getByRole('alert');
  await expect(missing).toHaveText('Please fill in:* Note* Please choose an image to upload');
  const photos = page.locator('picture-strip img');
  for (let count = 0; count < 3; count++) await addPhoto(page);
  await page.getByRole('button', { name: 'Remove 2' }).click();
  await upload.click();
  await expect(missing).toBeInViewport({ ratio: 1 });
  await page.getByLabel('Kind of document').selectOption('Laboratory');
  await page.getByRole('textbox', { name: 'Note' }).fill('Iron, from my family doctor');
  await expect(missing).toHaveCount(0);

  hospital.reply('persons/document', { status: 'FAILURE', message: 'We are short of space today.' });
  await upload.dblclick();
  await expect(page.getByText('We are short of space today.')).toBeVisible();
  await expect(photos).toHaveCount(2);
  hospital.restore('persons/document');
  await upload.click();
  await expect(documents(page).first()).toHaveText('Iron, from my family doctor');

  const sent = hospital.calls('persons/document').map(({ body }) => body as { upload: File });
  expect(sent).toHaveLength(2);
  const { upload: file, ...texts } = sent[1];
  expect(texts).toEqual({
    filename: 'random.pdf',
    personId: 'PER1',
    patientId: 'U1',
    category: 'LAB',
    reportDate: expect.stringMatching(/^\d\d-[A-Z][a-z][a-z]-\d{4}$/),
    reporter: '',
    note: 'Iron, from my family doctor',
    practAccess: 'N',
  });
  expect([file.name, file.type]).toEqual(['random.pdf', 'application/pdf']);
  // Upright again: wider than high.
  expect(await file.text()).toMatch(/\/Width 720\s+\/Height 333/);
  expect((await file.text()).match(/\/Type \/Page\b/g)).toHaveLength(2);
});

test('a document opens over its list, and leads back to where it was tapped', async ({
  hospital,
  openApp,
  page,
  pressBack,
  system,
}) => {
  test.skip(system === 'iphone', 'iPhones show documents by themselves.');
  await openReports(openApp, page);
  await segment(page, 'Documents').click();
  const document = page.getByRole('button', { name: /^Exercises for your shoulder/ });
  await document.click();
  const readAgain = hospital.hold('persons/getreports');
  await pressBack();
  await expect(document, 'whoever listens goes on where they were').toBeFocused();
  readAgain();
});

test('an upload goes on when its page is left, and can’t be started again meanwhile', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openReports(openApp, page);
  await segment(page, 'Added by me').click();
  const add = page.getByRole('button', { name: 'Add a document' });
  await addDocument(page);
  await addPhoto(page);
  await page.getByRole('textbox', { name: 'Note' }).fill('Vaccination card');
  const release = hospital.hold('persons/document');
  await page.getByRole('button', { name: 'Save document' }).click();
  await expect(page.getByText('Saving your document')).toBeVisible();
  const readAgain = hospital.hold('persons/getreports');
  await pressBack();
  await expect(page.getByText('Saving your document')).toHaveCount(0);
  await expect(add).toBeDisabled();
  // A long list would jump to its top without them.
  await expect(documents(page)).toHaveText(['Knee MRI from my holidays', 'Blood tests at work']);
  readAgain();

  release();
  await expect(page.getByText(/Your document is saved\.\s+\u200e\u2068Vaccination card/)).toBeVisible();
  await expect(documents(page).first()).toHaveText('Vaccination card');
  await expect(add).toBeEnabled();
});

test('what the hospital has done with a document is done, though its answer got lost', async ({
  hospital,
  openApp,
  page,
}) => {
  await openReports(openApp, page);
  await segment(page, 'Added by me').click();
  await addDocument(page);
  await addPhoto(page);
  await page.getByRole('textbox', { name: 'Note' }).fill('Vaccination card');
  for (const operation of ['persons/document', 'updatereport', 'removereport']) hospital.spoil(operation);
  await page.getByRole('button', { name: 'Save document' }).click();
  await expect(page.getByText('Your document is saved.')).toBeVisible();
  await expect(documents(page).filter({ hasText: 'Vaccination card' })).toHaveCount(1);

  await page.getByRole('button', { name: 'Edit document: Vaccination card' }).click();
  await page.getByRole('textbox', { name: 'Note' }).fill('Yellow card');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(documents(page).first()).toHaveText('Yellow card');
  await page.getByRole('button', { name: 'Remove: Yellow card' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('The document is deleted')).toBeVisible();
  await expect(documents(page).filter({ hasText: 'Yellow card' })).toHaveCount(0);
});

/** Opens the upload page from the list of what has been added for this patient. */
async function openUploadFor(page: Page, patient: string) {
  await page.getByRole('radio', { name: patient }).click();
  await segment(page, 'Added by me').click();
  await addDocument(page);
  await expect(page.getByRole('textbox', { name: 'Note' })).toBeVisible();
}

test('a document that arrived while the app ended isn’t added again', async ({ hospital, openApp, page }) => {
  const arrived = () => hospital.state.documents.filter(({ header }) => header.note === 'Vaccination card, new').length;
  await openReports(openApp, page);
  await openUploadFor(page, 'Sami');
  await addPhoto(page);
  await page.getByRole('textbox', { name: 'Note' }).fill('Vaccination card, new');
  const release = hospital.hold('persons/document');
  await page.getByRole('button', { name: 'Save document' }).click();
  await expect.poll(() => hospital.calls('persons/document').length).toBe(1);
  await page.reload();
  release();
  await expect.poll(arrived).toBe(1);

  await openPage(page, 'RecentReports');
  await openUploadFor(page, 'Sami');
  await expect(page.locator('picture-strip img')).toHaveCount(1);
  await page.getByRole('button', { name: 'Save document' }).click();
  await expect(documents(page).first()).toHaveText('Vaccination card, new');
  expect(arrived()).toBe(1);
});

test('what waits for a patient stays whole when more is photographed for them', async ({
  openApp,
  page,
  pressBack,
}) => {
  const photos = page.locator('picture-strip img');
  const note = page.getByRole('textbox', { name: 'Note' });
  await openReports(openApp, page);
  await openUploadFor(page, 'Sami');
  await addPhoto(page);
  await addPhoto(page);
  await note.fill('Letter from the school');
  await pressBack();

  await openUploadFor(page, 'Amal');
  await page.getByLabel('Who is it for?').selectOption({ label: 'Mr. Sami Karim' });
  await addPhoto(page);
  await note.fill('Vaccination card');
  await pressBack();
  for (const [left, count] of [
    ['Letter from the school', 2],
    ['Vaccination card', 1],
  ] as const) {
    await openUploadFor(page, 'Sami');
    await expect(note).toHaveValue(left);
    await expect(photos).toHaveCount(count);
    await page.getByRole('button', { name: 'Save document' }).click();
    // The list before may have been somebody else's.
    await expect(page.getByText(`\u2068${left}\u2069 · \u2068Mr. Sami Karim`)).toBeVisible();
    await expect(documents(page).first()).toHaveText(left);
  }
});

test('paper lies before the phone, and a camera that the app may not use is told', async ({ openApp, page }) => {
  const asked: unknown[] = [];
  const denied = (options: unknown) => {
    asked.push(options);
    throw new Error('User denied access to camera');
  };
  await openApp({ signedInAs: 'Amal Karim', plugins: { Camera: { takePhoto: denied } } });
  await openPage(page, 'Scan', { cat: 'LAB', uhid: 'U1' });
  await page.getByRole('button', { name: 'Add a page' }).click();
  await page.getByRole('button', { name: 'Take a photo' }).click();
  await expect(page.getByText('whether this app may use the camera')).toBeVisible();
  expect(asked).toMatchObject([{ cameraDirection: 'REAR' }]);
});

test('photographed pages wait for their patient until the hospital has them, also when the app has ended', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  const photos = page.locator('picture-strip img');
  const note = page.getByRole('textbox', { name: 'Note' });
  const upload = page.getByRole('button', { name: 'Save document' });
  await openReports(openApp, page);
  await openUploadFor(page, 'Amal');
  await addPhoto(page);
  await addPhoto(page);
  await note.fill('Vaccination card');
  await page.getByLabel('Who is it for?').selectOption({ label: 'Mr. Sami Karim' });
  hospital.reply('persons/document', { status: 'FAILURE', message: 'We are short of space today.' });
  const release = hospital.hold('persons/document');
  await upload.click();
  await expect(page.getByText('Saving your document')).toBeVisible();
  await pressBack();
  release();
  await expect(page.getByText('We are short of space today.')).toBeVisible();

  await page.reload();
  hospital.restore('persons/document');
  await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();
  await page.getByRole('button', { name: 'Health records' }).click();
  await page.getByRole('button', { name: 'Reports' }).click();
  await openUploadFor(page, 'Amal');
  await expect(note).toHaveValue('');
  await expect(photos).toHaveCount(0);
  await pressBack();
  await openUploadFor(page, 'Sami');
  await expect(note).toHaveValue('Vaccination card');
  await expect(photos).toHaveCount(2);
  await upload.click();
  await expect(documents(page).first()).toHaveText('Vaccination card');
  await addDocument(page);
  await expect(note).toHaveValue('');
  await expect(photos).toHaveCount(0);
});

test('a document is changed or deleted only if the hospital agrees', async ({ hospital, openApp, page }) => {
  const [exercises, bloodTests, plan] = [
    'Exercises for your shoulder',
    'Blood tests, copy for your employer',
    'Heart centre: plan for the next months',
  ];
  // A hospital may have more kinds of documents than the app knows.
  hospital.state.documents.find(({ header }) => header.note === bloodTests)!.header.category = 'JOB';
  await openReports(openApp, page);
  await segment(page, 'Documents').click();
  await expect(documents(page)).toHaveText([exercises, bloodTests, plan]);
  expect(hospital.calls('getreports')).toHaveLength(1);
  await page.getByRole('button', { name: 'Edit document: Exercises' }).click();
  const note = page.getByRole('textbox', { name: 'Note' });
  await note.fill('Shoulder');
  const save = page.getByRole('button', { name: 'Save' });
  hospital.reply('updatereport', { status: 'FAILURE', message: 'Somebody else is at it.' });
  await save.click();
  await expect(page.getByText('Somebody else is at it.')).toBeVisible();
  await expect(note).toHaveValue('Shoulder');
  hospital.restore('updatereport');
  await page.getByLabel('Kind of document').selectOption('Prescription');
  await save.click();
  await expect(page.getByText('Moved to Prescription.')).toBeVisible();
  await expect(documents(page)).toHaveText([bloodTests, plan]);
  const [{ docId, header }] = hospital.state.documents.filter((one) => one.header.note === 'Shoulder');
  expect(hospital.calls('updatereport').at(-1)!.body).toEqual({
    docId,
    docType: 'PRE',
    header: { txnType: 'PERSON', ...header },
    practAccess: 'Y',
  });

  const remove = async (answer: string) => {
    await page.getByRole('button', { name: 'Remove: Blood tests' }).click();
    await expect(page.locator('ion-alert')).toContainText(bloodTests);
    await expect(page.locator('ion-alert').getByRole('button')).toHaveText(['Yes', 'No']);
    await page.locator('ion-alert').getByRole('button', { name: answer }).click();
    await expect(page.locator('ion-alert')).toHaveCount(0);
  };
  await remove('No');
  hospital.reply('removereport', { status: 'FAILURE', message: 'Your doctor still needs this.' });
  await remove('Yes');
  await expect(page.getByText('Your doctor still needs this.')).toBeVisible();
  await expect(documents(page)).toHaveCount(2);
  hospital.restore('removereport');
  await remove('Yes');
  await expect(page.getByText('The document is deleted')).toBeVisible();
  await expect(documents(page)).toHaveText([plan]);
  expect(hospital.calls('removereport')).toHaveLength(2);
});

/** What is tapped on the home page to get to the clinical notes. */
const WAYS_TO_NOTES = {
  1: ['My Reports'],
  2: ['My account', 'My Clinical notes'],
  3: ['My Reports'],
  4: ['Health records', 'Reports'],
  5: ['Health records', 'Reports'],
  6: ['Health records', 'Reports'],
};
for (const [home_version, way] of Object.entries(WAYS_TO_NOTES))
  test(`home layout ${home_version} leads to the clinical notes, which stay as their doctor left them`, async ({
    hospital,
    openApp,
    page,
  }) => {
    hospital.state.documents.find(({ source }) => source === 'PAT')!.header.category = 'CLN';
    await openApp({ signedInAs: 'Amal Karim', settings: { home_version } });
    for (const name of way) await page.getByRole('button', { name }).last().click();
    await segment(page, 'Added by me').click();
    await expect(documents(page).filter({ hasText: 'Knee MRI' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Knee MRI' })).toHaveCount(3);

    await page.getByRole('radio', { name: 'Sami' }).click();
    await segment(page, 'Documents').click();
    await expect(documents(page)).toHaveText(['Asthma plan for the school']);
    await expect(page.getByRole('button', { name: 'Asthma' })).toHaveCount(1);
  });

test.describe('on Android', () => {
  test.skip(({ system }) => system !== 'android', 'Only Android offers files.');

  test('a file can be chosen instead of photos, and another one instead of it', async ({ hospital, openApp, page }) => {
    const choose = async (button: string, name: string, buffer: Buffer) => {
      const choosing = page.waitForEvent('filechooser');
      await page.getByRole('button', { name: button }).click();
      await (await choosing).setFiles({ name, mimeType: '', buffer });
    };
    await openReports(openApp, page);
    await segment(page, 'Added by me').click();
    await page.getByRole('button', { name: 'Add a document' }).click();
    await choose('A file', 'my cat.png', await page.screenshot());
    await page.getByRole('button', { name: 'Remove 1' }).click();
    await choose('Upload a File', 'from the bank.pdf', Buffer.from('%PDF-1.4'));
    await page.getByRole('button', { name: 'Remove: from the bank.pdf' }).click();
    const buffer = await page.pdf();
    await choose('Upload a File', 'from the clinic.pdf', buffer);
    await expect(page.getByText('from the clinic.pdf')).toBeVisible();
    await page.getByLabel('Date of the document').fill('2026-03-08');
    await page.getByRole('checkbox').click();
    await page.getByRole('textbox', { name: 'Note' }).fill('Letter');
    await page.getByRole('button', { name: 'Save document' }).click();
    await expect(documents(page).first()).toHaveText('Letter');
    const { upload, reportDate, practAccess } = hospital.calls('persons/document')[0].body as Record<string, unknown>;
    expect([reportDate, practAccess]).toEqual(['2026-03-08', 'Y']);
    expect(Buffer.from(await (upload as File).arrayBuffer()).equals(buffer)).toBe(true);
  });

  test('a chosen picture becomes a page that opens; what is neither, or too large, is refused', async ({
    openApp,
    page,
  }) => {
    const choose = async (name: string, buffer: Buffer) => {
      const choosing = page.waitForEvent('filechooser');
      await page.getByRole('button', { name: 'A file' }).click();
      // Android often names no type.
      await (await choosing).setFiles({ name, mimeType: '', buffer });
    };
    await openReports(openApp, page);
    await segment(page, 'Added by me').click();
    await page.getByRole('button', { name: 'Add a document' }).click();
    await choose('letter.docx', Buffer.from('PK'));
    await expect(page.getByText('Please choose a PDF or a picture.')).toBeVisible();
    await choose('scan.pdf', Buffer.alloc(27_000_000, '%PDF-'));
    await expect(page.getByText('This file is larger than 25 MB.')).toBeVisible();
    await choose('result', await page.screenshot());
    await expect(page.locator('picture-strip img')).toHaveCount(1);
    await page.getByRole('textbox', { name: 'Note' }).fill('Iron');
    await page.getByRole('button', { name: 'Save document' }).click();
    await page.getByRole('button', { name: /^Iron/ }).click();
    await expect(page.locator('.pdfViewer .page canvas')).toBeVisible();
  });
});
