import { test as base, expect } from '@playwright/test';
import { contentItems } from '../../hospital/operations/content.ts';
import { startHospital, type Hospital } from '../../hospital/server.ts';
import { listen } from '../../hospital/listen.ts';
import { Phone, type SystemName } from './phone/phone.ts';
import { shell } from './phone/shell.ts';
import type { Plugins } from './phone/system.ts';

export { expect };

export interface AppStart {
  /** The app has been used before, in this language. Without it, and without an account, this is its first start. */
  language?: 'en' | 'ar';
  /** The name of an account that signed in at an earlier start. */
  signedInAs?: string;
  /** What the phone stores besides, or instead: `content`, `contentHeaders`, `lan`, ... */
  stored?: Record<string, string>;
  settings?: Partial<Hospital['settings']>;
  /** What plugins of the phone answer in this test; all others answer as they usually do. */
  plugins?: Plugins;
}

export type OpenApp = (start?: AppStart) => Promise<Phone>;

interface Fixtures {
  /** The kind of phone; each Playwright project has its own. */
  system: SystemName;
  /** A hospital of this test's own. */
  hospital: Hospital;
  phone: Phone;
  openApp: OpenApp;
  /** The phone's back button. */
  pressBack(): Promise<void>;
  /** Leaves a picture of the screen in test-results. */
  takeScreenshot(name: string): Promise<void>;
}

export const test = base.extend<Fixtures>({
  system: ['android', { option: true }],

  hospital: async ({}, use) => {
    const hospital = await startHospital({ settings: { payment_timeout: 100 } });
    await use(hospital);
    await hospital.stop();
  },

  phone: async ({ page, hospital, system }, use) => {
    const phone = new Phone(page, system);
    const { address, stop } = await listen(shell(phone.script, hospital));
    await phone.connect(address);
    await use(phone);
    await stop();
  },

  page: async ({ page }, use) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(String(error.stack)));
    // What a page throws, Angular catches and writes down.
    page.on('console', (line) => line.text().startsWith('ERROR ') && errors.push(line.text()));
    await page.addInitScript(tapOnlyWhatStands);
    await use(page);
    expect(errors, 'errors that nobody caught').toEqual([]);
  },

  openApp: ({ hospital, phone }, use) => use((start) => openApp(hospital, phone, start)),

  pressBack: ({ page }, use) => use(() => page.evaluate(pressBackButton)),

  takeScreenshot: ({ page }, use, testInfo) =>
    use(async (name) => {
      await page.screenshot({ path: testInfo.outputPath(`${name}.png`), animations: 'disabled' });
    }),
});

async function openApp(hospital: Hospital, phone: Phone, start: AppStart = {}) {
  const { page } = phone;
  Object.assign(hospital.settings, start.settings);
  phone.plugins = start.plugins ?? {};
  rememberEarlierStart(phone, hospital, start);
  const signedIn = start.signedInAs && page.waitForResponse('**/api/security/signin');
  await page.goto(phone.address);
  if (signedIn) await (await signedIn).finished();
  return phone;
}

function rememberEarlierStart({ texts, secrets }: Phone, hospital: Hospital, start: AppStart) {
  const { language = 'en', signedInAs, stored = {} } = start;
  if (start.language || signedInAs) {
    const items = contentItems(hospital.state, hospital.address);
    const headers = items.map(({ header }) => header).filter(({ type }) => type !== 'fbcredentials');
    texts.set('content', JSON.stringify(items).replaceAll('{{BASE}}', hospital.address));
    texts.set('contentHeaders', JSON.stringify(headers));
    texts.set('lan', JSON.stringify({ userLocale: language }));
  }
  for (const [key, text] of Object.entries(stored)) texts.set(key, text);
  if (signedInAs) {
    const account = hospital.state.accounts.find(({ personName }) => personName === signedInAs)!;
    const { personId, personName, countryCode, mobile, pin, emailId } = account;
    secrets.set('savedcredentials', JSON.stringify({ personId, personName, countryCode, mobile, pin, emailId }));
  }
}

/**
 * Runs in the page before the app, which ignores taps while a page opens or closes, and on what only holds the place of
 * records that are still to come: Playwright then waits for their end.
 */
function tapOnlyWhatStands() {
  const styles = new CSSStyleSheet();
  styles.replaceSync('ion-nav.moving, ion-nav.moving ~ *, loading-rows { pointer-events: none !important }');
  document.adoptedStyleSheets.push(styles);
}

/**
 * Runs in the page. Presses as a user does: when the next page has slid in. Ionic listens only after the start has
 * left the processor idle, and not while a press is handled.
 */
async function pressBackButton() {
  const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
  while (document.querySelector('#ion-view-container-root.moving')) await nextFrame();
  await nextFrame();
  let heard = false;
  document.addEventListener('ionBackButton', () => (heard = true), { once: true });
  while (!heard) {
    document.dispatchEvent(new Event('backbutton'));
    if (!heard) await nextFrame();
  }
}
