import type { Hospital } from '../hospital/server.ts';
import { drawn } from './support/drawn.ts';
import { openReports } from './support/open-reports.ts';
import { openPage } from './support/pages.ts';
import { expect, test } from './support/test.ts';

/** The titles of a patient's laboratory and radiology reports, as the hospital has them. */
const titlesOf = ({ state }: Hospital, uhid: string) =>
  state.charts
    .of(uhid)
    .reports.map(({ record }) => record)
    .filter(({ recordType }) => recordType !== 'CLNT')
    .map(({ format, eventDesc, eventGroupDesc }) => (format === 'CLOBFORMAT' ? eventDesc : eventGroupDesc)!);

test('reports come page by page, each under its patient’s name', async ({ hospital, openApp, page }) => {
  const rows = page.locator('report-rows b');
  const [amals, samis] = ['U1', 'U2'].map((uhid) => titlesOf(hospital, uhid));
  const release = hospital.hold('visits/reports');
  await openReports(openApp, page);
  await expect.poll(() => hospital.calls('visits/reports')).toHaveLength(1);
  hospital.restore('visits/reports');
  await page.getByRole('radio', { name: 'Sami' }).click();
  await expect(rows).toHaveText(samis.slice(0, 15));
  const late = page.waitForResponse('**/visits/reports');
  release();
  await drawn(page, late);
  await expect(page.getByRole('heading', { name: 'Mr. Sami Karim' })).toBeVisible();
  await expect(rows).toHaveText(samis.slice(0, 15));

  await page.getByRole('radio', { name: 'Amal' }).click();
  await expect(rows).toHaveText(amals.slice(0, 15));
  hospital.fail('visits/reports', 503, { message: 'The archive is closed for a moment.' });
  await rows.last().scrollIntoViewIfNeeded();
  await expect(page.getByText('The archive is closed for a moment.')).toBeVisible();
  hospital.restore('visits/reports');
  await page.getByRole('button', { name: 'try again' }).click();
  await expect(rows).toHaveText(amals.slice(0, 30));
  while (!(await page.getByText('No More Reports').isVisible())) await rows.last().scrollIntoViewIfNeeded();
  await expect(rows).toHaveText(amals);

  await rows.last().click();
  await expect(page.locator('page-full-blood-count')).toContainText(amals.at(-1)!);
  expect(hospital.calls('visits/reports')[0].body).toEqual({ patientId: 'U1', type: 'LBIN,RDIN', page: 0 });
});

test('a first page that leaves room on the screen can be pulled for the next', async ({ hospital, openApp, page }) => {
  const reports = hospital.state.charts.of('U1').reports.map(({ record }) => record);
  hospital.reply('visits/reports', ({ body }: { body: { page: number } }) => ({
    status: 'SUCCESS',
    data: { reports: reports.slice(3 * body.page, 3 * body.page + 3) },
  }));
  await openReports(openApp, page);
  const rows = page.locator('report-rows b');
  await expect(rows).toHaveCount(3);
  await rows.last().hover();
  await page.mouse.wheel(0, 200);
  await expect(rows).toHaveCount(6);
  expect(hospital.calls('visits/reports')).toHaveLength(2);
});

test('clinical notes have a page of their own', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openPage(page, 'RecentReports', { source: 'CLH', uhid: 'U2' });
  await expect(page.getByRole('heading', { name: 'Clinical notes' })).toBeVisible();
  expect(hospital.calls('visits/reports')[0].body).toEqual({ patientId: 'U2', type: 'CLNT', page: 0 });
});

test('without linked records the page shows the way to link one', async ({ hospital, openApp, page }) => {
  hospital.state.accounts.find(({ personId }) => personId === 'PER1')!.linkedPatients = [];
  await openReports(openApp, page);
  await page.getByRole('button', { name: 'Link a hospital record' }).click();
  await expect(page.getByRole('heading', { name: 'Linked records' })).toBeVisible();
  expect(hospital.calls('visits/reports')).toEqual([]);
});
