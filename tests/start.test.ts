import { readFile } from 'node:fs/promises';
import { sampleUpdates } from '../hospital/content/app-updates.ts';
import { contentItems } from '../hospital/operations/content.ts';
import { startHospital } from '../hospital/server.ts';
import type { ContentItem } from '../src/records/content.ts';
import { expect, test } from './support/test.ts';

const FIRST_TYPES = [
  'configuration',
  'masters',
  'facilities',
  'facilityServices',
  'facilityProfiles',
  'practitionerProfiles',
  'directives',
  'labels',
];

test('the first start downloads everything, the next one needs no network', async ({ hospital, openApp, page }) => {
  await openApp();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  const [first] = hospital.calls('updateCheck');
  expect(first.body).toEqual({ appVersion: '1', versions: FIRST_TYPES.map((type) => ({ type, version: '0' })) });
  expect(first.headers).not.toHaveProperty('authorization');

  hospital.disconnect('api');
  await page.reload();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  await expect.poll(() => hospital.calls('updateCheck').length).toBeGreaterThan(1);
  const versions = (hospital.calls('updateCheck').at(-1)!.body as typeof first.body & { versions: unknown[] }).versions;
  expect(versions).toHaveLength(FIRST_TYPES.length);
  expect(versions).not.toContainEqual({ type: 'labels', version: '0' });
});

test('a first start without a connection says so, and works once there is one', async ({ hospital, openApp, page }) => {
  hospital.disconnect('updateCheck');
  await openApp();
  await expect(page.getByText('No connection')).toBeVisible();
  hospital.restore();
  await page.getByText('Try again').click();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
});

test('a first start whose call nobody answers says so after a while, and can be tried again', async ({
  hospital,
  openApp,
  page,
}) => {
  await page.clock.install();
  hospital.hold('updateCheck');
  await openApp();
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await expect.poll(() => hospital.calls('updateCheck')).toHaveLength(1);
  await expect(page.getByLabel('Loading')).toBeVisible();
  await expect(tryAgain).toHaveCount(0);
  await page.clock.runFor(10_000);
  hospital.restore();
  await tryAgain.click();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
});

for (const [what, answer] of [
  ['a web page', new Response('<html>Please log in to this network</html>')],
  ['an empty list', []],
  ['nothing', null],
  ['content without texts', [{ header: { type: 'configuration', version: '1' }, body: { languages: [{}] } }]],
] as const) {
  test(`a first answer that is ${what} isn't kept`, async ({ hospital, openApp, page }) => {
    hospital.reply('updateCheck', answer);
    await openApp();
    await expect(page.getByText('No connection')).toBeVisible();
    hospital.restore();
    await page.reload();
    await expect(page.getByText('Welcome, Guest')).toBeVisible();
  });
}

test('stored content that can’t be read is fetched anew', async ({ hospital, openApp, page }) => {
  await openApp({ language: 'en', stored: { content: '[{"header":{"type":"conf' } });
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  expect(hospital.calls('updateCheck')).toHaveLength(1);
  expect(hospital.calls('updateCheck')[0].body).toMatchObject({
    versions: [{ version: '0' }, {}, {}, {}, {}, {}, {}, {}],
  });
});

test('content without most of its sections still starts the app', async ({ hospital, openApp, page }) => {
  const needed = ['configuration', 'labels'];
  const items = contentItems(hospital.state, hospital.address) as ContentItem[];
  hospital.reply(
    'updateCheck',
    items.filter(({ header }) => needed.includes(header.type)),
  );
  await openApp();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  await page.getByRole('button', { name: 'Menu' }).click();
  await expect(page.getByText('My account').last()).toBeVisible();
});

test('the app starts with the settings that the hospital group has written, at a back end elsewhere', async ({
  hospital,
  openApp,
  page,
}) => {
  const ownBackEnd = await startHospital();
  const written = JSON.parse(await readFile('src/settings.json', 'utf8'));
  const { entity_token } = ownBackEnd.settings;
  await openApp({ settings: { ...written, api_url: ownBackEnd.address, entity_token } });
  await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
  expect(ownBackEnd.calls('updateCheck')).toHaveLength(1);
  expect(hospital.calls('updateCheck')).toEqual([]);
  await ownBackEnd.stop();
});

test('a group’s default language is there from the first start, its switches as flags or texts', async ({
  hospital,
  openApp,
  page,
}) => {
  const [english, arabic] = hospital.state.content.configuration.languages;
  Object.assign(english, { isDefault: false });
  Object.assign(arabic, { isDefault: true, rtl: true });
  await openApp();
  await expect(page.getByText('مرحبا')).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  await page.reload();
  await expect(page.getByText('مرحبا')).toBeVisible();
});

