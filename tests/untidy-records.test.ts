import { contentItems } from '../hospital/operations/content.ts';
import { pageFields } from './support/page-fields.ts';
import { openPage, pageNames } from './support/pages.ts';
import { expect, test } from './support/test.ts';

type Change = (value: unknown, name?: string) => unknown;

/** Every list has entries without anything, and in its last record `{}` stands where lists should. */
const withGaps: Change = (value) => {
  if (!Array.isArray(value)) return inRecord(value, withGaps);
  const lastButNotOnly = value.length > 1 ? value.length - 1 : undefined;
  const entries = value.map((entry, index) =>
    index === lastButNotOnly ? inRecord(entry, withoutLists) : withGaps(entry),
  );
  return [null, ...entries, null];
};

/** `{}` stands where lists should, but for the two that the app can't start without. */
const withoutLists: Change = (value, name) => {
  if (Array.isArray(value)) return name === 'languages' || name === 'localization' ? value : {};
  return inRecord(value, withoutLists);
};

function inRecord(value: unknown, change: Change) {
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, change(inner, name)]));
}

for (const { lists, change, closed } of [
  { lists: 'gaps in all lists', change: withGaps, closed: [] },
  // Where no records can be read, there are none to choose from.
  { lists: 'something else where lists should be', change: withoutLists, closed: ['PatientsManage'] },
]) {
  test(`the app starts and every page opens with ${lists}`, async ({ hospital, openApp, page }) => {
    const given = pageFields(hospital);
    const content = contentItems(hospital.state, hospital.address).map((item) => inRecord(item, change));
    await page.route(/\/api\/(?!content)/, async (route) => {
      const response = await route.fetch();
      await route.fulfill({ response, json: change(await response.json()) });
    });
    const errors: string[] = [];
    page.on('console', (message) => {
      if (message.text().startsWith('ERROR')) errors.push(message.text());
    });
    await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
    await openApp({ signedInAs: 'Daniel Brooks', stored: { content: JSON.stringify(content) } });
    await expect(page.getByText('Daniel Brooks')).toBeVisible();
    for (const name of await pageNames(page)) {
      // The first two send home whoever is signed in.
      if (['Account', 'SplashScreen', ...closed].includes(name)) continue;
      await test.step(name, async () => {
        await openPage(page, name, given[name]);
        expect.soft(errors.splice(0), name).toEqual([]);
      });
    }
  });
}

test('a new patient, of whom the services know nothing and say no more than that, reads that there is nothing yet', async ({
  hospital,
  openApp,
  page,
}) => {
  const lists = ['getupcoming', 'visits/list', 'reports', 'prescriptions', 'getreports', 'getPatientTasks'];
  for (const operation of [...lists, 'getavailability', 'getDepositBalance'])
    hospital.reply(operation, { status: 'FAILURE' });
  await openApp({ signedInAs: 'Amal Karim' });
  await expect(page.getByText('Amal Karim')).toBeVisible();
  const none = {
    Appointment: 'No appointments',
    History: 'No visits yet',
    RecentReports: 'No reports yet',
    Prescriptions: 'No prescriptions yet',
    Todo: 'Nothing to do right now',
    Testing: 'No appointments',
    Wallet: 'INR –',
  };
  const given = pageFields(hospital);
  for (const [name, text] of Object.entries(none)) {
    await openPage(page, name, given[name]);
    await expect.soft(page.getByText(text).filter({ visible: true }).first(), name).toBeVisible();
  }
  await openPage(page, 'RecentReports');
  await page.locator('ion-segment-button', { hasText: 'Documents' }).click();
  await expect(page.getByText('You have no reports shared by Doctor')).toBeVisible();
});
