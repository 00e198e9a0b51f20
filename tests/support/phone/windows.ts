import type { Page } from '@playwright/test';
import type { Phone } from './phone.ts';
import { Rejection } from './system.ts';

const PLUGIN = 'CapgoInAppBrowser';
const BLANK = 'about:blank';

interface Window {
  id: string;
  url: string;
  code: string;
}

const windows = new Map<string, Page>();
/** Android listens to its back button there only once a window that shows is shown again. */
const deaf = new WeakSet<Page>();

/** Shows a page in a window over the app, and tells the app where it leads. */
export async function openWindow({ url }: Window, phone: Phone) {
  const id = crypto.randomUUID();
  const opening = phone.page.waitForEvent('popup');
  await phone.page.evaluate((address) => void window.open(address, '_blank', 'noopener'), url);
  const opened = await opening;
  windows.set(id, opened);
  deaf.add(opened);

  const tellLoaded = async () => {
    const url = opened.url();
    if (url === BLANK) return;
    if (url.startsWith('chrome-error:')) {
      if (!phone.system.explainsFailures) await opened.goto(BLANK);
      await phone.emit(PLUGIN, 'pageLoadError', { id });
      // Android's own page has loaded in its place.
      if (phone.system.explainsFailures) await phone.emit(PLUGIN, 'browserPageLoaded', { id });
      return;
    }
    await phone.emit(PLUGIN, 'urlChangeEvent', { id, url });
    await phone.emit(PLUGIN, 'browserPageLoaded', { id });
  };
  opened.on('close', () => {
    windows.delete(id);
    void phone.emit(PLUGIN, 'closeEvent', { id, url: opened.url() });
  });
  // A phone that ends the app closes its windows, too.
  phone.page.once('domcontentloaded', () => opened.close());
  // The first page may be there already, and the user may close the window before.
  const follow = () => {
    opened.on('load', tellLoaded);
    return tellLoaded();
  };
  opened.waitForLoadState().then(follow, () => undefined);
  return { id };
}

export function showWindow({ id }: Window) {
  deaf.delete(find(id));
}

/** Android's back button, in a window over the app. */
export function pressBackIn(opened: Page) {
  if (deaf.has(opened)) opened.removeAllListeners('close');
  return opened.close();
}

/** Nobody hears how the script has ended. */
export function runScript({ id, code }: Window) {
  find(id)
    .evaluate(code)
    .catch(() => undefined);
}

export function closeWindow({ id }: Window) {
  return find(id).close();
}

function find(id: string) {
  const opened = windows.get(id);
  if (!opened) throw new Rejection('WebView is not initialized');
  return opened;
}
