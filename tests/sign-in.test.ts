import type { Page } from '@playwright/test';
import type { Hospital } from '../hospital/server.ts';
import { openPage, pushPage } from './support/pages.ts';
import { readStorages } from './support/read-storages.ts';
import { chooseCountry, enterNumber, enterPin, signIn } from './support/sign-in.ts';
import { expect, test, type OpenApp } from './support/test.ts';

const AMAL = { mobile: '0501234567', pin: '1234' };
const DANIEL = { mobile: '7400123456', pin: '2345' };
const NOOR = { mobile: '0551112233', pin: '3456' };

/** All but the code. */
async function fillSignUp(page: Page) {
  await page.getByLabel('First name').fill('Huda');
  await page.getByLabel('Family name').fill('Saleh');
  await page.getByLabel('E-mail').fill('huda@example.test');
  await page.getByLabel('New PIN').fill('8091');
  await page.getByLabel('Repeat the PIN').fill('8091');
}

const askForSignIn = (page: Page) => page.getByRole('button', { name: 'Health records' }).click();

/** A guest starts the app, wants to sign in and types this number. */
async function giveNumber(openApp: OpenApp, page: Page, mobile: string) {
  await openApp({ language: 'en' });
  await askForSignIn(page);
  await enterNumber(page, mobile);
}

async function signOut(page: Page) {
  await page.getByRole('button', { name: 'Health records' }).click();
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await welcome(page, 'Guest');
}

const welcome = (page: Page, name: string) =>
  expect(page.getByRole('heading', { name: `Welcome, ${name}` })).toBeVisible();

test('a number counts in the country whose flag shows', async ({ hospital, openApp, page }) => {
  await giveNumber(openApp, page, `+44 ${DANIEL.mobile}`);
  await expect(page.getByText('Please enter a valid mobile number.')).toBeVisible();
  expect(hospital.calls('precheck')).toEqual([]);

  await chooseCountry(page, 'KINGDOM', '+44 United Kingdom');
  await page.getByRole('button', { name: 'Continue' }).click();
  await enterPin(page, DANIEL.pin);
  await welcome(page, 'Daniel Brooks');
  expect(hospital.calls('precheck')[0].body).toEqual({ mobile: '7400123456', countryCode: '44', localeCode: 'en' });
});

test('the digits of an Arabic keypad are digits', async ({ hospital, openApp, page }) => {
  await giveNumber(openApp, page, '٠٥٠١٢٣٤٥٦٧');
  await enterPin(page, '۱۲۳۴');
  await welcome(page, 'Amal Karim');
  expect(hospital.calls('signin')[0].body).toMatchObject({ mobile: '501234567', pin: '1234' });
});

test('a new phone is proved once with the code that was sent last', async ({ hospital, openApp, page }) => {
  const sentCode = () => hospital.state.codes.read('971', '551112233')!;
  await giveNumber(openApp, page, NOOR.mobile);
  await enterPin(page, NOOR.pin);

  const code = page.getByLabel('6-digit code');
  const authorize = page.getByRole('button', { name: 'Authorize & Sign-in' });
  await code.fill('12345');
  await authorize.click();
  await expect(page.getByText('Enter valid OTP')).toBeVisible();
  expect(hospital.calls('signin')).toHaveLength(1);

  const oldCode = sentCode();
  await page.getByRole('button', { name: 'Resend OTP' }).click();
  await expect(page.getByText('OTP has been successfuly sent to 971-551112233')).toBeVisible();
  await code.fill(oldCode);
  await authorize.click();
  await expect(page.getByText('This code is not right or has been used.')).toBeVisible();
  await expect(code).toHaveValue(oldCode);

  await code.fill(sentCode());
  await authorize.click();
  await welcome(page, 'Noor Rahman');
  await page.reload();
  await welcome(page, 'Noor Rahman');
});

test('whoever has forgotten the PIN chooses another', async ({ hospital, openApp, page }) => {
  await giveNumber(openApp, page, AMAL.mobile);
  await page.getByRole('button', { name: 'Choose a new one' }).click();
  await expect(page.getByText('We sent a code to 501234567')).toBeVisible();

  const save = page.getByRole('button', { name: 'Save new PIN' });
  await page.getByLabel('New PIN').fill('9876');
  await page.getByLabel('Repeat the PIN').fill('9875');
  await page.getByLabel('6-digit code').fill('000000');
  await save.click();
  await expect(page.getByText('The two PINs are not the same.')).toBeVisible();
  expect(hospital.calls('resetpin')).toEqual([]);

  await page.getByLabel('Repeat the PIN').fill('9876');
  await save.click();
  await expect(page.getByText('This code is not right or has been used.')).toBeVisible();

  await page.getByLabel('6-digit code').fill(hospital.state.codes.read('971', '501234567')!);
  await save.dblclick();
  await welcome(page, 'Guest');
  await expect(page.getByText('Your new PIN is saved. Please sign in with it.')).toBeVisible();
  expect(hospital.calls('resetpin')).toHaveLength(2);

  await askForSignIn(page);
  await enterNumber(page, AMAL.mobile);
  await enterPin(page, '9876');
  await welcome(page, 'Amal Karim');
});

