import type { Page } from '@playwright/test';
import { choose, fillRegistration } from './support/fill-registration.ts';
import { payByCard } from './support/pay-by-card.ts';
import { expect, test, type OpenApp } from './support/test.ts';

async function openLinkedRecords(openApp: OpenApp, page: Page, signedInAs: string) {
  await openApp({ signedInAs });
  await expect(page.getByText(`Welcome, ${signedInAs}`)).toBeVisible();
  await page.getByRole('button', { name: 'Health records' }).click();
  await page.getByRole('button', { name: 'Link records' }).click();
  await expect(page.getByRole('heading', { name: 'Linked records' })).toBeVisible();
}

const names = (page: Page) => page.locator('page-update-link section b');

test('records under the own number are linked, and a refusal loses nothing', async ({ hospital, openApp, page }) => {
  await openLinkedRecords(openApp, page, 'Daniel Brooks');
  await page.getByRole('button', { name: 'Under my mobile number' }).click();
  await expect(page.getByText('Thomas Brooks')).toBeVisible();
  await expect(page.locator('page-patients-manage section')).toHaveCount(1);
  const [search] = hospital.calls('getHisPatients');
  const number = { mobile: '7400123456', countryCode: '44' };
  expect(search.body).toEqual({ idType: 'M', idValue: '447400123456', ...number, pin: '2345' });

  const save = page.getByRole('button', { name: 'Save' });
  await save.click();
  await expect(page.getByText('choose a relationship for at least one')).toBeVisible();
  await choose(page, 'Relationship', 'Child');
  await save.click();
  await expect(page.getByText('accept the terms')).toBeVisible();
  expect(hospital.calls('link')).toEqual([]);

  hospital.reply('link', { status: 'FAILURE', message: 'This record is locked.' });
  await page.getByRole('checkbox').click();
  await save.click();
  await expect(page.getByText('This record is locked.')).toBeVisible();
  await expect(page.getByRole('checkbox')).toBeChecked();
  hospital.restore('link');
  await save.click();

  await expect(names(page)).toHaveText(['Daniel Brooks', 'Mrs. Grace Brooks', 'Ella Brooks', 'Thomas Brooks']);
  expect(hospital.calls('link').at(-1)!.body).toEqual({
    entityId: 'MERIDANE',
    personId: 'PER2',
    profilesToLink: [
      {
        uhid: 'U8',
        facilityId: 'F1',
        patientName: 'Thomas Brooks',
        dob: '1989-12-15',
        gender: 'M',
        relationshipType: 'CHILD',
        mobile: '7400123456',
        imageUrl: '',
      },
    ],
  });
});

test('a relative’s number is proved by the code sent to it', async ({ hospital, openApp, page }) => {
  await openLinkedRecords(openApp, page, 'Amal Karim');
  await page.getByRole('button', { name: 'Under another mobile number' }).click();
  await page.getByLabel('Mobile number').fill('0507654321');
  await page.getByRole('button', { name: 'Send code' }).click();
  const code = page.getByLabel('6-digit code');
  const proceed = page.getByRole('button', { name: 'Continue' });
  await code.fill('00000');
  await proceed.click();
  await code.fill('000000');
  await proceed.click();
  await expect(page.getByText('ask for a new code')).toBeVisible();
  expect(hospital.calls('getHisPatients')).toHaveLength(1);

  await code.fill(hospital.state.codes.read('971', '507654321')!);
  await proceed.click();
  await choose(page, 'Relationship', 'Parent');
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(names(page)).toHaveText(['Amal Karim', 'Mr. Sami Karim', 'Mrs. Salma Karim']);
});

