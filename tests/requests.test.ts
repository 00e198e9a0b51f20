import type { Page } from '@playwright/test';
import { expect, test } from './support/test.ts';

async function openRequests(page: Page) {
  await page.getByRole('button', { name: 'Health records' }).click();
  await page.getByRole('button', { name: 'My requests' }).click();
  await expect(page.getByRole('heading', { name: 'My requests' })).toBeVisible();
}

const cards = (page: Page) => page.locator('request-card');
const dismiss = (page: Page, request: string) => page.getByRole('button', { name: `Dismiss: ${request}` }).click();

test('a request shows all that was asked for, and goes once the hospital has dismissed it', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openRequests(page);
  await expect(cards(page)).toHaveText([/Haddad.*Daniel Brooks/, /Physiotherapy/, /walking frame/, /Emergency call/]);
  await cards(page).filter({ hasText: 'Physiotherapy' }).locator('.open').click();
  await expect(page.locator('.fact', { hasText: 'Address' })).toContainText('Villa 7, 22 Garden Street');
  await expect(page.locator('.fact', { hasText: 'Amount' })).toContainText('-');
  await pressBack();

  hospital.reply('dismissRequest', { status: 'FAILURE', message: 'The therapist is on the way.' });
  await dismiss(page, 'Physiotherapy');
  await expect(page.getByText('The therapist is on the way.')).toBeVisible();
  await expect(cards(page)).toHaveCount(4);

  hospital.restore('dismissRequest');
  hospital.fail('services/list');
  await dismiss(page, 'Physiotherapy');
  await expect(cards(page)).toHaveText([/Haddad/, /walking frame/, /Emergency call/]);
  await expect(page.getByRole('button', { name: 'try again' })).toBeVisible();
  const { requests } = hospital.state.accounts.find(({ personName }) => personName === 'Daniel Brooks')!;
  expect(requests).toHaveLength(3);
});

test('a dismissal whose answer gets lost has dismissed the request', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openRequests(page);
  hospital.spoil('dismissRequest');
  await dismiss(page, 'Heart check');
  await expect(cards(page)).toHaveText([/parking space/, /Emergency call/]);
  await expect(page.locator('ion-toast')).toHaveCount(0);
});

test('a call for help shows where it came from, however that was written down', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  const places = [
    [{ location: 'geo=25.0803,55.1391', latlong: '1,1' }, '25.0803,55.1391'],
    [{ latlong: '25.1,-55.2' }, '25.1,-55.2'],
    [{ location: 'q=25.2,55.3&zoom=1' }, '25.2,55.3%26zoom=1'],
  ] as const;
  const account = hospital.state.accounts.find(({ personName }) => personName === 'Daniel Brooks')!;
  account.requests = [...places, [{}]].map(([reqBody], reqId) => ({ reqId, reqType: 'SOS', reqBody }));
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openRequests(page);
  const map = page.locator('page-request-detail img');
  for (const [index, [, center]] of places.entries()) {
    // A picture that the map service refuses goes at once.
    const asked = page.waitForRequest('**/staticmap?*');
    await cards(page).nth(index).locator('.open').click();
    const query = `center=${center}&zoom=14&size=300x150&key=sample-maps-key`;
    expect((await asked).url()).toBe(`${hospital.address}maps/api/staticmap?${query}`);
    if (!index) await expect.poll(() => map.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(300);
    await pressBack();
  }
  await cards(page).last().locator('.open').click();
  await expect(page.getByText('Your contact details')).toBeVisible();
  await expect(map).toHaveCount(0);
});

test('requests that can’t be read are not “none”', async ({ hospital, openApp, page }) => {
  hospital.reply('services/list', { status: 'FAILURE', message: 'We are moving house.' });
  await openApp({ signedInAs: 'Amal Karim' });
  await openRequests(page);
  await expect(page.getByText('We are moving house.')).toBeVisible();
  hospital.restore('services/list');
  await page.getByRole('button', { name: 'try again' }).click();
  await expect(cards(page).first()).toContainText('Heart check');
});

test('a dismissal goes on when its page is left, and the next page hears of it', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openRequests(page);
  const release = hospital.hold('dismissRequest');
  await dismiss(page, 'Heart check');
  await expect(page.getByText('Please wait...')).toBeVisible();
  await pressBack();
  await page.getByRole('button', { name: 'My requests' }).click();
  await dismiss(page, 'Heart check');
  await cards(page).filter({ hasText: 'parking space' }).locator('.open').click();
  await expect(page.getByText('Your question')).toBeVisible();
  release();
  await expect.poll(() => hospital.state.accounts[0].requests.length).toBe(2);
  await pressBack();
  await expect(cards(page)).toHaveText([/parking space/, /Emergency call/]);
  expect(hospital.calls('dismissRequest')).toHaveLength(1);
});