test('a failed sending of the code is not told as a success', async ({ hospital, openApp, page }) => {
  hospital.reply('sendotp', { status: 'FAILURE', message: 'No more codes today.' });
  await giveNumber(openApp, page, AMAL.mobile);
  await page.getByRole('button', { name: 'Choose a new one' }).click();
  await expect(page.getByText('No more codes today.')).toBeVisible();
  await expect(page.getByText('We sent a code to')).toBeHidden();
});

test('a new number gets an account and goes on to its hospital records', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await giveNumber(openApp, page, '050 999 8877');

  const signUp = page.getByRole('button', { name: 'Create account' });
  await signUp.click();
  await expect(page.getByRole('alert').filter({ hasText: 'Please fill in:' })).toContainText('6-digit code');
  await fillSignUp(page);
  await page.getByLabel('6-digit code').fill('000000');
  await signUp.click();
  await expect(page.getByText('Please accept the terms and conditions first.')).toBeVisible();
  await page.getByRole('checkbox').click();
  await signUp.click();
  await expect(page.getByText('This code is not right or has been used.')).toBeVisible();
  await expect(page.getByLabel('First name')).toHaveValue('Huda');

  await page.getByLabel('6-digit code').fill(hospital.state.codes.read('971', '509998877')!);
  await signUp.click();
  await expect(page.getByText('Signin Successful')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Linked records' })).toBeVisible();
  await pressBack();
  await welcome(page, 'Huda Saleh');
});

test('whoever goes back as soon as the account is there gets home all the same', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await giveNumber(openApp, page, '0509998877');
  await fillSignUp(page);
  const notice = page.getByText('The two PINs are not the same.');
  await page.getByLabel('Repeat the PIN').fill('809');
  await page.getByRole('button', { name: 'Create account' }).click();
  await expect(notice).toBeVisible();
  await page.getByLabel('Repeat the PIN').fill('8091');
  await expect(notice).toBeHidden();

  await page.getByLabel('6-digit code').fill(hospital.state.codes.read('971', '509998877')!);
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'Create account' }).click();
  await expect(page.getByText('Signin Successful')).toBeVisible();
  await pressBack();
  await expect(page.getByRole('heading', { name: 'Linked records' })).toBeVisible();
  await pressBack();
  await welcome(page, 'Huda Saleh');
});

test('the page that asked for the sign-in opens by itself, with the home page beneath', async ({
  openApp,
  page,
  pressBack,
}) => {
  await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
  await openApp({ language: 'en' });
  await page.getByRole('button', { name: 'Book an appointment' }).click();
  await page.getByRole('button', { name: 'Central Hospital' }).click();
  await page.getByRole('button', { name: 'Cardiology' }).click();
  await page.getByRole('button', { name: 'Dr. Anna Berg' }).click();
  await page.getByRole('button', { name: '9:30 AM' }).click();
  await enterNumber(page, AMAL.mobile);
  await enterPin(page, AMAL.pin);
  await expect(page.getByText('Mon, 8 Mar 2027 9:30 AM')).toBeVisible();
  await pressBack();
  await welcome(page, 'Amal Karim');
});

/** The app is still signing in who was signed in at the last start, as they want to pay for an offer. */
async function payBeforeSignInEnds(hospital: Hospital, openApp: OpenApp, page: Page) {
  const release = hospital.hold('signin');
  const opened = openApp({ signedInAs: 'Amal Karim' });
  await page.getByRole('button', { name: 'Check-up packages' }).click();
  await page.locator('page-services').getByRole('button', { name: 'Check-up packages' }).click();
  await page.getByRole('button', { name: 'Pay now' }).first().click();
  await expect(page.getByText('loading...')).toBeVisible();
  return () => {
    release();
    return opened;
  };
}

test('what was tapped before the sign-in of the last start has ended goes on with it', async ({
  hospital,
  openApp,
  page,
}) => {
  const signInEnds = await payBeforeSignInEnds(hospital, openApp, page);
  await signInEnds();
  await expect(page.locator('page-pack').getByRole('radio', { name: 'Amal Karim' })).toBeChecked();
});

