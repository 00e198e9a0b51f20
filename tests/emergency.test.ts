import type { BrowserContext, Locator, Page } from '@playwright/test';
import { openPage } from './support/pages.ts';
import { sampleUpdates } from '../hospital/content/app-updates.ts';
import { drawn } from './support/drawn.ts';
import { payByCard } from './support/pay-by-card.ts';
import { placeOf } from './support/place-of.ts';
import { enterNumber } from './support/sign-in.ts';
import { tapOnce } from './support/tap-once.ts';
import { setTapTime } from './support/tap-time.ts';
import { expect, test } from './support/test.ts';

const cards = (page: Page) => page.locator('page-modal-test article');
const card = (page: Page, hospital: string) => cards(page).filter({ hasText: hospital });

/** A layout of the home page that leads to the emergency lines. */
const settings = { home_version: '3' };

async function openEmergency(page: Page) {
  await page.getByRole('button', { name: 'Emergency' }).click();
  await expect(page.getByRole('dialog', { name: 'Emergency' })).toBeVisible();
}

const callButton = (page: Page, hospital: string) => card(page, hospital).getByRole('button', { name: 'Call:' });

async function goToTheMarina(context: BrowserContext) {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 25.081, longitude: 55.1405 });
}

test('help is asked for with the phone’s place, and then stands in the requests', async ({
  hospital,
  openApp,
  page,
  context,
}) => {
  await goToTheMarina(context);
  await openApp({ signedInAs: 'Amal Karim', settings });
  await openEmergency(page);
  await expect(cards(page).getByRole('heading')).toHaveText([
    'Marina Clinic',
    'Palm Garden Clinic',
    'Central Hospital',
  ]);
  await expect(cards(page).first()).toContainText(/2 Marina Walk.*Time\s0 min.*Distance\s0\.2 km/);
  await expect(cards(page).locator('img')).toHaveCount(3);
  await expect(page.locator('#map2 img')).toHaveAttribute('src', /path=[^&]*enc/);

  await card(page, 'Palm Garden').getByRole('button', { name: 'Call for help' }).click();
  await expect(page.getByText('Help is being arranged')).toBeVisible();
  await page.getByRole('button', { name: 'Ok', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'My requests' })).toBeVisible();
  await expect(page.locator('request-card').first()).toContainText(/Emergency call\s*Amal Karim\s*a few seconds ago/);
  expect(hospital.calls('sos').map(({ body }) => body)).toEqual([
    {
      personId: 'PER1',
      personName: 'Amal Karim',
      email: 'amal@example.test',
      mobile: '501234567',
      latlong: '25.081,55.1405',
      facilityId: 'F3',
      locale: 'en',
    },
  ]);
});

test('a call for help that isn’t taken is told, and becomes a phone call where the hospital has a number', async ({
  hospital,
  openApp,
  page,
  phone,
}) => {
  hospital.state.content.facilities.facilities![2].directory!.find(({ type }) => type === 'EMR')!.number = '';
  await openApp({ signedInAs: 'Amal Karim', settings });
  await openEmergency(page);
  const askForHelp = (name: string) => card(page, name).getByRole('button', { name: 'Call for help' }).click();
  hospital.reply('sos', { status: 'FAILURE', message: 'No ambulance is free.' });
  await expect(callButton(page, 'Palm Garden')).toBeDisabled();
  await askForHelp('Palm Garden');
  await expect(page.getByText('No ambulance is free.')).toBeVisible();
  expect(phone.calls).toEqual([]);
  await askForHelp('Marina');
  await expect.poll(() => phone.calls).toEqual(['tel:+97140000922']);
  hospital.disconnect('sos');
  await askForHelp('Marina');
  await expect.poll(() => phone.calls).toHaveLength(2);
  await expect(page.getByText('That didn’t work')).toBeVisible();

  await page.clock.install();
  hospital.hold('sos');
  await askForHelp('Marina');
  await page.clock.runFor(20_000);
  await expect.poll(() => phone.calls).toHaveLength(3);
  await expect(page.locator('ion-alert')).toHaveCount(0);
});

test('where a device takes no calls, the number is there to read, as the hospital wrote it', async ({
  hospital,
  openApp,
  page,
  phone,
}) => {
  const line = hospital.state.content.facilities.facilities![0].directory!.find(({ type }) => type === 'EMR')!;
  line.number = '\u200e+٩٧١ 4 0000911';
  const openUrl = ({ url }: { url: string }) => ({ completed: !phone.calls.push(url) });
  await openApp({ language: 'en', settings, plugins: { AppLauncher: { openUrl } } });
  await openEmergency(page);
  await callButton(page, 'Central').click();
  await expect(page.getByText(/^Call: .*\+٩٧١ 4 0000911/)).toBeVisible();
  expect(phone.calls).toEqual(['tel:+97140000911']);
});

