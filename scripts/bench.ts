import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import type { HttpBindings } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { chromium, type Page } from '@playwright/test';
import { Hono, type Context } from 'hono';
import { listen } from '../hospital/listen.ts';
import { startHospital } from '../hospital/server.ts';
import { chromiumOrChrome } from './chromium.ts';
import { unwatchedPages } from './unwatched-pages.ts';

/** Measures the built app, with the content of a large hospital group, on a processor as slow as a cheap phone's. */
const SLOWER = 4;
const STARTS = 15;
const VISITS = 50;

const blankApp = join(import.meta.dirname, 'blank-app');
execFileSync('ng', ['build'], { cwd: blankApp, stdio: 'ignore' });

const hospital = await startHospital({ large: true });
const blank = await serveBlankApp();
const browser = await chromium.launch(chromiumOrChrome());

const evaluateIn = await unwatchedPages(browser, SLOWER);
const measureStart = (address: string) => evaluateIn<number>(address, `(${pageDrawn})(1)`);
const blankStarts: number[] = [];
const appStarts: number[] = [];
// The first start fills the browser's cache and the app's store.
for (let start = 0; start <= STARTS; start++) {
  blankStarts[start] = await measureStart(blank.address);
  appStarts[start] = await measureStart(hospital.address);
}
compare('Start until the home page can be used', appStarts.slice(1), blankStarts.slice(1));

const blankPage = await openSlowly(blank.address);
const appPage = await openSlowly(hospital.address);
const blankOpenings: number[] = [];
const appOpenings: number[] = [];
const memory = [await usedMegabytes(appPage)];
for (let visit = 1; visit <= VISITS; visit++) {
  blankOpenings.push(await visitPage(blankPage, 'Greet'));
  appOpenings.push(await visitPage(appPage, 'Book an appointment'));
  if (visit % 10 === 0) memory.push(await usedMegabytes(appPage));
}
compare('Tap until the next page is drawn', appOpenings, blankOpenings);
console.info(`Memory after every 10 pages opened and closed: ${memory.join(', ')} MB`);

await browser.close();
await hospital.stop();
await blank.stop();

function serveBlankApp() {
  const onFound = (_path: string, c: Context) => c.header('Cache-Control', 'public, max-age=3600');
  const root = join(blankApp, 'dist/browser');
  return listen(new Hono<{ Bindings: HttpBindings }>().get('*', serveStatic({ root, onFound })));
}

/** Runs in the page: the time at which so many pages stand on the stack and the top one has been drawn. */
async function pageDrawn(count: number): Promise<number> {
  const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(resolve));
  const drawn = () => {
    const pages = document.querySelectorAll('ion-nav > .ion-page');
    return pages.length === count && !pages[count - 1].matches('.ion-page-invisible');
  };
  while (!drawn()) await nextFrame();
  return nextFrame();
}

/** Tells each time as a ratio to the one beside it, as the machine may slow down meanwhile. */
function compare(what: string, app: number[], blank: number[]) {
  const ratio = median(app.map((time, pair) => time / blank[pair]));
  console.info(`${what}: ${Math.round(median(app))} ms; in a blank app: ${Math.round(median(blank))} ms`);
  console.info(`That is ${ratio.toFixed(2)} times the blank app; aim: at most 1.2`);
}

async function openSlowly(address: string): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  await page.goto(address);
  await page.evaluate(pageDrawn, 1);
  return page;
}

/** Opens the page behind a button and goes back: the time from the tap until the page was drawn. */
async function visitPage(page: Page, name: string): Promise<number> {
  await page.bringToFront();
  const time = await tapUntilDrawn(page, name);
  await goBack(page);
  return time;
}

async function tapUntilDrawn(page: Page, name: string): Promise<number> {
  const button = page.getByRole('button', { name, exact: true });
  const tapped = button.evaluate(
    (element) => new Promise<number>((resolve) => element.addEventListener('click', (tap) => resolve(tap.timeStamp))),
  );
  await button.click();
  return (await page.evaluate(pageDrawn, 2)) - (await tapped);
}

async function goBack(page: Page): Promise<void> {
  // The app ignores the back button until the next page has slid in and covers this one.
  await page.locator('ion-nav > .ion-page-hidden').waitFor({ state: 'attached' });
  await page.evaluate(() => void document.dispatchEvent(new Event('backbutton')));
  await page.evaluate(pageDrawn, 1);
}

async function usedMegabytes(page: Page): Promise<number> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  await devtools.detach();
  return Math.round(usedSize / 1e5) / 10;
}

function median(values: number[]): number {
  return values.toSorted((a, b) => a - b)[values.length >> 1];
}