test('whoever doesn’t wait for the sign-in of the last start isn’t called back by it', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  const signInEnds = await payBeforeSignInEnds(hospital, openApp, page);
  await pressBack();
  await expect(page.getByText('loading...')).toBeHidden();
  await signInEnds();
  await page.locator('page-services').getByRole('button', { name: 'Vaccinations' }).click();
  await expect(page.locator('page-package')).toBeVisible();
  await expect(page.locator('page-pack')).toHaveCount(0);
});

test('neither PIN nor token can be read on the phone', async ({ hospital, openApp, page, phone }) => {
  const printed: string[] = [];
  page.on('console', (message) => printed.push(message.text()));
  const [{ token }] = hospital.state.accounts;
  const pin = (hospital.state.accounts[0].pin = '80915274');
  await giveNumber(openApp, page, AMAL.mobile);
  await enterPin(page, pin);
  await welcome(page, 'Amal Karim');
  await page.reload();
  await welcome(page, 'Amal Karim');

  const readable = [
    ...phone.texts,
    await readStorages(page),
    ...printed,
    ...hospital.calls().map(({ path }) => path),
  ].join();
  expect(readable).toContain('contentHeaders');
  expect(readable).not.toContain(pin);
  expect(readable).not.toContain(token);
});

const DEFAULT_NOTICE = 'That didn’t work.';
for (const { name, answer, notice } of [
  { name: 'a wrong PIN', answer: undefined, notice: 'The PIN is not right.' },
  {
    name: 'an error',
    answer: Response.json({ message: 'Closed tonight.' }, { status: 503 }),
    notice: 'Closed tonight.',
  },
  { name: 'success without a result', answer: { status: 'SUCCESS' }, notice: DEFAULT_NOTICE },
  {
    name: 'success that lets nobody in',
    answer: {
      status: 'SUCCESS',
      message: 'Locked.',
      data: { credentials: { success: false, token: 't' }, personId: 'P' },
    },
    notice: 'Locked.',
  },
  { name: 'no connection', answer: 'disconnect', notice: DEFAULT_NOTICE },
])
  test(`${name} signs nobody in and keeps the PIN that was typed`, async ({ hospital, openApp, page, pressBack }) => {
    if (answer === 'disconnect') hospital.disconnect('signin');
    else if (answer) hospital.reply('signin', answer);
    await giveNumber(openApp, page, AMAL.mobile);
    await enterPin(page, '0000');
    await expect(page.getByText(notice)).toBeVisible();
    await expect(page.getByLabel('PIN', { exact: true })).toHaveValue('0000');
    await pressBack();
    await expect(page.getByLabel('Mobile number')).toHaveValue(AMAL.mobile);
    await page.reload();
    await welcome(page, 'Guest');
    expect(hospital.calls('signin').every(({ body }) => (body as { pin: string }).pin === '0000')).toBe(true);
  });

test('an answer that comes after the user has left signs nobody in', async ({ hospital, openApp, page, pressBack }) => {
  await giveNumber(openApp, page, AMAL.mobile);
  const release = hospital.hold('signin');
  await page.getByLabel('PIN', { exact: true }).fill(AMAL.pin);
  await page.getByRole('button', { name: 'Sign in', exact: true }).dblclick();
  await expect.poll(() => hospital.calls('signin')).toHaveLength(1);
  await pressBack();
  await expect(page.getByLabel('Mobile number')).toBeVisible();
  release();
  await expect(page.getByText('loading...')).toBeHidden();

  await chooseCountry(page, 'united k', '+44 United Kingdom');
  await enterNumber(page, DANIEL.mobile);
  await enterPin(page, DANIEL.pin);
  await welcome(page, 'Daniel Brooks');
  expect(hospital.calls('signin')).toHaveLength(2);
});

test('a sign-in by hand holds against a slower one from the last start', async ({ hospital, openApp, page }) => {
  const release = hospital.hold('signin');
  const opened = openApp({ signedInAs: 'Daniel Brooks' });
  await expect.poll(() => hospital.calls('signin')).toHaveLength(1);
  hospital.restore('signin');
  await signOut(page);
  await askForSignIn(page);
  await enterNumber(page, AMAL.mobile);
  await enterPin(page, AMAL.pin);
  await welcome(page, 'Amal Karim');
  release();
  await opened;
  await page.getByRole('button', { name: 'Health records' }).click();
  await welcome(page, 'Amal Karim');
  await page.reload();
  await welcome(page, 'Amal Karim');
});

