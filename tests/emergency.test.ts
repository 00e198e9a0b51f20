import type { BrowserContext, Page } from '@playwright/test';
import { tapOnceFirst } from './support/tap-once-first.ts';
import { placeOf } from './support/place-of.ts';
import { expect, test } from './support/test.ts';
import { watchCalls } from './support/watch-calls.ts';

const cards = (page: Page) => page.locator('page-modal-test article');
const card = (page: Page, hospital: string) => cards(page).filter({ hasText: hospital });

/** A layout of the home page that leads to the emergency lines. */
const settings = { home_version: '3' };

async function openEmergency(page: Page) {
  await page.getByRole('button', { name: 'Emergency' }).click();
  await expect(page.getByRole('heading', { name: 'Emergency' })).toBeVisible();
}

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

test('a call for help that isn’t taken becomes a phone call, never good news', async ({
  hospital,
  openApp,
  page,
  context,
}) => {
  await goToTheMarina(context);
  await openApp({ signedInAs: 'Amal Karim', settings });
  await openEmergency(page);
  await expect(cards(page).locator('img')).toHaveCount(3);
  const numbers = await watchCalls(page);
  const help = card(page, 'Marina').getByRole('button', { name: 'Call for help' });
  hospital.reply('sos', { status: 'FAILURE', message: 'No ambulance is free.' });
  await help.click();
  await expect.poll(() => numbers).toEqual(['tel:+97140000922']);
  hospital.disconnect('sos');
  await help.click();
  await expect.poll(() => numbers).toHaveLength(2);
  await expect(page.locator('ion-alert')).toHaveCount(0);
});

test('without the phone’s place every hospital can still be called and found', async ({
  hospital,
  openApp,
  page,
  context,
}) => {
  await context.route(/^https:/, (route) => route.fulfill({ body: 'The way' }));
  await openApp({ language: 'en', settings });
  await openEmergency(page);
  await expect(cards(page)).toHaveCount(3);
  await expect(page.locator('.map')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Call for help' })).toHaveCount(0);
  const numbers = await watchCalls(page);
  await card(page, 'Central').getByRole('button', { name: 'Call' }).click();
  await expect.poll(() => numbers).toEqual(['tel:+97140000911']);
  const opened = page.waitForEvent('popup');
  await card(page, 'Central').getByRole('button', { name: 'Directions' }).click();
  expect((await opened).url()).toContain('destination=25.2048%2C55.2708');
  expect(hospital.calls('maps')).toEqual([]);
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

test('a tap calls the hospital that the card showed, also when another has just taken its place', async ({
  hospital,
  openApp,
  page,
  context,
}) => {
  // Its place is unknown.
  Object.assign(hospital.state.content.facilities.facilities![2], { facilityGeoLocation: null });
  const release = hospital.hold('directions');
  await goToTheMarina(context);
  await openApp({ language: 'en', settings });
  await openEmergency(page);
  const numbers = await watchCalls(page);
  const { x, y } = await placeOf(card(page, 'Central').getByRole('button', { name: 'Call' }));
  const tapped = page.evaluate(tapOnceFirst, {
    cards: 'page-modal-test article',
    name: 'Marina Clinic',
    x,
    y,
  });
  release();
  await tapped;
  await expect.poll(() => numbers).toEqual(['tel:+97140000911']);
});

test('a call for help that just appears takes no tap that was meant for the phone call', async ({
  hospital,
  openApp,
  page,
}) => {
  const release = hospital.hold('signin');
  const opened = openApp({ signedInAs: 'Amal Karim', settings });
  await openEmergency(page);
  const numbers = await watchCalls(page);
  const { x, y } = await placeOf(card(page, 'Central').getByRole('button', { name: 'Call' }));
  const tapped = page.evaluate(
    async ([x, y]) => {
      await new Promise<void>((resolve) => {
        const changes = new MutationObserver(() => document.querySelector('page-modal-test .help') && resolve());
        changes.observe(document.body, { childList: true, subtree: true });
      });
      document
        .elementFromPoint(x, y)!
        .dispatchEvent(new MouseEvent('click', { clientX: x, clientY: y, bubbles: true }));
    },
    [x, y],
  );
  release();
  await opened;
  await tapped;
  await expect.poll(() => numbers.length).toBe(1);
  expect(hospital.calls('sos')).toHaveLength(0);
});

test('scrolling right after the cards have moved changes nothing of whom a tap calls', async ({
  hospital,
  openApp,
  page,
  context,
}) => {
  Object.assign(hospital.state.content.facilities.facilities![2], { facilityGeoLocation: null });
  const release = hospital.hold('directions');
  await goToTheMarina(context);
  await openApp({ language: 'en', settings });
  await openEmergency(page);
  const numbers = await watchCalls(page);
  const { x, y } = await placeOf(card(page, 'Central').getByRole('button', { name: 'Call' }));
  const tapped = page.evaluate(
    async ([x, y]) => {
      const cards = () => document.querySelector('page-modal-test article')!;
      await new Promise<void>((resolve) => {
        const changes = new MutationObserver(() => cards().textContent.includes('Marina Clinic') && resolve());
        changes.observe(document.body, { childList: true, subtree: true, characterData: true });
      });
      const content = document.querySelector('page-modal-test ion-content') as HTMLElement & {
        getScrollElement(): Promise<HTMLElement>;
      };
      const scroller = await content.getScrollElement();
      scroller.scrollTop = 120;
      const top = y - scroller.scrollTop;
      document
        .elementFromPoint(x, top)!
        .dispatchEvent(new MouseEvent('click', { clientX: x, clientY: top, bubbles: true }));
    },
    [x, y],
  );
  release();
  await tapped;
  await expect.poll(() => numbers).toEqual(['tel:+97140000911']);
});
