import type { Locator, Page } from '@playwright/test';
import { findDoctorSignedIn } from './support/find-doctor.ts';
import { openPage } from './support/pages.ts';
import { setTapTime } from './support/tap-time.ts';
import { expect, test } from './support/test.ts';

const MONDAY = new Date('2027-03-08T08:00:00-05:00');

async function openAppointment(page: Page) {
  await page.getByRole('button', { name: 'Appointments' }).click();
  await page.getByRole('button', { name: 'Dr. Anna Berg' }).click();
}

const openTimes = (page: Page) => findDoctorSignedIn(page, 'Dr. Yusuf Darwish');

async function centreOf(button: Locator) {
  await button.click({ trial: true });
  const { x, y, width, height } = (await button.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}

async function tapTwice(page: Page, button: Locator) {
  const { x, y } = await centreOf(button);
  await page.evaluate(setTapTime, 0);
  for (const shake of [0, 5]) await page.touchscreen.tap(x, y + shake);
  await page.evaluate(letTimeGoOn);
}

/** What a finger taps, what comes up under it on a screen of that height, and what that sends. */
const CASES = [
  { height: 844, open: openAppointment, button: 'Cancel appointment', next: 'Yes', sent: 'cancel' },
  { height: 620, open: (page: Page) => openPage(page, 'UpdateLink'), button: 'Remove', next: 'Yes', sent: 'remove' },
  { height: 660, now: MONDAY, open: openTimes, button: '4:30 PM', next: 'Book appointment', sent: 'confirm' },
  {
    height: 660,
    now: MONDAY,
    open: openTimes,
    button: '4:30 PM',
    next: 'Confirm and pay ₹ 400',
    sent: 'startTransaction',
  },
];

for (const { height, now = new Date(), open, button, next, sent } of CASES) {
  test(`a finger that taps “${button}” twice doesn’t tap “${next}”`, async ({ hospital, openApp, page }) => {
    hospital.state.content.configuration.features.depositWallet = next === 'Book appointment';
    await page.setViewportSize({ width: 390, height });
    await page.clock.setFixedTime(now);
    await openApp({ signedInAs: 'Amal Karim' });
    await open(page);
    const place = await centreOf(page.getByRole('button', { name: button }).last());
    await page.evaluate(setTapTime, 0);
    await page.touchscreen.tap(place.x, place.y);
    const answer = page.getByRole('button', { name: next });
    await answer.click({ trial: true });
    expect(await answer.evaluate(isUnder, place)).toBe(true);
    await page.touchscreen.tap(place.x, place.y);
    await expect(answer).toBeEnabled();
    expect(hospital.calls(sent)).toEqual([]);
    await page.evaluate(letTimeGoOn);
    await answer.tap({ position: { x: 10, y: 10 } });
    await expect.poll(() => hospital.calls(sent)).toHaveLength(1);
  });
}

test('nor one that comes up while it is down again', async ({ context, hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openAppointment(page);
  const place = await centreOf(page.getByRole('button', { name: 'Cancel appointment' }));
  const finger = await context.newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchEnd') =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchStart' ? [place] : [] });
  await Promise.all([touch('touchStart'), touch('touchEnd'), touch('touchStart')]);
  const answer = page.getByRole('button', { name: 'Yes' });
  await answer.click({ trial: true });
  await touch('touchEnd');
  await answer.click();
  await expect.poll(() => hospital.calls('cancel')).toHaveLength(1);
});

test('whoever taps on a call for help that has just moved reaches it with the next tap', async ({
  context,
  hospital,
  openApp,
  page,
}) => {
  const release = hospital.hold('directions');
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 25.081, longitude: 55.1405 });
  await openApp({ signedInAs: 'Amal Karim', settings: { home_version: '3' } });
  await page.getByRole('button', { name: 'Emergency' }).click();
  const help = page.getByRole('button', { name: 'Call for help' }).first();
  await help.click({ trial: true });
  // However busy the machine is, the first tap comes before the button takes any.
  const animations = await context.newCDPSession(page);
  await animations.send('Animation.enable');
  await animations.send('Animation.setPlaybackRate', { playbackRate: 0.2 });
  release();
  await expect(page.locator('page-modal-test .way')).toHaveCount(3);
  const { x, y } = (await help.boundingBox())!;
  const place = { x: x + 20, y: y + 20 };
  await page.evaluate(setTapTime, 0);
  await page.touchscreen.tap(place.x, place.y);
  await expect.poll(() => help.evaluate(isUnder, place)).toBe(true);
  await page.touchscreen.tap(place.x, place.y);
  await expect.poll(() => hospital.calls('sos')).toHaveLength(1);
});

/** Runs in the page. */
function letTimeGoOn() {
  Reflect.deleteProperty(TouchEvent.prototype, 'timeStamp');
}

/** Runs in the page. */
function isUnder(button: Element, { x, y }: { x: number; y: number }) {
  return button.contains(document.elementFromPoint(x, y));
}

test('what was there can be tapped at any speed', async ({ openApp, page }) => {
  await openApp({ language: 'en' });
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  const pictures = ['1', '2', '3', '4', '5'].map((name) => ({ imageUrl: `assets/img/hos.jpg?${name}` }));
  await openPage(page, 'ImgPage', { imgArray: pictures });
  const { x, y } = await centreOf(page.getByRole('button', { name: 'Next picture' }));
  for (const shake of [0, 9, -9]) await page.touchscreen.tap(x + shake, y);
  await expect(page.locator('page-img-page img')).toHaveAttribute('src', pictures[3].imageUrl);
});

test('each of two quick swipes turns a slide', async ({ openApp, page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await openApp({ language: 'en' });
  const slide = page.locator('.swiper-slide-active');
  await expect(slide).toHaveAttribute('data-swiper-slide-index', '0');
  const { x, y, width } = (await slide.boundingBox())!;
  const touch = await page.context().newCDPSession(page);
  const move = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: places.map((right) => ({ x: x + right, y: y + 50 })) });
  for (const swipe of [1, 2]) {
    await move('touchStart', width * 0.95);
    for (const place of [0.7, 0.4, 0.1]) await move('touchMove', width * place);
    await move('touchEnd');
    await expect(slide).toHaveAttribute('data-swiper-slide-index', `${swipe}`);
  }
});

test('what the first tap of a trembling finger has opened or ticked stays so', async ({ openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openPage(page, 'Contact');
  await tapTwice(page, page.getByRole('button', { name: 'Telephone numbers: Central Hospital' }));
  await expect(page.getByRole('button', { name: 'Information, day and night' })).toBeVisible();

  await openPage(page, 'Scan', { cat: 'LAB', uhid: 'U1' });
  const shared = page.getByRole('checkbox');
  await expect(shared).not.toBeChecked();
  await tapTwice(page, shared);
  await expect(shared).toBeChecked();
});

test('a trembling finger takes one picture away, and not the next one too', async ({ openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  const portrait = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="3" height="4" id="';
  const imgArray = ['a', 'b'].map((name) => `${portrait}${name}"/>`);
  await openPage(page, 'Scan', { cat: 'LAB', uhid: 'U1', imgArray });
  const pictures = page.locator('picture-strip img');
  await expect(pictures).toHaveCount(2);
  await tapTwice(page, page.getByRole('button', { name: 'Remove 1' }));
  await expect(pictures).toHaveCount(1);
});