test('a browser that can’t store anything runs the app from memory', async ({ openApp, page }) => {
  await page.addInitScript(() => {
    IDBFactory.prototype.open = () => {
      throw new DOMException('Not in a private window', 'InvalidStateError');
    };
  });
  await openApp();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
});

test('a phone that kept its content among the preferences still finds it, and keeps it elsewhere', async ({
  hospital,
  openApp,
  page,
}) => {
  hospital.disconnect('api');
  const phone = await openApp({ language: 'ar' });
  await expect(page.getByText('مرحبا')).toBeVisible();
  await expect.poll(() => [...phone.texts.keys()]).toEqual(['contentHeaders', 'lan']);
  await page.reload();
  await expect(page.getByText('مرحبا')).toBeVisible();
});

for (const [button, entry] of [
  ['Book an appointment', '.facility'],
  ['Emergency', 'page-modal-test article'],
]) {
  test(`whoever taps “${button}” as soon as the home page shows finds all hospitals, and hears what has changed`, async ({
    hospital,
    openApp,
    page,
  }) => {
    await openApp({ settings: { home_version: '3' } });
    await expect(page.getByRole('button', { name: button })).toBeVisible();
    await page.addInitScript(tapAtOnce, button);
    await page.reload();
    await expect(page.locator(entry)).toHaveCount(3);
    await expect.poll(() => hospital.calls('updateCheck')).toHaveLength(2);
  });
}

/** Runs in the page before the app: taps in every frame until a page opens. */
function tapAtOnce(text: string) {
  const tap = () => {
    if (document.querySelector('ion-nav > .ion-page + .ion-page, ion-modal')) return;
    const buttons = [...document.querySelectorAll<HTMLElement>('page-new-home:not(.ion-page-invisible) button')];
    buttons.find(({ textContent }) => textContent.includes(text))?.click();
    requestAnimationFrame(tap);
  };
  tap();
}

test('an app that the hospital has switched off starts again once it is on', async ({ hospital, openApp, page }) => {
  const { features } = hospital.state.content.configuration;
  features.appEnabled = false;
  await openApp();
  await expect(page.getByText('isn’t available')).toBeVisible();
  await page.reload();
  await expect(page.getByText('isn’t available')).toBeVisible();
  features.appEnabled = true;
  await page.reload();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
});

test('a phone that was used before starts in its language and signs its owner in', async ({
  hospital,
  openApp,
  page,
}) => {
  const release = hospital.hold('signin');
  const opened = openApp({ language: 'ar', signedInAs: 'Daniel Brooks' });
  await expect(page.getByText('مرحبا')).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  release();
  await opened;
  await expect(page.getByText('Daniel Brooks')).toBeVisible();
  const [signIn] = hospital.calls('signin');
  expect(signIn.body).toMatchObject({ countryCode: '44', mobile: '7400123456', pin: '2345' });
});

test('a phone whose user allows no messages still hears of a newer app', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  const [first, ...others] = structuredClone(sampleUpdates);
  hospital.state.appUpdates = [{ ...first, force: 'Y' }, ...others];
  const release = hospital.hold('registerdevice');
  await openApp({ settings: { push_sender_id: '1234567890123' } });
  await expect.poll(() => hospital.calls('registerdevice')).toHaveLength(1);
  // The answer comes while a page opens.
  await page.getByRole('button', { name: 'Book an appointment' }).click();
  release();
  await expect(page.getByText('Easier booking.')).toBeVisible();
  const [registration] = hospital.calls('registerdevice');
  expect(registration.body).toMatchObject({ pushMessageKey: 'push-key', appId: 'MERIDANE', appType: 'H' });
  expect(registration.headers).not.toHaveProperty('authorization');
  await expect(page.getByText('This is a critical update')).toBeVisible();
  await expect(page.getByText('Skip')).toBeDisabled();
  await pressBack();
  await expect(page.getByText('Easier booking.')).toBeVisible();
});

test('the back button asks before it leaves the app, once', async ({ openApp, page, pressBack }) => {
  await openApp({ language: 'en' });
  const question = page.getByRole('alertdialog', { name: 'Close the app?' });
  await expect(async () => {
    await pressBack();
    await expect(question).toBeVisible({ timeout: 1000 });
  }).toPass();
  await pressBack();
  await question.getByText('Cancel').click();
  await expect(question).toHaveCount(0);
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
});
