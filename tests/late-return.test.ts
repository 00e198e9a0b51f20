import type { Page } from '@playwright/test';
import { openPage } from './support/pages.ts';
import { bankWindow } from './support/pay-by-card.ts';
import { expect, test } from './support/test.ts';

const MINUTE = 60_000;
const EVENING = new Date('2027-03-08T23:58:00-05:00').getTime();

/** Puts the phone away, and takes it up again after so many minutes. */
async function lookAway(page: Page, minutes: number) {
  const hide = (hidden: boolean) => {
    Object.defineProperty(document, 'hidden', { configurable: true, value: hidden });
    document.dispatchEvent(new Event('visibilitychange'));
  };
  await page.evaluate(hide, true);
  await page.clock.setFixedTime((await page.evaluate(() => Date.now())) + minutes * MINUTE);
  await page.evaluate(hide, false);
}

const welcome = (page: Page) => page.getByText('Welcome, Daniel Brooks');

test('whoever comes back on another day finds what the hospital says now', async ({
  context,
  hospital,
  openApp,
  page,
}) => {
  await page.clock.setFixedTime(EVENING);
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openPage(page, 'Appointment');
  const visit = page.locator('page-appointment').getByText('8:30 am');
  await expect(visit).toHaveCount(0);
  hospital.state.bookings.of('PER2')[0].appointmentDateTime = '2027-03-10T08:30:00';

  // A glance at something else around midnight, and a long call
  await lookAway(page, 5);
  await lookAway(page, 50);
  await expect(page.getByRole('heading', { name: 'Appointments' })).toBeVisible();

  // The phone has yet to find its network. On a phone, the app’s own files need none.
  await expect(page.locator('side-menu')).toBeAttached();
  await context.setOffline(true);
  await lookAway(page, 60);
  await page.waitForTimeout(1000);
  await context.setOffline(false);
  await expect(welcome(page)).toBeVisible();
  await page.getByRole('button', { name: 'Appointments' }).click();
  await expect(visit).toBeVisible();
});

const addMoney = async (page: Page) => {
  await openPage(page, 'Wallet');
  await page.getByRole('button', { name: 'Add money' }).first().click();
  await page.locator('ion-alert input').fill('100');
};

/** What is open as the phone is put away, and what must still be there. */
const IN_USE = {
  'a question has been written': async (page: Page) => {
    await openPage(page, 'EnquiryForm');
    await page.getByRole('textbox').last().fill('May I bring my dog?');
    return page.locator('page-enquiry-form');
  },
  'a new PIN has been typed': async (page: Page) => {
    await openPage(page, 'UpdatePin');
    await page.getByRole('textbox').last().fill('4321');
    return page.locator('page-update-pin');
  },
  'a switch has been moved': async (page: Page) => {
    await openPage(page, 'Preferences');
    const mail = page.getByRole('switch').first();
    await mail.click();
    return page.locator('page-preferences');
  },
  'an amount has been typed': async (page: Page) => {
    await addMoney(page);
    return page.locator('ion-alert');
  },
  'a question waits for its answer': async (page: Page) => {
    await openPage(page, 'UpdateLink');
    await page.getByRole('button', { name: 'Remove' }).first().click();
    return page.locator('ion-alert');
  },
  'a payment is open': async (page: Page) => {
    await addMoney(page);
    await page.getByRole('button', { name: 'Add', exact: true }).click();
    return (await bankWindow(page)).getByLabel('Name');
  },
};

for (const [what, open] of Object.entries(IN_USE)) {
  test(`while ${what}, nothing starts anew; once that is done, it does`, async ({ openApp, page, pressBack }) => {
    await page.clock.setFixedTime(EVENING);
    await openApp({ signedInAs: 'Daniel Brooks' });
    await expect(welcome(page)).toBeVisible();
    const inUse = await open(page);
    await expect(inUse).toBeVisible();
    await lookAway(page, 600);
    await page.waitForTimeout(500);
    await expect(inUse).toBeVisible();

    const started = page.waitForEvent('domcontentloaded');
    if (what === 'a payment is open') await inUse.page().close();
    await pressBack();
    await started;
    await expect(welcome(page)).toBeVisible();
  });
}

test('whoever has come back late isn’t called away from the emergency lines', async ({ openApp, page, pressBack }) => {
  await page.clock.setFixedTime(EVENING);
  await openApp({ signedInAs: 'Daniel Brooks', settings: { home_version: '3' } });
  await expect(page.getByRole('button', { name: 'Emergency' })).toBeVisible();
  await openPage(page, 'EnquiryForm');
  await lookAway(page, 600);
  await page.locator('page-new-home button', { hasText: 'Emergency' }).evaluate(tapOnReturn);
  await pressBack();
  const lines = page.locator('page-modal-test');
  await expect(lines).toBeVisible();
  // The time of a call
  await lookAway(page, 2);
  await page.waitForTimeout(1000);
  await expect(lines).toBeVisible();
  const started = page.waitForEvent('domcontentloaded');
  await lines.getByRole('button', { name: 'Dismiss' }).click();
  await started;
});

/** Runs in the page. Half a second after the return, the app would already start anew. */
function tapOnReturn(button: HTMLElement) {
  const tap = () => void window.home.stack.settled().then(() => button.click());
  addEventListener('ionViewDidLeave', tap, { capture: true, once: true });
}

test('what is on its way as somebody comes back late arrives before the app starts anew', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await page.clock.setFixedTime(EVENING);
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openPage(page, 'EnquiryForm');
  await page.getByRole('textbox').last().fill('May I bring my dog?');
  const release = hospital.hold('enquiry');
  await page.getByRole('button', { name: 'Send' }).click();
  await pressBack();
  await lookAway(page, 600);
  const started = page.waitForEvent('domcontentloaded');
  release();
  await expect(page.getByText('We have your question and will answer soon.')).toBeVisible();
  await started;
});

test('a call for help without an answer becomes a phone call, also for whoever has come back late and goes on', async ({
  hospital,
  openApp,
  page,
  phone,
  pressBack,
}) => {
  await page.clock.setFixedTime(EVENING);
  await openApp({ signedInAs: 'Daniel Brooks', settings: { home_version: '3' } });
  await openPage(page, 'EnquiryForm');
  await lookAway(page, 600);
  await pressBack();
  await page.getByRole('button', { name: 'Emergency' }).click();
  hospital.hold('sos');
  await page.getByRole('button', { name: 'Call for help' }).first().click();
  await page.locator('page-modal-test').getByRole('button', { name: 'Dismiss' }).click();
  await expect(page.locator('page-modal-test')).toHaveCount(0);
  await page.clock.runFor(20_000);
  await expect.poll(() => phone.calls).toHaveLength(1);
});