test('without the phone’s place every hospital can still be called and found', async ({
  hospital,
  openApp,
  page,
  phone,
  context,
}) => {
  await context.route(/^https:/, (route) => route.fulfill({ body: 'The way' }));
  await openApp({ language: 'en', settings });
  await openEmergency(page);
  await expect(cards(page)).toHaveCount(3);
  await expect(page.locator('.map')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Call for help' })).toHaveCount(0);
  await card(page, 'Central').getByRole('button', { name: 'Call' }).click();
  await expect.poll(() => phone.calls).toEqual(['tel:+97140000911']);
  const opened = page.waitForEvent('popup');
  await card(page, 'Central').getByRole('button', { name: 'Directions' }).click();
  expect((await opened).url()).toMatch(/(destination|daddr)=25.2048%2C55.2708/);
  expect(hospital.calls('maps')).toEqual([]);
});

test('a hospital without an emergency line says whom to call', async ({ hospital, openApp, page }) => {
  for (const facility of hospital.state.content.facilities.facilities!) facility.directory = [];
  await openApp({ language: 'en', settings });
  await openEmergency(page);
  await expect(page.getByText('Please dial the emergency number of the country you are in.')).toBeVisible();
});

test('without maps the cards stay, and help comes all the same', async ({ hospital, openApp, page, context }) => {
  hospital.fail('maps');
  await goToTheMarina(context);
  await openApp({ signedInAs: 'Amal Karim', settings });
  await openEmergency(page);
  await expect(cards(page)).toHaveCount(3);
  await expect(page.locator('.map')).toHaveCount(0);
  await card(page, 'Central').getByRole('button', { name: 'Call for help' }).click();
  await expect(page.getByText('Help is being arranged')).toBeVisible();
});

/** What the answer brings shows once the emergency page is closed. */
async function expectLater(page: Page, news: Locator, operation: string, release: () => void) {
  const answer = page.waitForResponse(`**/${operation}`);
  release();
  await drawn(page, answer);
  await callButton(page, 'Central').click({ trial: true });
  await expect(news).toHaveCount(0);
  await page.getByRole('button', { name: 'Dismiss' }).click();
  await expect(news).toBeVisible();
}

test('nothing lies over the calls: the notice of a newer app waits until the page is closed', async ({
  hospital,
  openApp,
  page,
}) => {
  hospital.state.appUpdates = structuredClone(sampleUpdates);
  const release = hospital.hold('registerdevice');
  await openApp({ language: 'en', settings: { ...settings, push_sender_id: '1234567890123' } });
  await openEmergency(page);
  await expect.poll(() => hospital.calls('registerdevice')).toHaveLength(1);
  const notice = page.getByRole('heading', { name: 'New update available' });
  await expectLater(page, notice, 'registerdevice', release);
});

test('nor does the news of what was sent before', async ({ hospital, openApp, page, pressBack }) => {
  await openApp({ signedInAs: 'Amal Karim', settings });
  await openPage(page, 'EnquiryForm');
  await page.getByRole('textbox').last().fill('May I bring my dog?');
  hospital.reply('enquiry', { status: 'FAILURE', message: 'We can’t answer today.' });
  const release = hospital.hold('enquiry');
  await page.getByRole('button', { name: 'Send' }).click();
  await pressBack();
  await openEmergency(page);
  await expectLater(page, page.getByText('We can’t answer today.'), 'enquiry', release);
});

test('nor does what has come of a payment', async ({ hospital, openApp, page, pressBack }) => {
  await openApp({ signedInAs: 'Amal Karim', settings });
  await openPage(page, 'Wallet');
  await page.getByRole('button', { name: 'Add money' }).first().click();
  await page.locator('ion-alert input').fill('100');
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  const release = hospital.hold('transactionDetail');
  await payByCard(page, 'refused');
  await expect.poll(() => hospital.calls('transactionDetail')).toHaveLength(1);
  await pressBack();
  await openEmergency(page);
  const result = page.getByRole('heading', { name: 'Payment not completed' });
  await expectLater(page, result, 'transactionDetail', release);
});

test('a failed look for updates doesn’t seem to be the call, nor whatever is done after it', async ({
  hospital,
  openApp,
  page,
}) => {
  hospital.reply('updateCheck', { message: 'We’re busy.' });
  const release = hospital.hold('updateCheck');
  await openApp({ language: 'en', settings });
  await openEmergency(page);
  await expect.poll(() => hospital.calls('updateCheck')).toHaveLength(1);
  release();
  const told = page.getByText('We’re busy.').waitFor({ timeout: 1500 });
  await expect(told).rejects.toThrow('Timeout');
  await page.getByRole('button', { name: 'Dismiss' }).click();
  await expect(page.getByText('We’re busy.')).toHaveCount(0);
});

test('whoever waits for an answer gets away from under its cover', async ({ hospital, openApp, page }) => {
  await openApp({ language: 'en', settings });
  await openPage(page, 'Account');
  hospital.hold('precheck');
  await enterNumber(page, '501234567');
  await expect(page.getByText('loading...')).toBeVisible();
  await page.getByLabel('Dismiss').click();
  await openEmergency(page);
  await callButton(page, 'Central').click({ trial: true });
});

for (const isDown of [false, true]) {
  test(`when the nearest hospital comes first, a tap ${isDown ? 'under way' : 'at that moment'} calls no other, and the next one counts`, async ({
    hospital,
    openApp,
    page,
    phone,
    context,
  }) => {
    const release = hospital.hold('directions');
    await goToTheMarina(context);
    await openApp({ signedInAs: 'Amal Karim', settings });
    await openEmergency(page);
    const place = await placeOf(callButton(page, 'Central'));
    const finger = await context.newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchEnd', touchPoints: [] | [typeof place]) =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints });
    if (isDown) await touch('touchStart', [place]);
    await tapOnce(page, { selector: 'page-modal-test article', text: 'Marina Clinic', ...place }, release);
    if (isDown) await touch('touchEnd', []);
    await callButton(page, 'Central').click();
    await expect.poll(() => phone.calls).toEqual(['tel:+97140000911']);
    expect(hospital.calls('sos')).toEqual([]);
  });
}

test('each of two quick taps on a call for help sends one', async ({ hospital, openApp, page }) => {
  hospital.hold('sos');
  await openApp({ signedInAs: 'Amal Karim', settings });
  await openEmergency(page);
  const { x, y } = await placeOf(card(page, 'Central').getByRole('button', { name: 'Call for help' }));
  for (const shake of [0, 5]) await page.touchscreen.tap(x, y + shake);
  await expect.poll(() => hospital.calls('sos')).toHaveLength(2);
});

test('who taps on and on for the emergency page asks for help only when they can see that', async ({
  context,
  hospital,
  openApp,
  page,
}) => {
  // Without maps, nothing moves once the page is there.
  await openApp({ signedInAs: 'Amal Karim', settings: { ...settings, maps_url: '' } });
  const place = await placeOf(page.getByRole('button', { name: 'Emergency' }));
  const finger = await context.newCDPSession(page);
  // As on a slow phone, the page takes its time to slide in.
  await finger.send('Animation.enable');
  await finger.send('Animation.setPlaybackRate', { playbackRate: 0.2 });
  let tapsThatMeetIt = 0;
  for (let time = 0; !hospital.calls('sos').length; time += 100) {
    if ((await page.evaluate(buttonAt, place))?.includes('Call for help')) tapsThatMeetIt++;
    await page.evaluate(setTapTime, time);
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [place] });
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await page.waitForTimeout(100);
  }
  expect(tapsThatMeetIt).toBeGreaterThan(4);
});

