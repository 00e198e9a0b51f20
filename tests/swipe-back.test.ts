import { openPage } from './support/pages.ts';
import { expect, test } from './support/test.ts';

test.use({ userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 19_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148' });

test('after a swipe back that is broken off, the page still hears its answers', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await page.getByRole('button', { name: 'Appointments' }).click();
  await page.locator('page-appointment').getByRole('button', { name: 'Dr. Anna Berg' }).click();
  const shown = page.locator('ion-nav > .ion-page:not(.ion-page-hidden)');
  await expect(page.getByRole('heading', { name: 'Appointment', exact: true })).toBeVisible();
  await expect(shown).toHaveCount(1);
  const readings = hospital.calls('getupcoming').length;

  const { mouse } = page;
  await mouse.move(2, 400);
  await mouse.down();
  for (const x of [20, 60, 100]) await mouse.move(x, 400);
  await expect(shown).toHaveCount(2);
  for (const x of [60, 20, 4]) await mouse.move(x, 400);
  await mouse.up();
  await expect(shown).toHaveCount(1);

  const cancel = page.getByRole('button', { name: 'Cancel appointment' });
  await cancel.click();
  await page.locator('ion-alert').getByRole('button', { name: 'Yes' }).click();
  await expect(cancel).toBeHidden();
  await expect(page.locator('page-appointment').getByRole('button', { name: 'Dr. Yusuf Darwish' })).toBeVisible();
  expect(hospital.calls('getupcoming').length).toBeGreaterThan(readings);
});

test('where a page in a tab isn’t to be swiped away, a swipe leaves the tabs alone too', async ({ openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();
  await openPage(page, 'Template');
  await expect(page.locator('page-template ion-nav > .ion-page')).toBeVisible();
  await page.evaluate(async () => {
    await window.home.stack.settled();
    await window.home.navigation.push('AppointConfirm');
  });
  await expect(page.locator('page-appoint-confirm')).toBeVisible();
  const { mouse } = page;
  await mouse.move(2, 400);
  await mouse.down();
  for (const x of [20, 100, 250, 380]) await mouse.move(x, 400);
  await mouse.up();
  // Like on any such page, it draws the menu out instead.
  await expect(page.getByRole('button', { name: 'My account' })).toBeVisible();
  await expect(page.locator('page-template')).toHaveCount(1);
});
