import { placeOf } from './support/place-of.ts';
import { expect, test } from './support/test.ts';

test('a dismissed alert stays away, however its page is left', async ({ hospital, openApp, page, pressBack }) => {
  const { alerts } = hospital.state;
  // As high as the next one, which moves up under the finger
  alerts[0].body = 'No appointment needed.';
  alerts[1].locale = 'ar';
  await openApp({ language: 'en' });
  const bell = page.getByRole('button', { name: 'News' });
  await expect(bell).toHaveText(String(alerts.length));
  await bell.click();
  const cards = page.locator('page-broadcast article');
  await expect(cards).toHaveCount(alerts.length);
  await expect(cards.first()).toContainText(alerts[0].title);
  const { x, y } = await placeOf(page.getByRole('button', { name: `Dismiss: ${alerts[0].title}` }));
  await page.touchscreen.tap(x, y);
  await page.touchscreen.tap(x, y);
  await expect(cards).toHaveCount(alerts.length - 1);
  await pressBack();
  await expect(page.getByRole('button', { name: 'Close app' })).toBeVisible();

  await page.reload();
  await expect(bell).toHaveText(String(alerts.length - 1));
  await bell.click();
  await expect(page.getByText('Car park B is closed')).toBeVisible();
  await expect(page.getByText(alerts[0].title)).toHaveCount(0);
});

test('without a connection the alerts are unknown, not gone', async ({ hospital, openApp, page }) => {
  await openApp({ language: 'en' });
  const bell = page.getByRole('button', { name: 'News' });
  await expect(bell).toHaveText(String(hospital.state.alerts.length));
  hospital.fail('getAlerts', 503, { message: 'We are back in a minute.' });
  await bell.click();
  await expect(page.getByText('We are back in a minute.')).toBeVisible();
  await expect(page.getByText('Car park B is closed')).toBeVisible();

  // Some services say so that there is nothing.
  hospital.reply('getAlerts', { status: 'FAILURE' });
  await page.getByRole('button', { name: 'try again' }).click();
  await expect(page.getByText('No news at the moment')).toBeVisible();
  await page.getByRole('button', { name: 'Dismiss' }).click();
  await expect(bell).toHaveText('');
});
