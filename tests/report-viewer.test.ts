import type { Page } from '@playwright/test';
import type { LabEvent } from '../src/records/report.ts';
import { drawn } from './support/drawn.ts';
import { openReports } from './support/open-reports.ts';
import { pageFields } from './support/page-fields.ts';
import { openPage } from './support/pages.ts';
import { pinchOut } from './support/pinch.ts';
import { expect, test, type AppStart, type OpenApp } from './support/test.ts';

async function openReport(openApp: OpenApp, page: Page, name: string, start?: AppStart) {
  await openReports(openApp, page, start);
  await page.getByRole('button', { name }).first().click();
  await expectReport(page, name);
}

const expectReport = (page: Page, name: string) =>
  expect(page.locator('page-full-blood-count nav')).toContainText(name);

const result = (page: Page, name: string) =>
  page.locator('lab-results section', { has: page.getByRole('heading', { name, exact: true }) });

test('a result tells whether it is normal, and how it has changed over time', async ({ openApp, page }) => {
  await openReport(openApp, page, 'Blood tests, heart');
  await expect(result(page, 'Potassium')).toHaveText(/3.4\smmol\/L\s*Below the range\s*Normal range \(3.5-5.1\)/);
  await expect(result(page, 'D-dimer')).toHaveText(/0.27\smg\/L\s*Within the range\s*Normal range \(<0.50\)/);
  await expect(result(page, 'Sedimentation rate')).toHaveText(/9\smm\/h$/);

  await page.getByRole('button', { name: 'Trend: Potassium' }).click();
  const chart = page.locator('.chart1');
  await expect(chart.locator('circle')).toHaveCount(2);
  await expect(chart.locator('rect')).toBeVisible();
  // A later point would cover the end of a value.
  await expect(chart.locator('.value ~ circle')).toHaveCount(0);
  await expect(page.getByText('Normal range: 3.5-5.1')).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Dismiss' }).click();
  await expect(result(page, 'Potassium')).toBeVisible();
});

test('whatever a laboratory writes shows as written, and nothing pushes it off the screen', async ({
  hospital,
  openApp,
  page,
}) => {
  const at = (date: string, value: string) => ({ 'Event Date': date, Result_num: value });
  const cells = Array.from({ length: 12 }, (_, hour) => `<td>${hour}:00&nbsp;Glucose</td>`).join('');
  const events: LabEvent[] = [
    { Test: 'Hepatitis B antigen', Result_num: 'Positive', Range: 'Negative', 'Normalcy Ind': 'H' },
    {
      Test: 'Platelets',
      Result_num: '<5,000',
      Uom: '/µL',
      Range: '150,000-400,000',
      'Normalcy Ind': 'L',
      'Event History': [
        at('20260301T080000', '750,000'),
        at('2026-03-02T08:00', '250,000'),
        at('2026-04-01T08:00', 'Clotted'),
      ],
    },
    {
      Test: 'Potassium',
      Result_num: '7.1',
      'Normalcy Ind': 'HH',
      Result_num_str: 'Called to the ward.\nPlease repeat.',
    },
    { Test: 'Sodium', Result_num: 140, Uom: 'null', Range: 'null', 'Normalcy Ind': 'null', Result_num_str: 'null' },
    { Test: 'Lead', Result_Str: '<LOD' },
    { Test: 'Glucose over the day', Result_Str: `<table><tr>${cells}</tr></table>` },
  ];
  hospital.reply('files', () => new Response(JSON.stringify({ Events: events }).replaceAll('\\n', '\n')));
  await openReport(openApp, page, 'Blood tests, heart');
  await expect(result(page, 'Hepatitis B antigen')).toHaveText(
    /Positive\s*Above the range\s*Normal range \(Negative\)/,
  );
  await expect(result(page, 'Sodium')).toHaveText(/^\s*Sodium\s*140\s*$/);
  await expect(result(page, 'Lead')).toContainText('<LOD');
  await expect(page.locator('report-attachments')).toHaveCount(0);
  await expect(result(page, 'Potassium')).toHaveText(/7.1\s*HH\s*Called to the ward.\nPlease repeat.$/);
  await expect(page.getByText('(150,000-400,000)')).toBeInViewport({ ratio: 1 });

  await page.getByRole('button', { name: 'Trend: Platelets' }).click();
  await expect(page.locator('.chart1 .value')).toHaveText(['750,000', '250,000', '<5,000']);
  await expect(page.locator('page-graph-modal .fact')).toHaveText(/1 Apr 26 08:00\s*Clotted/);
});

