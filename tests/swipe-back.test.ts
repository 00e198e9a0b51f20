import type { Page } from '@playwright/test';
import { openPage } from './support/pages.ts';
import { expect, test } from './support/test.ts';

test.skip(({ system }) => system !== 'iphone', 'Only iPhones go back by a swipe.');

async function openNotifications(page: Page) {
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Notifications' }).click();
}

/** Begins to swipe back, and thinks better of it. */
async function breakOffSwipe(page: Page) {
  const shown = page.locator('ion-nav > .ion-page:not(.ion-page-hidden)');
  await expect(shown).toHaveCount(1);
  const { mouse } = page;
  await mouse.move(2, 400);
  await mouse.down();
  for (const x of [20, 60, 100]) {
    await mouse.move(x, 400);
    // With a swing, the page would go on by itself.
    await page.waitForTimeout(150);
  }
  await expect(shown).toHaveCount(2);
  for (const x of [60, 20, 4]) await mouse.move(x, 400);
  await mouse.up();
  await expect(shown).toHaveCount(1);
}

test('after a swipe back that is broken off, the page goes on looking for the clinic’s Wi-Fi', async ({
  openApp,
  page,
}) => {
  let ssid = 'HOME';
  await openApp({
    signedInAs: 'Amal Karim',
    plugins: { CapacitorWifi: { checkPermissions: () => ({ location: 'granted' }), getSsid: () => ({ ssid }) } },
  });
  await page.getByRole('button', { name: 'Appointments' }).click();
  await page.locator('page-appointment').getByRole('button', { name: 'Dr. Khalid Saleh' }).click();
  await expect(page.getByRole('heading', { name: 'Appointment', exact: true })).toBeVisible();

  await breakOffSwipe(page);

  const checkIn = page.getByRole('button', { name: 'Check in', exact: true });
  await expect(checkIn).toBeHidden();
  ssid = 'MERIDANE-GUEST';
  await expect(checkIn).toBeVisible({ timeout: 15_000 });

  await checkIn.click();
  await page.locator('ion-alert').getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('You are checked in. Please take a seat.')).toBeVisible();
});

test('a swipe back that is broken off leaves a switch as it was moved', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openNotifications(page);
  const mail = page.getByRole('switch').first();
  const isOn = await mail.isChecked();
  await mail.click();
  await breakOffSwipe(page);
  await expect(mail).toBeChecked({ checked: !isOn });
  expect(hospital.calls('getPreferences')).toHaveLength(1);
  await pressBack();
  await expect(page.getByText('Your Preferences are successfully saved')).toBeVisible();
  await openNotifications(page);
  await expect(mail).toBeChecked({ checked: !isOn });
});

test('a swipe in a tab takes its last page away and leaves the tabs; some pages aren’t to be left so', async ({
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();
  await openPage(page, 'Template');
  const pages = page.locator('page-template ion-nav > .ion-page');
  await expect(pages).toHaveCount(1);
  const openInTabAndSwipe = async (name: string) => {
    await page.evaluate(async (opened) => {
      await window.home.stack.settled();
      await window.home.navigation.push(opened);
    }, name);
    await expect(pages).toHaveCount(2);
    const { mouse } = page;
    await mouse.move(2, 400);
    await mouse.down();
    for (const x of [20, 100, 250, 380]) await mouse.move(x, 400);
    await mouse.up();
  };
  await openInTabAndSwipe('Help');
  await expect(pages).toHaveCount(1);
  await openInTabAndSwipe('AppointConfirm');
  // Like on any such page, it draws the menu out instead.
  await expect(page.getByRole('button', { name: 'My account' })).toBeVisible();
  await expect(pages).toHaveCount(2);
});
