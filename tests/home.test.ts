import { openMenu } from './support/open-menu.ts';
import { expect, test } from './support/test.ts';

test('changed texts arrive while the user works, and are there at the next start', async ({
  hospital,
  openApp,
  page,
}) => {
  const release = hospital.hold('updateCheck');
  await openApp({ language: 'en' });
  await expect(page.getByText('Welcome, Guest')).toBeVisible();

  const english = hospital.state.content.labels.localization!.find(({ locale }) => locale === 'en')!;
  english.labels.lbl_welcome = 'Good to see you, ';
  release();
  await expect(page.getByText('Good to see you, Guest')).toBeVisible();
  await expect(page.locator('ion-toast', { hasText: 'update checked' })).toBeVisible();
  hospital.disconnect('api');
  await page.reload();
  await expect(page.getByText('Good to see you, Guest')).toBeVisible();
});

test('a broken answer about changes changes nothing', async ({ hospital, openApp, page }) => {
  hospital.reply('updateCheck', [{ header: { type: 'labels', version: '99' }, body: {} }]);
  await openApp({ language: 'en' });
  await expect(page.locator('ion-toast', { hasText: 'didn' })).toBeVisible();
  await page.reload();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  expect(hospital.calls('updateCheck').at(-1)!.body).not.toMatchObject({ versions: [{ version: '99' }] });
});

test('the bell counts the alerts that were not dismissed', async ({ hospital, openApp, page }) => {
  const [{ id }] = hospital.state.alerts;
  await openApp({ signedInAs: 'Amal Karim', stored: { dismissedMessages: `17,${id}` } });
  const bell = page.getByRole('button', { name: 'News' });
  await expect(bell).toHaveText(String(hospital.state.alerts.length - 1));
  const [call] = hospital.calls('getAlerts');
  expect(call.headers).not.toHaveProperty('authorization');
  expect(call.body).toBeUndefined();
});

test('another language turns the open pages at once and stays for the next start', async ({ openApp, page }) => {
  await openApp({ language: 'en' });
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Notifications' }).click();
  await expect(page.getByRole('heading', { name: 'Notifications' })).toBeVisible();
  await openMenu(page);
  await page.getByRole('radio', { name: 'العربية' }).click();
  await expect(page.getByRole('heading', { name: 'الإشعارات' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  await page.reload();
  await expect(page.getByText('مرحبا')).toBeVisible();
});

test('the menu closes also behind a tap that comes while it is still sliding in', async ({ openApp, page }) => {
  await openApp({ language: 'en' });
  await page.locator('ion-menu').waitFor({ state: 'attached' });
  await page.evaluate(async () => {
    const menu = document.querySelector<HTMLElement & { open(): Promise<boolean> }>('ion-menu')!;
    const begun = new Promise((resolve) => menu.addEventListener('ionWillOpen', resolve, { once: true }));
    const opened = menu.open();
    await begun;
    [...menu.querySelectorAll('button')].find((entry) => entry.textContent.includes('Notifications'))!.click();
    await opened;
  });
  await expect(page.getByRole('heading', { name: 'Notifications' })).toBeVisible();
  await expect(page.locator('ion-menu')).toBeHidden();
});

test('the terms open in the language in force, and once for a finger that taps twice', async ({
  hospital,
  openApp,
  page,
  context,
}) => {
  await openApp({ language: 'ar' });
  await page.getByRole('button', { name: 'القائمة' }).click();
  const [terms] = await Promise.all([
    context.waitForEvent('page'),
    page.getByRole('button', { name: 'الشروط والأحكام' }).dblclick(),
  ]);
  await expect(terms).toHaveURL(`${hospital.address}static/tos/ar.html`);
  await terms.locator('h1').click();
  expect(context.pages(), 'the app and one window').toHaveLength(2);
});

test('a slide opens nothing that would run inside the app', async ({ hospital, openApp, page, context }) => {
  const { slides } = hospital.state.content.configuration.profile;
  slides!.splice(0, slides!.length, {
    ...slides![0],
    text: 'Read more',
    hyperlink: 'javascript:document.body.remove()',
  });
  await openApp();
  const opened = context.waitForEvent('page');
  await page.getByText('Read more').click();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Terms' }).click();
  await expect(await opened, 'the first page that opens').toHaveURL(/static\/tos/);
});

test('alert choices are saved on leaving, with all else as it was', async ({ hospital, openApp, page }) => {
  const preferences = { language: 'en', notifications: { email: 'Y', sms: 'N', push: 1 } };
  hospital.reply('getPreferences', { status: 'SUCCESS', data: preferences });
  await openApp({ signedInAs: 'Amal Karim' });
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Notifications' }).click();
  const sms = page.getByRole('switch', { name: 'Text message' });
  await expect(sms).not.toBeChecked();
  await sms.click();
  await page.getByRole('button', { name: 'Dismiss' }).click();
  await expect(page.getByText('Your Preferences are successfully saved')).toBeVisible();
  expect(hospital.calls('setPreferences')[0].body).toMatchObject({
    preferences: { ...preferences, notifications: { email: 'Y', sms: true, push: 1 } },
  });
});

test('alert choices that never arrived are neither offered nor saved', async ({ hospital, openApp, page }) => {
  const release = hospital.hold('getPreferences');
  await openApp({ signedInAs: 'Amal Karim' });
  const open = async () => {
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', { name: 'Notifications' }).click();
    await expect(page.getByRole('heading', { name: 'Notifications' })).toBeVisible();
  };
  await open();
  await expect(page.getByRole('switch')).toHaveCount(0);
  await page.getByRole('button', { name: 'Dismiss' }).click();
  await expect(page.locator('page-preferences')).toHaveCount(0);
  release();

  hospital.fail('getPreferences');
  await open();
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await expect(tryAgain).toBeVisible();
  hospital.restore();
  await tryAgain.click();
  await expect(page.getByRole('switch')).toHaveCount(2);
  expect(hospital.calls('setPreferences')).toEqual([]);
});

test('a guest who wants to choose alerts is asked to sign in', async ({ openApp, page }) => {
  await openApp({ language: 'en' });
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Notifications' }).click();
  await page.locator('page-preferences').getByRole('button', { name: 'Sign in' }).click();
  await expect(page.getByLabel('Mobile number')).toBeVisible();
});

for (const reducedMotion of ['reduce', 'no-preference'] as const) {
  test(`whether slides and pages move is the user’s choice: ${reducedMotion}`, async ({ openApp, page }) => {
    const moves = reducedMotion === 'no-preference';
    await page.emulateMedia({ reducedMotion });
    await page.clock.install();
    await openApp({ language: 'en' });
    const slide = page.locator('.swiper-slide-active');
    const first = await slide.getAttribute('data-swiper-slide-index');
    await page.clock.runFor(6000);
    expect((await slide.getAttribute('data-swiper-slide-index')) !== first).toBe(moves);

    await page.evaluate(watchAnimations);
    await page.getByRole('button', { name: 'Book an appointment' }).click();
    await expect(page.locator('.facility').first()).toBeVisible();
    await expect(page.locator('body[data-moved]')).toHaveCount(moves ? 1 : 0);
  });
}

/** Runs in the page. */
function watchAnimations() {
  const { animate } = Element.prototype;
  Element.prototype.animate = function (keyframes, options) {
    if ((options as KeyframeAnimationOptions).duration) document.body.dataset['moved'] = '';
    return animate.call(this, keyframes, options);
  };
}