test('what shows is the report that was reached last, however late an answer comes', async ({
  hospital,
  openApp,
  page,
}) => {
  await openReport(openApp, page, 'Blood count and iron');
  await expect(result(page, 'Ferritin')).toBeVisible();

  const release = hospital.hold('files');
  await page.getByRole('button', { name: 'Next report' }).click();
  await expectReport(page, 'Thyroid profile');
  await expect(result(page, 'Ferritin')).toHaveCount(0);
  hospital.restore('files');
  const lateAnswer = page.waitForResponse(/files/);
  await page.getByRole('button', { name: 'Previous report' }).click();
  await expect(result(page, 'Ferritin')).toBeVisible();
  release();
  await drawn(page, lateAnswer);
  await expect(result(page, 'TSH')).toHaveCount(0);

  hospital.fail('files', 500, { message: 'The laboratory is closed.' });
  await page.getByRole('button', { name: 'Next report' }).click();
  await expect(page.getByText('The laboratory is closed.')).toBeVisible();
  await expect(result(page, 'Ferritin')).toHaveCount(0);
  hospital.restore('files');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(result(page, 'TSH')).toBeVisible();
});

test('a list that has stood open for long still opens its reports', async ({ hospital, openApp, page }) => {
  const chart = hospital.state.charts.of('U1');
  const { accessToken } = chart;
  chart.accessToken = 'ended';
  await openReports(openApp, page);
  const report = page.getByRole('button', { name: 'Blood count and iron' }).first();
  await expect(report).toBeVisible();
  chart.accessToken = accessToken;
  await report.click();
  await expect(result(page, 'Ferritin')).toBeVisible();
  await page.getByRole('button', { name: 'Next report' }).click();
  await expect(result(page, 'TSH')).toBeVisible();
  expect(hospital.calls('visits/reports')).toHaveLength(2);
});

test('a web page that can’t be reached says so, and is there at the next try', async ({ hospital, openApp, page }) => {
  hospital.disconnect('files');
  await openReport(openApp, page, 'Heartbeat over 24 hours');
  await expect(page.getByText('the page can’t be reached')).toBeVisible();
  hospital.restore('files');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.frameLocator('outside-page iframe').getByText('Harmless early beats')).toBeVisible();
  await expect(page.getByText('the page can’t be reached')).toHaveCount(0);
});

test('a PDF that never comes is given up, and is there at the next try', async ({ hospital, openApp, page }) => {
  await page.clock.install();
  const release = hospital.hold('files');
  await openReport(openApp, page, 'Ultrasound of the heart');
  await expect.poll(() => hospital.calls('files').length).toBe(1);
  // iPhones wait for the whole document.
  await page.clock.fastForward(301_000);
  await expect(page.getByText('An error occurred while loading the PDF.')).toBeVisible();
  release();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.locator('pdf-view').getByText('Palpitations for two months')).toBeVisible();
});

test('a web page goes with its report, also while the next one is slow', async ({ hospital, openApp, page }) => {
  const next = hospital.state.charts.of('U1').reports.find(({ record }) => record.eventDesc === 'X-ray of the chest')!;
  next.record = { ...next.record, format: 'URLFORMAT', url: '{{BASE}}static/tos/en.html' };
  await openReport(openApp, page, 'Heartbeat over 24 hours');
  const frame = page.frameLocator('outside-page iframe');
  await expect(frame.getByText('Harmless early beats')).toBeVisible();

  const release = hospital.hold('static/tos');
  await page.getByRole('button', { name: 'Next report' }).click();
  await expectReport(page, 'X-ray of the chest');
  await expect(frame.getByText('Harmless early beats')).toHaveCount(0);
  release();
  await expect(frame.getByRole('heading').first()).toBeVisible();
});

test('the report that was tapped is shared and downloaded, also from the next one', async ({
  hospital,
  openApp,
  page,
  system,
}) => {
  test.skip(system === 'iphone', 'iPhones leave that to their browser.');
  const asked: [string, unknown][] = [];
  const answers = (name: string, answer?: unknown) => (options: unknown) => (asked.push([name, options]), answer);
  const place = 'file:///Documents/report.pdf';
  await openReport(openApp, page, 'Blood count and iron', {
    plugins: {
      Share: { share: answers('share', {}) },
      Filesystem: { getUri: answers('getUri', { uri: place }) },
      FileTransfer: { downloadFile: answers('download', {}) },
      FileOpener: { open: answers('open') },
    },
  });
  const { record, pdf } = hospital.state.charts
    .of('U1')
    .reports.find(({ record }) => record.eventDesc === 'Blood count and iron')!;
  const address = pdf.replace('{{BASE}}', hospital.address);

  const release = hospital.hold('convertToPDF');
  await page.getByRole('button', { name: 'Share' }).click();
  await page.getByRole('button', { name: 'Download' }).click();
  await expect.poll(() => hospital.calls('convertToPDF').length).toBe(2);
  await page.getByRole('button', { name: 'Next report' }).click();
  await expectReport(page, 'Thyroid profile');
  release();

  await expect(page.getByText(`Saved to ${place}`)).toBeVisible();
  await page.getByRole('button', { name: 'open' }).click();
  await expect.poll(() => asked.map(([name]) => name).sort()).toEqual(['download', 'getUri', 'open', 'share']);
  const wishes = Object.fromEntries(asked) as Record<string, object>;
  expect(JSON.stringify(wishes['share'])).toContain(address);
  expect(wishes['getUri']).toMatchObject({ path: `U1_${record.reportId.replace(/[^\w-]/g, '_')}.pdf` });
  expect(wishes['download']).toMatchObject({ url: address, path: place });
  expect(wishes['open']).toMatchObject({ filePath: place, contentType: 'application/pdf' });

  hospital.reply('convertToPDF', { status: 'FAILURE', message: 'The printer is out of order.' });
  await page.getByRole('button', { name: 'Download' }).click();
  await expect(page.getByText('The printer is out of order.')).toBeVisible();
  hospital.fail('convertToPDF');
  await page.getByRole('button', { name: 'Share' }).click();
  await expect(page.getByText('Please check your connection and try again.')).toBeVisible();
});