test('a record is removed only after a yes that the hospital accepts', async ({ hospital, openApp, page }) => {
  await openLinkedRecords(openApp, page, 'Amal Karim');
  const remove = async (answer: string) => {
    await page.locator('section', { hasText: 'Amal' }).getByRole('button', { name: 'Remove' }).dblclick();
    const question = page.getByRole('alertdialog', { name: 'Remove record?' });
    await expect(question).toContainText('Amal Karim');
    await question.getByRole('button', { name: answer }).click();
    await expect(question).toHaveCount(0);
  };
  await remove('No');
  hospital.reply('remove', { status: 'FAILURE', message: 'Please ask at the desk.' });
  await remove('Yes');
  await expect(page.getByText('Please ask at the desk.')).toBeVisible();
  await expect(names(page)).toHaveText(['Amal Karim', 'Mr. Sami Karim']);

  hospital.restore('remove');
  await remove('Yes');
  await expect(names(page)).toHaveText(['Mr. Sami Karim']);
  expect(hospital.calls('remove').map(({ body }) => body)).toEqual(
    Array(2).fill({ personId: 'PER1', linkedPersonId: 'LP1' }),
  );
});

test('a picture is made small, sent and shown', async ({ hospital, openApp, page }) => {
  await openLinkedRecords(openApp, page, 'Amal Karim');
  const sami = page.locator('section', { hasText: 'Sami' });
  const sendPicture = async () => {
    await sami.getByRole('button', { name: 'Choose a picture' }).click();
    const choosing = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Choose from my photos' }).click();
    await (await choosing).setFiles({ name: 'sami.png', mimeType: 'image/png', buffer: await page.screenshot() });
  };
  hospital.reply('photo', { status: 'SUCCESS', data: {} });
  await sendPicture();
  await expect(page.getByText('That didn’t work')).toBeVisible();
  hospital.restore('photo');
  await sendPicture();

  await expect(sami.locator('img')).toHaveJSProperty('naturalHeight', 100);
  const { headers, body } = hospital.calls('photo').at(-1)!;
  expect(headers).toMatchObject({ 'divur-token': expect.any(String), authorization: expect.stringMatching('Bearer ') });
  const { upload, ...texts } = body as { upload: File };
  expect(texts).toEqual({ filename: 'random.png', personId: 'LP2' });
  expect([upload.name, upload.type]).toEqual(['random.png', 'image/png']);
});

test('a picture from a phone’s gallery goes out as what its name says', async ({ hospital, openApp, page }) => {
  const photo = `data:image/jpeg;base64,${(await page.screenshot({ type: 'jpeg' })).toString('base64')}`;
  const plugins = { Camera: { chooseFromGallery: () => ({ results: [{ webPath: photo }] }) } };
  await openLinkedRecords((start) => openApp({ ...start, plugins }), page, 'Amal Karim');
  await page.getByRole('button', { name: 'Choose a picture' }).first().click();
  await page.getByRole('button', { name: 'Choose from my photos' }).click();
  await expect.poll(() => hospital.calls('photo')).toHaveLength(1);
  const { upload } = hospital.calls('photo')[0].body as { upload: File };
  expect([upload.name, upload.type]).toEqual(['random.png', 'image/png']);
});

const newPatient = {
  personId: 'PER1',
  personName: 'Amal Karim',
  locale: 'en',
  facilityId: 'F1',
  sourceFacilityId: expect.any(String),
  prefix: 'MR',
  firstName: 'Yusuf',
  secondName: null,
  thirdName: null,
  familyName: 'Karim',
  gender: 'M',
  email: 'amal@example.test',
  mobile: '501234567',
  dob: '2026-03-08',
  nationality: 'AE',
  relationshipType: 'CHILD',
};