test('a refused sign-in of the last start is told, but not to somebody who types another number', async ({
  hospital,
  openApp,
  page,
}) => {
  hospital.fail('signin', 403, { message: 'This account is locked.' });
  const notice = page.getByText('This account is locked.');
  await openApp({ signedInAs: 'Daniel Brooks' });
  await expect(notice).toBeVisible();
  await welcome(page, 'Guest');
  // Long enough to be read, though the look for updates ends meanwhile.
  await page.waitForTimeout(1500);
  await expect(notice).toBeVisible();

  const release = hospital.hold('signin');
  await page.reload();
  await signOut(page);
  await askForSignIn(page);
  await page.getByLabel('Mobile number').fill(AMAL.mobile);
  release();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByLabel('PIN', { exact: true })).toBeVisible();
  await expect(notice).toHaveCount(0);
});

test('an app that is deleted and installed again belongs to nobody', async ({ openApp, page, phone }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await welcome(page, 'Amal Karim');
  // A running app might still store something.
  await page.goto('about:blank');
  phone.texts.clear(); // An iPhone keeps the secrets.
  await page.goto(phone.address);
  await welcome(page, 'Guest');
  await expect.poll(() => phone.secrets.size).toBe(0);
  await page.reload();
  await welcome(page, 'Guest');
});

test('a new iPhone that is set up from a backup holds no PIN', async ({ openApp, page, system }) => {
  test.skip(system !== 'iphone', 'Android makes no backup of the app.');
  const kept: object[] = [];
  await openApp({ plugins: { SecureStorage: { internalSetItem: (secret: object) => void kept.push(secret) } } });
  await askForSignIn(page);
  await signIn(page);
  const onThisPhone = { prefixedKey: expect.stringContaining('savedcredentials'), access: 1, sync: false };
  await expect.poll(() => kept).toContainEqual(expect.objectContaining(onThisPhone));
});

test('signing out leaves nothing of the person on the phone', async ({ hospital, openApp, page, pressBack }) => {
  const phone = await openApp({ signedInAs: 'Amal Karim' });
  const { personId, token, repositoryToken } = hospital.state.accounts[0];
  const traces = new RegExp([AMAL.pin, '501234567', 'amal', personId, token, repositoryToken].join('|'), 'i');
  const everything = async () => [...phone.texts, ...phone.secrets, await readStorages(page)].join();
  await page.getByRole('button', { name: 'Appointments' }).click();
  await expect(page.locator('page-appointment').getByText('Amal Karim').first()).toBeVisible();
  await expect.poll(() => [...phone.secrets.keys()]).toEqual(['savedcredentials', 'patientappointments']);
  expect(await everything()).toMatch(traces);
  await pressBack();
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();

  await welcome(page, 'Guest');
  await expect.poll(() => phone.secrets.size).toBe(0);
  expect(await everything()).not.toMatch(traces);
  await page.reload();
  await welcome(page, 'Guest');
  expect(hospital.calls('signin')).toHaveLength(1);
});

test('pages about the signed-in person let a guest sign in, and open after that', async ({ openApp, page }) => {
  await openApp({ language: 'en' });
  await welcome(page, 'Guest');
  const signInHere = page.locator('ion-nav > .ion-page').last().getByRole('button', { name: 'Sign in' });
  // The compiler would follow a plain import through the whole app.
  const pageCodes = '../src/services/navigation/page-codes.ts';
  const { DESTINATIONS } = await import(pageCodes);
  const destinations = Object.values<{ page: string; personal?: true }>(DESTINATIONS);
  const personal = destinations.filter((one) => one.personal).map((one) => one.page);
  expect(personal).toContain('Todo');
  for (const name of new Set(['MyRequest', 'Preferences', ...personal])) {
    await openPage(page, name);
    await expect.soft(signInHere, name).toBeVisible();
  }
  await expect(page.getByRole('button', { name: 'Try again' })).toHaveCount(0);
  await openPage(page, 'Todo');
  await signInHere.click();
  await signIn(page);
  await expect(page.locator('page-todo task-card').first()).toBeVisible();
});

test('a page that was opened before the sign-in of the last start has ended goes on with it', async ({
  hospital,
  openApp,
  page,
}) => {
  for (const [name, personal] of [
    ['Preferences', page.getByRole('switch')],
    ['History', page.locator('page-history visit-header')],
  ] as const) {
    const release = hospital.hold('signin');
    const opened = openApp({ signedInAs: 'Amal Karim' });
    await welcome(page, 'Amal Karim');
    await pushPage(page, name);
    await expect(page.locator('.ion-page loading-rows')).toBeVisible();
    release();
    await opened;
    await expect(personal.first()).toBeVisible();
  }
});
