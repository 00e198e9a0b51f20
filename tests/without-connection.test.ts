import type { Page } from '@playwright/test';
import type { Hospital } from '../hospital/server.ts';
import { openPage, pushPage } from './support/pages.ts';
import { expect, test, type OpenApp } from './support/test.ts';

/** Amal has seen her appointments in the last run, and starts the app in a lift. */
async function startOffline(hospital: Hospital, openApp: OpenApp, page: Page) {
  const phone = await openApp({ signedInAs: 'Amal Karim' });
  await page.getByRole('button', { name: 'Appointments' }).click();
  await expect.poll(() => phone.secrets.has('patientappointments')).toBe(true);
  hospital.disconnect('api');
  await page.reload();
  await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();
}

test('whoever starts without a connection is still themselves, and is signed in once it is back', async ({
  hospital,
  openApp,
  page,
  pressBack,
  takeScreenshot,
}) => {
  await startOffline(hospital, openApp, page);
  await page.getByRole('button', { name: 'Appointments' }).click();
  await expect(page.getByRole('button', { name: 'Dr. Anna Berg' })).toBeVisible();
  await takeScreenshot('appointments');
  await pressBack();

  // What isn't known isn't "none".
  const tryAgain = page.getByRole('button', { name: 'Try again' }).filter({ visible: true });
  for (const name of ['UpdateLink', 'Wallet', 'Prescriptions', 'RecentReports', 'History']) {
    await openPage(page, name);
    await expect.soft(tryAgain, name).toBeVisible();
    await expect.soft(page.getByText('No hospital record is linked'), name).toHaveCount(0);
  }
  await takeScreenshot('visits');
  hospital.restore('api');
  await expect(page.locator('page-history section').first(), 'nobody has tapped').toBeVisible({ timeout: 20_000 });
});

test('who stands at the reception sees their appointments within seconds, whatever the network does', async ({
  hospital,
  openApp,
  page,
  pressBack,
  takeScreenshot,
}) => {
  const phone = await openApp({ signedInAs: 'Amal Karim' });
  await page.getByRole('button', { name: 'Appointments' }).click();
  await expect.poll(() => phone.secrets.has('patientappointments')).toBe(true);
  hospital.state.bookings.of('PER1').length = 1;
  const release = hospital.hold('api');
  await page.reload();
  await page.getByRole('button', { name: 'Appointments' }).click();
  const appointments = page.locator('page-appointment button.card');
  const notice = page.getByText('This is the last list');
  await expect(notice).toBeVisible();
  await expect(appointments.nth(1)).toBeVisible();
  await takeScreenshot('appointments');
  await appointments.nth(1).click();
  await pressBack();
  await expect(appointments.nth(1)).toBeVisible();
  release();
  await expect(appointments).toHaveCount(1);
  await expect(notice).toBeHidden();
});

test('whoever signs out without a connection is out', async ({ hospital, openApp, page, phone }) => {
  await startOffline(hospital, openApp, page);
  await page.getByRole('button', { name: 'Health records' }).click();
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  await expect.poll(() => phone.secrets.size).toBe(0);
  const before = hospital.calls('signin').length;
  hospital.restore('api');
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await page.reload();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  expect(hospital.calls('signin')).toHaveLength(before);
});

test('a call that nobody answers ends, is told, and can be made again', async ({ hospital, openApp, page }) => {
  await page.clock.install();
  await openApp({ signedInAs: 'Amal Karim' });
  const release = hospital.hold('getPatientTasks');
  await pushPage(page, 'Todo');
  await expect.poll(() => hospital.calls('getPatientTasks')).toHaveLength(1);
  await page.clock.fastForward(31_000);
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await expect(tryAgain).toBeVisible();
  release();
  await tryAgain.click();
  await expect(page.locator('page-todo task-card').first()).toBeVisible();
});
