import type { Page } from '@playwright/test';
import { drawn } from './support/drawn.ts';
import { enterNumber, enterPin } from './support/sign-in.ts';
import { expect, test } from './support/test.ts';

async function openAccount(page: Page) {
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'My account' })).toBeVisible();
}

const row = (page: Page, name: string) => page.locator('page-my-account').getByRole('button', { name });
const save = (page: Page) => page.getByRole('button', { name: 'Save', exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test('a new name and e-mail address show at once, and at the next start', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openAccount(page);
  await expect(row(page, 'Change name')).toContainText('Amal Karim,amal@example.test');
  await row(page, 'Change name').click();
  const [name, email] = [page.getByLabel('Name'), page.getByLabel('E-mail')];
  await expect(name).toHaveValue('Amal Karim');
  await email.fill('');
  await save(page).click();
  await expect(page.getByRole('alert')).toContainText('E-mail');
  await email.fill('amal.haddad');
  await expect(page.getByRole('alert')).toHaveCount(0);
  expect(hospital.calls('updateProfile')).toEqual([]);

  await name.fill('Amal Haddad');
  await save(page).click();
  await expect(page.getByText('This e-mail address is not complete.')).toBeVisible();
  await expect(email).toHaveValue('amal.haddad');
  await email.fill('amal@haddad.test');
  await save(page).dblclick();
  await expect(row(page, 'Change name')).toContainText('Amal Haddad,amal@haddad.test');
  expect(hospital.calls('updateProfile').map(({ body }) => body)).toEqual([
    { personId: 'PER1', email: 'amal.haddad', personName: 'Amal Haddad' },
    { personId: 'PER1', email: 'amal@haddad.test', personName: 'Amal Haddad' },
  ]);
  // As the page opened, and after the refusal
  expect(hospital.calls('getProfile')).toHaveLength(2);

  await page.reload();
  await expect(heading(page, 'Welcome, Amal Haddad')).toBeVisible();
});

test('the account moves to a number of another country that a code has proved', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openAccount(page);
  await row(page, 'Change mobile number').click();
  const number = page.getByLabel('Mobile number');
  const verify = page.getByRole('button', { name: 'Verify number' });
  const notice = page.getByText('already has an account.');
  await number.fill('٠٥٥١١١٢٢٣٣');
  await verify.click();
  await expect(notice).toContainText('+971-551112233');
  await expect(save(page)).toHaveCount(0);

  await page.getByRole('button', { name: 'Choose a country' }).click();
  await page.getByRole('searchbox').fill('Kingdom');
  await page.getByRole('button', { name: '+44 United Kingdom' }).click();
  await number.fill('07400654321');
  await verify.dblclick();
  await expect(notice).toHaveCount(0);
  const code = page.getByLabel('6-digit code');
  for (const [typed, answer] of [
    ['12345', 'Enter the 6-digit code'],
    ['000000', 'Please accept the terms'],
    ['000000', 'This code is not right or has been used.'],
  ]) {
    await code.fill(typed);
    if (answer.startsWith('This')) await page.getByRole('checkbox').click();
    await save(page).click();
    await expect(page.locator('ion-toast').getByText(answer)).toBeVisible();
  }
  await page.getByRole('button', { name: 'Send a new code' }).click();
  await expect(page.getByText('We sent a new code to 7400654321')).toBeVisible();
  await code.fill(hospital.state.codes.read('44', '7400654321')!);
  await save(page).click();
  await expect(row(page, 'Change mobile number')).toContainText('7400654321');
  expect(hospital.calls('precheck')).toHaveLength(2);
  expect(hospital.calls('changeloginid')).toHaveLength(2);

  await page.reload();
  await expect(heading(page, 'Welcome, Amal Karim')).toBeVisible();
  await expect.poll(() => hospital.calls('signin')).toHaveLength(2);
  expect(hospital.calls('signin')[1].body).toMatchObject({ countryCode: '44', mobile: '7400654321' });
});

test('a new PIN replaces the old one and its token, also for a number of another country', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  const [, daniel] = hospital.state.accounts;
  const { token: oldToken } = daniel;
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openAccount(page);
  await expect(row(page, 'Change mobile number')).toContainText('7400123456');
  await row(page, 'Change PIN').click();
  const [current, first, second] = ['Current PIN', 'New PIN', 'Repeat the PIN'].map((name) => page.getByLabel(name));
  const enter = async (...pins: string[]) => {
    for (const [index, field] of [current, first, second].entries()) await field.fill(pins[index]);
    await save(page).click();
  };
  const different = page.getByText('The two PINs are not the same.');
  await enter('', '', '');
  await expect(page.getByRole('alert')).toHaveText(/Current PIN.*New PIN/);
  await enter('2345', '8091', '8092');
  await expect(different).toBeVisible();
  await second.fill('8091');
  await expect(different).toBeHidden();
  expect(hospital.calls('changepin')).toEqual([]);

  for (const [oldPin, newPin, answer] of [
    ['1111', '8091', 'Your current PIN is not right.'],
    ['2345', '2345', 'Please choose a PIN that you have not used before.'],
    ['2345', '809', 'A PIN needs at least 4 digits.'],
  ]) {
    await enter(oldPin, newPin, newPin);
    await expect(page.getByText(answer)).toBeVisible();
    await expect(first).toHaveValue(newPin);
  }
  expect(hospital.calls('signin'), 'tries that may count as mistakes').toHaveLength(1);
  await second.fill('8091');
  await first.fill('٨٠٩١');
  await save(page).dblclick();
  await expect(row(page, 'Change PIN')).toBeVisible();
  expect(hospital.calls('changepin')).toHaveLength(4);
  expect(daniel.token).not.toBe(oldToken);

  await pressBack();
  await page.getByRole('button', { name: 'Appointments' }).click();
  await expect(page.getByText('Grace Brooks').first()).toBeVisible();
  expect(hospital.calls('getupcoming').at(-1)!.headers.authorization).toBe(`Bearer ${daniel.token}`);
  await page.reload();
  await expect(heading(page, 'Welcome, Daniel Brooks')).toBeVisible();
});