/** Runs in the page. */
function buttonAt({ x, y }: { x: number; y: number }) {
  return document.elementFromPoint(x, y)?.closest('button')?.textContent;
}

test('every page dials the same number for the same line, and shows that one', async ({
  hospital,
  openApp,
  page,
  phone,
}) => {
  const [central] = hospital.state.content.facilities.facilities!;
  for (const line of central.directory!) line.number = line.type === 'EMR' ? '971 4 0000911' : '800 4357911';
  const openUrl = ({ url }: { url: string }) => ({ completed: !phone.calls.push(url) });
  await openApp({ language: 'en', settings, plugins: { AppLauncher: { openUrl } } });
  const told = page
    .locator('ion-toast')
    .getByText(/^Call: .*\+971 4 0000911/)
    .last();
  await openEmergency(page);
  await callButton(page, 'Central').click();
  await expect(told).toBeVisible();
  await page.locator('page-modal-test').getByRole('button', { name: 'Dismiss' }).click();

  await openPage(page, 'Econs');
  await page.getByRole('button', { name: 'In case of emergency' }).click();
  await expect(told).toBeVisible();

  await openPage(page, 'Contact');
  await page.getByRole('button', { name: 'Telephone numbers: Central Hospital' }).click();
  await expect(page.locator('facility-card').first()).toContainText(/800 4357911.*\+971 4 0000911/);
  await page.getByRole('button', { name: 'Ambulance +971 4 0000911' }).click();
  await page.getByRole('button', { name: 'Appointments 800 4357911' }).click();

  await openPage(page, 'Testing', { resourceId: 'R102', oldRef: null });
  await page.locator('page-testing').getByRole('button', { name: 'Call' }).click();
  const [ambulance, desk] = ['tel:+97140000911', 'tel:8004357911'];
  await expect.poll(() => phone.calls).toEqual([ambulance, ambulance, ambulance, desk, desk]);
});
