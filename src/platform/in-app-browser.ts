import { Injectable } from '@angular/core';
import { Capacitor, CapacitorCookies } from '@capacitor/core';
import { InAppBrowser as NativeBrowser } from '@capgo/capacitor-inappbrowser';
import { onIPhone } from './on-iphone';
import { watchInFrame } from './page-frame';

export interface PageEvents {
  /** A page has finished loading. In a browser, a page of another origin keeps its address to itself. */
  loaded(address?: string): void;
  /** A page can't be loaded. Browsers don't tell. */
  failed(): void;
  /** The user closed the window. Not reported for `close()`. */
  closed(): void;
}

export interface WatchedPage {
  /** Runs a script of ours in the page that is loaded. */
  run(script: string): Promise<void>;
  close(): Promise<void>;
}

/** So long, in milliseconds, taps may still reach the app once a window has opened over it. */
const LATE_TAPS = 500;

/** Pages shown over the app, with a button to close them and no address. */
@Injectable({ providedIn: 'root' })
export class InAppBrowser {
  /** A finger that trembles taps twice: below the first window would be the same once more. */
  private opening?: string;

  async open(address: string): Promise<void> {
    // Older iPhones take no address with blanks or Arabic letters.
    const { href } = new URL(address);
    if (!Capacitor.isNativePlatform()) return void window.open(href, '_blank', 'noopener');
    // An iPhone would show nothing but white.
    if (!navigator.onLine) throw new Error('There is no connection.');
    if (href === this.opening) return;
    this.opening = href;
    await openWindow(href).finally(() => setTimeout(() => (this.opening = undefined), LATE_TAPS));
  }

  /**
   * Opens a page that the app follows and fills, as a payment needs it. No event comes before the promise
   * has resolved. In a browser only pages of the app's own origin can be scripted.
   */
  watch(address: string, events: PageEvents): Promise<WatchedPage> {
    return Capacitor.isNativePlatform() ? watchInWindow(address, events) : watchInFrame(address, events);
  }

  /** Forgets what pages have stored about their visitor, as a card that the bank offers again. */
  async forgetVisitor(): Promise<void> {
    if (!Capacitor.isNativePlatform()) return;
    // Android keeps all cookies in one place, iPhones those of the window in one of its own.
    await Promise.all([CapacitorCookies.clearAllCookies(), NativeBrowser.clearAllBrowsingData()]);
  }
}

async function openWindow(address: string): Promise<string> {
  const { id } = await NativeBrowser.openWebView({
    url: address,
    title: '',
    visibleTitle: false,
    enabledSafeBottomMargin: true,
    enableZoom: true,
    handleDownloads: true,
    // Letters as large as the phone has them
    ...(Capacitor.getPlatform() === 'android' && { textZoom: 0 }),
  });
  return id;
}

async function watchInWindow(address: string, events: PageEvents): Promise<WatchedPage> {
  let current = address;
  let open = true;
  let tellId: (id: string) => void;
  const ownId = new Promise<string>((resolve) => (tellId = resolve));

  /** The first events can be faster than the answer that names the window. */
  const ifOwn = async (event: { id?: string }, act: () => void) => {
    if (event.id === (await ownId) && open) act();
  };
  const listeners = await Promise.all([
    NativeBrowser.addListener('urlChangeEvent', (event) => ifOwn(event, () => (current = event.url))),
    NativeBrowser.addListener('browserPageLoaded', (event) => ifOwn(event, () => events.loaded(current))),
    NativeBrowser.addListener('pageLoadError', (event) => ifOwn(event, () => events.failed())),
    NativeBrowser.addListener('closeEvent', (event) =>
      ifOwn(event, () => {
        forget();
        events.closed();
      }),
    ),
  ]);
  const forget = () => {
    open = false;
    for (const listener of listeners) void listener.remove();
  };

  try {
    const id = await openWindow(address);
    // Unless it is shown once more, a window goes without an event when Android's back button closes it.
    if (!onIPhone) await NativeBrowser.show({ id }).catch(() => console.info('The window is closed already.'));
    setTimeout(() => tellId(id));
    return {
      run: (script) => NativeBrowser.executeScript({ id, code: script }),
      close: async () => {
        if (!open) return;
        forget();
        await NativeBrowser.close({ id });
      },
    };
  } catch (error) {
    forget();
    throw error;
  }
}
