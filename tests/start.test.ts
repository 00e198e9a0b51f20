import { sampleUpdates } from '../hospital/content/app-updates.ts';
import { expect, test } from './support/test.ts';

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
  const [signIn] = hospital.calls('signin');
  expect(signIn.body).toMatchObject({ countryCode: '44', mobile: '7400123456', pin: '2345' });
});

test('a phone registers for messages and hears of a newer app', async ({ hospital, openApp, page }) => {
  hospital.state.appUpdates = sampleUpdates;
  await openApp({ plugins: {}, settings: { push_sender_id: '1234567890123' } });
  await expect(page.getByText('Easier booking.')).toBeVisible();
  const [registration] = hospital.calls('registerdevice');
  expect(registration.body).toMatchObject({ pushMessageKey: 'push-key', appId: 'MERIDANE', appType: 'H' });
});