test('a new number and a new PIN hold though their answers get lost', async ({ hospital, openApp, page }) => {
  for (const operation of ['changeloginid', 'changepin']) hospital.spoil(operation);
  await openApp({ signedInAs: 'Amal Karim' });
  await openAccount(page);
  await row(page, 'Change mobile number').click();
  await page.getByLabel('Mobile number').fill('0551112244');
  await page.getByRole('button', { name: 'Verify number' }).click();
  await page.getByRole('checkbox').click();
  await page.getByLabel('6-digit code').fill(hospital.state.codes.read('971', '551112244')!);
  await save(page).click();
  await expect(row(page, 'Change mobile number')).toContainText('551112244');

  await row(page, 'Change PIN').click();
  await page.getByLabel('Current PIN').fill('1234');
  await page.getByLabel('New PIN').fill('8091');
  await page.getByLabel('Repeat the PIN').fill('8091');
  await save(page).click();
  await expect(row(page, 'Change PIN')).toBeVisible();
  await page.reload();
  await expect(heading(page, 'Welcome, Amal Karim')).toBeVisible();
  const lastSignIn = () => hospital.calls('signin').at(-1)!.body;
  await expect.poll(lastSignIn).toMatchObject({ mobile: '551112244', pin: '8091' });
});

test('a change that is accepted after the page was left closes nothing and holds all the same', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openAccount(page);
  await expect(row(page, 'Change name')).toContainText('amal@example.test');
  await row(page, 'Change name').click();
  await page.getByLabel('Name').fill('Amal Haddad');
  const release = hospital.hold('updateProfile');
  await save(page).click();
  await expect.poll(() => hospital.calls('updateProfile')).toHaveLength(1);
  await pressBack();
  await row(page, 'Change PIN').click();
  await page.getByLabel('Current PIN').fill('12');
  release();
  await expect(page.getByText('Your changes are saved.')).toBeVisible();
  await expect(page.getByLabel('Current PIN')).toHaveValue('12');
  await pressBack();
  await expect(row(page, 'Change name')).toContainText('Amal Haddad');
});

test('a PIN that is changed after somebody else has signed in is none of theirs', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openAccount(page);
  await row(page, 'Change PIN').click();
  await page.getByLabel('Current PIN').fill('1234');
  await page.getByLabel('New PIN').fill('8091');
  await page.getByLabel('Repeat the PIN').fill('8091');
  const release = hospital.hold('changepin');
  await save(page).click();
  await expect.poll(() => hospital.calls('changepin')).toHaveLength(1);
  await pressBack();
  await row(page, 'Sign out').click();
  await expect(heading(page, 'Welcome, Guest')).toBeVisible();

  // The same phone, another member of the family.
  Object.assign(hospital.state.accounts[1], { countryCode: '971', mobile: '502345678' });
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await enterNumber(page, '0502345678');
  await enterPin(page, '2345');
  await expect(row(page, 'Change name')).toContainText('Daniel Brooks');
  const answered = page.waitForResponse('**/changepin');
  release();
  await drawn(page, answered);

  await row(page, 'Change name').click();
  await save(page).click();
  await expect(heading(page, 'My account')).toBeVisible();
  await page.reload();
  await expect(heading(page, 'Welcome, Daniel Brooks')).toBeVisible();
});

test('an account that can’t be read says so and can be read again', async ({ hospital, openApp, page }) => {
  hospital.reply('getProfile', { status: 'FAILURE', message: 'Accounts are back in an hour.' });
  await openApp({ signedInAs: 'Amal Karim' });
  await openAccount(page);
  await expect(page.getByText('Accounts are back in an hour.')).toBeVisible();
  hospital.restore('getProfile');
  const release = hospital.hold('getProfile');
  await page.getByRole('button', { name: 'Try again' }).click();
  await row(page, 'Change name').click();
  const name = page.getByLabel('Name');
  await expect(name).toHaveValue('');
  await page.getByLabel('E-mail').fill('a');
  release();
  await expect(name).toHaveValue('Amal Karim');
  await expect(page.getByLabel('E-mail')).toHaveValue('a');
});