test('a new patient is registered, up to the limit', async ({ hospital, openApp, page }) => {
  hospital.state.content.configuration.identityRules.registration!.max = '1';
  await openLinkedRecords(openApp, page, 'Amal Karim');
  await page.getByRole('button', { name: 'Register a new patient' }).click();
  const register = page.getByRole('button', { name: 'Register', exact: true });
  await register.click();
  const missing = page.getByRole('alert');
  await expect(missing).toContainText('* Hospital* Name* Date of birth* Relationship');
  await page.getByLabel('First name').fill('Yusuf');
  await page.getByLabel('Family name').fill('Karim');
  await expect(missing).not.toContainText('Name');

  await fillRegistration(page);
  await expect(missing).toHaveCount(0);
  // Since she has chosen a new PIN on another phone, nothing tells this one what her account has.
  hospital.state.accounts[0].pin = '4321';
  hospital.reply('registerNewPatient', { status: 'FAILURE', message: 'We know this person already.' });
  await register.click();
  await expect(page.getByText('We know this person already.')).toBeVisible();
  await expect(page.getByLabel('Date of birth')).toHaveValue('2026-03-08');
  hospital.restore('registerNewPatient');
  await register.click();
  await expect(names(page)).toHaveText(['Amal Karim', 'Mr. Sami Karim', 'Yusuf Karim']);
  expect(hospital.calls('registerNewPatient').at(-1)!.body).toEqual(newPatient);

  await page.getByRole('button', { name: 'Register a new patient' }).click();
  await expect(page.getByText('You have registered as many patients as this app allows.')).toBeVisible();
  await expect(register).toHaveCount(0);
});

test('where it costs a fee, the payment alone registers the patient', async ({ hospital, openApp, page }) => {
  hospital.state.content.configuration.identityRules.newRegistration = { chargeApplicable: 'true', charges: '100' };
  await openLinkedRecords(openApp, page, 'Amal Karim');
  await page.getByRole('button', { name: 'Register a new patient' }).click();
  await fillRegistration(page);
  const pay = page.getByRole('button', { name: 'Pay ₹ 100' });
  await pay.click();
  await expect(pay).toBeDisabled();
  await payByCard(page, 'refused');
  await expect(page.getByRole('heading', { name: 'Payment not completed' })).toBeVisible();
  await page.locator('page-retry-modal').getByRole('button', { name: 'Dismiss' }).click();
  await expect(page.getByLabel('First name')).toHaveValue('Yusuf');

  await pay.click();
  await payByCard(page, 'accepted');
  await expect(names(page)).toHaveText(['Amal Karim', 'Mr. Sami Karim', 'Yusuf Karim']);
  expect(hospital.calls('registerNewPatient')).toEqual([]);
  const payments = hospital.calls('startTransaction');
  expect(payments).toHaveLength(2);
  expect(payments[1].body).toEqual({
    personId: 'PER1',
    linkedPersonId: null,
    patientId: null,
    amount: '100',
    currency: 'INR',
    episodeType: 'R',
    encounterId: '0',
    requestType: 'PATREGN',
    request: newPatient,
  });
});

test('a registration that couldn’t be sent waits for its writer, one that they saw refused doesn’t', async ({
  hospital,
  openApp,
  page,
}) => {
  await openLinkedRecords(openApp, page, 'Amal Karim');
  const openForm = () => page.getByRole('button', { name: 'Register a new patient' }).click();
  const firstName = page.getByLabel('First name');
  const send = async (end: string) => {
    await page.getByRole('button', { name: 'Register', exact: true }).click();
    await expect(page.getByText(end)).toBeVisible();
  };
  const leaveAndComeBack = async () => {
    await page.locator('page-register').getByRole('button', { name: 'Dismiss' }).click();
    await expect(firstName).toHaveCount(0);
    await openForm();
  };
  const refuse = () => hospital.reply('registerNewPatient', { status: 'FAILURE', message: 'We know this person.' });
  await openForm();
  await fillRegistration(page);
  hospital.fail('registerNewPatient', 401, { message: 'This account is locked.' });
  await send('This account is locked.');
  await leaveAndComeBack();
  await expect(firstName).toHaveValue('Yusuf');

  refuse();
  await send('We know this person.');
  hospital.disconnect('registerNewPatient');
  await send('No answer has come');
  await leaveAndComeBack();
  await expect(firstName).toHaveValue('Yusuf');

  refuse();
  await send('We know this person.');
  await leaveAndComeBack();
  await expect(firstName).toHaveValue('');
  await expect(page.getByLabel('Date of birth')).toHaveValue('');
});