test('an iPhone shows documents and keeps reports in its own browser', async ({ hospital, openApp, page, system }) => {
  test.skip(system !== 'iphone', 'Others have no viewer of their own, and save files.');
  await openReport(openApp, page, 'Blood count and iron');
  const filesAsked = () => hospital.calls('files').length;
  const before = filesAsked();
  await page.getByRole('button', { name: 'Download' }).click();
  await expect.poll(filesAsked).toBe(before + 1);

  await page.getByRole('button', { name: 'Dismiss' }).click();
  await page.getByText('Documents', { exact: true }).click();
  await page.getByRole('button', { name: /^Exercises for your shoulder/ }).click();
  await expect.poll(filesAsked).toBe(before + 2);
});

test('a PDF is drawn in the app and zoomed by two fingers or by the buttons', async ({ hospital, openApp, page }) => {
  hospital.reply('files', () => new Response('This is no PDF.'));
  await openReport(openApp, page, 'Ultrasound of the heart');
  await expect(page.getByText('Invalid or corrupted PDF file.')).toBeVisible();
  hospital.restore('files');
  await page.getByRole('button', { name: 'Try again' }).click();

  const width = async () => (await page.locator('.page').first().boundingBox())?.width ?? 0;
  const report = page.locator('pdf-view');
  await expect(report.getByText('Palpitations for two months')).toBeVisible();
  const fitting = await width();
  await pinchOut(page, { x: 195, y: 500 }, 2.5);
  await expect.poll(width).toBeGreaterThan(fitting * 1.5);

  await page.getByRole('button', { name: 'Dismiss' }).click();
  await openPage(page, 'PdfViewer', pageFields(hospital)['PdfViewer']);
  const viewer = page.locator('#viewerContainer > #viewer.pdfViewer');
  await expect(viewer.locator('.page').first()).toBeVisible();
  const before = await width();
  await page.getByRole('button', { name: '+' }).click();
  await expect.poll(width).toBeGreaterThan(before);
  await page.getByRole('button', { name: '-' }).click();
  await page.getByRole('button', { name: '-' }).click();
  await expect.poll(width).toBeLessThan(before);
});

test('the pictures of a report open large and follow each other round', async ({ hospital, openApp, page }) => {
  const { reports } = hospital.state.charts.of('U1');
  const [shoulder, chest] = reports.flatMap(({ record }) => record.attachments ?? []);
  shoulder.files = [...shoulder.files, ...chest.files] as typeof shoulder.files;
  await openReport(openApp, page, 'X-ray of the right shoulder');

  await page.getByRole('button', { name: 'Picture 2' }).click();
  const picture = page.locator('ion-modal img');
  const addresses = await page
    .locator('report-attachments img')
    .evaluateAll((all) => all.map((one) => one.getAttribute('src')!));
  await expect(picture).toHaveAttribute('src', addresses[1]);
  await page.getByRole('button', { name: 'Next picture' }).click();
  await expect(picture).toHaveAttribute('src', addresses[0]);
  await expect(page.getByText('1 / 2'), 'for those who listen').toBeAttached();
  await page.getByRole('button', { name: 'Previous picture' }).click();
  await expect(picture).toHaveAttribute('src', addresses[1]);

  const width = async () => (await picture.boundingBox())!.width;
  expect(await width()).toBe(390);
  await pinchOut(page, { x: 195, y: 400 }, 2);
  await expect.poll(width).toBeCloseTo(780);
});

test('a report from outside runs no script and takes nobody out of the app', async ({ hospital, openApp, page }) => {
  const terms = `${hospital.address}static/tos/en.html`;
  hospital.reply('files', () => {
    const attack = 'document.title = `stolen`';
    return new Response(`<HTML><script>${attack}</script><img src="x" onerror="${attack}"><form action="${terms}">
      <iframe src="${terms}"></iframe><a href="javascript:${attack}">Trap</a>
      <a href="${terms}" target="_top">Your result</a></form></HTML>`);
  });
  await openReport(openApp, page, 'X-ray of the right shoulder');
  const report = page.locator('#htmlresult');
  await expect(report).toContainText('Your result');
  await expect(report.locator('script, iframe, form')).toHaveCount(0);

  await report.getByText('Trap').click();
  const opened = page.waitForEvent('popup');
  await report.getByText('Your result').click();
  await expect(await opened).toHaveURL(terms);
  await expect(report).toContainText('Your result');
  await expect(page).not.toHaveTitle('stolen');
});
