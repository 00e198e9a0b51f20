import { chromium, type Locator } from '@playwright/test';
import { startHospital } from '../hospital/server.ts';
import { openPage, pushPage, returnHome } from '../tests/support/pages.ts';
import { chooseCountry, enterNumber, enterPin } from '../tests/support/sign-in.ts';
import { moreOf } from '../tests/support/tasks.ts';
import { chromiumOrChrome } from './chromium.ts';

/**
 * Tells for how long the built app stops at a time, on a processor as slow as a cheap phone's, for a family with the
 * records of ten years: while lists open and are read to their end, and while somebody types.
 */
const SLOWER = 4;
const AIM = 200;

const LISTS = [
  ...['Appointment', 'Broadcast', 'Contact', 'CountryCode', 'Help', 'History', 'MyRequest', 'Prescriptions'],
  ...['RecentReports', 'Schedule', 'Services', 'Wallet', 'Todo'],
];

const hospital = await startHospital({ large: true });
const browser = await chromium.launch(chromiumOrChrome());
const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
const devtools = await page.context().newCDPSession(page);
await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
await page.addInitScript(() => {
  window.freezes = [];
  new PerformanceObserver((tasks) => {
    window.freezes.push(...tasks.getEntries().map(({ duration }) => Math.round(duration)));
  }).observe({ type: 'longtask', buffered: true });
});
const freezes: { during: string; longest: number }[] = [];

await page.goto(hospital.address);
await pushPage(page, 'Account');
await chooseCountry(page, 'KINGDOM', '+44 United Kingdom');
await enterNumber(page, '7400123456');
await enterPin(page, '2345');
await page.getByRole('heading', { name: 'Welcome, Daniel Brooks' }).waitFor();
await page.reload();
await page.getByRole('heading', { name: 'Welcome, Daniel Brooks' }).waitFor();
// The rest of the start follows while somebody looks at the home page.
await page.waitForTimeout(3000);
await note('the start');

const topPage = page.locator('ion-nav > .ion-page').last();
for (const name of LISTS) {
  await openPage(page, name);
  await note(`${name} opens`);
  await readToTheEnd(topPage.locator('ion-content').first());
  await note(`${name} is read to its end`);
  await typeIn(topPage, name);
  if (name === LISTS.at(-1)) break;
  await returnHome(page);
  await note(`${name} closes`);
}
await moreOf(page, 'Questions before your knee operation').last().click();
await page.locator('ion-popover').getByRole('button', { name: 'Done' }).click();
await page.locator('page-clinical-forms section').first().waitFor();
await note('a form opens over all tasks');
await typeIn(page.locator('page-clinical-forms'), 'a form');

freezes.sort((one, other) => other.longest - one.longest);
console.info(`Longest freezes; aim: at most ${AIM} ms`);
for (const { during, longest } of freezes.slice(0, 8)) console.info(`${String(longest).padStart(6)} ms, ${during}`);

await browser.close();
await hospital.stop();

/** What has happened since the last call. */
async function note(during: string) {
  await page.waitForTimeout(300);
  const latest = await page.evaluate(() => window.freezes.splice(0));
  freezes.push({ during, longest: Math.max(0, ...latest) });
}

async function readToTheEnd(content: Locator) {
  for (let height = -1, next = 0; next > height;) {
    height = next;
    next = await content.evaluate(async (element) => {
      const scroller = await (element as unknown as { getScrollElement(): Promise<HTMLElement> }).getScrollElement();
      scroller.scrollTop = scroller.scrollHeight;
      await new Promise((resolve) => setTimeout(resolve, 200));
      return scroller.scrollHeight;
    });
  }
}

async function typeIn(place: Locator, name: string) {
  const field = place.locator('input:is([type=text], [type=search], :not([type])), textarea').first();
  if (!(await field.isVisible())) return;
  await field.pressSequentially('abc', { delay: 200 });
  await note(`somebody types in ${name}`);
}

declare global {
  interface Window {
    freezes: number[];
  }
}
