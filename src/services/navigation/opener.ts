import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { Resource } from '../../pages/resource/resource';
import { InAppBrowser } from '../../platform/in-app-browser';
import { SystemBrowser } from '../../platform/system-browser';
import { Navigation } from './navigation';

/** The hospital's terms of use, its privacy policy and its rules for refunds. */
export type Policy = 'tos' | 'pp' | 'rc';

const WEB = ['http:', 'https:'];
const STORE = [...WEB, 'market:', 'itms-apps:', 'itms-appss:'];

/** The one way to addresses that come from outside; any but the expected kinds open nothing. */
@Injectable({ providedIn: 'root' })
export class Opener {
  private readonly resource = inject(Resource);
  private readonly platform = inject(Platform);
  private readonly navigation = inject(Navigation);
  private readonly inAppBrowser = inject(InAppBrowser);
  private readonly systemBrowser = inject(SystemBrowser);

  /** Shows a web page over the app. */
  openWeb(address: string | null | undefined) {
    if (isWebAddress(address)) this.openIn(this.inAppBrowser, address);
  }

  /**
   * Where a tap in outside content has hit a link: shows its page over the app, never in the app's place. Telephone
   * numbers are dialled as on every page, and e-mail addresses go to the phone, which leaves the app as it is.
   */
  follow(tap: Event) {
    // Some browsers follow links of any element, as of a formula.
    const link = (tap.target as Element).closest('a, [href]');
    if (!link) return;
    const address = link.getAttribute('href');
    if (isAddress(address, ['mailto:'])) return;
    tap.preventDefault();
    if (isAddress(address, ['tel:'])) this.resource.callNumber(lineIn(address));
    else this.openWeb(address);
  }

  /** Shows a PDF that opens without a token: iOS has a good viewer of its own, in its browser. */
  openPdf(address: string | null | undefined, browser: Pick<SystemBrowser, 'open'> = this.systemBrowser) {
    if (!isWebAddress(address)) return this.resource.showError('');
    if (this.platform.is('ios')) this.openIn(browser, address);
    else void this.navigation.push('PdfViewer', { url: address });
  }

  /** Shows a PDF that belongs to a report, which stays behind it. */
  openAttachment(address: string | null | undefined) {
    this.openPdf(address, this.inAppBrowser);
  }

  /** Shows a policy in the current language, from the back end unless it is kept elsewhere. */
  openPolicy(policy: Policy, place = this.resource.api_url) {
    this.openWeb(`${place}static/${policy}/${encodeURIComponent(this.resource.lan ?? 'en')}.html`);
  }

  /** Leaves the app for the page of a newer version. */
  openStore(address: string | null | undefined) {
    if (isAddress(address, STORE)) this.openIn(this.systemBrowser, address);
  }

  private openIn(browser: Pick<SystemBrowser, 'open'>, address: string) {
    browser.open(address).catch((failure) => this.resource.showError(failure));
  }
}

/** Whether an address from outside may be shown at all: others could run as scripts of the app. */
export function isWebAddress(address: string | null | undefined): address is string {
  return isAddress(address, WEB);
}

/** Of "tel:%2B971%204%20000%200001", the number as people write it. */
const lineIn = (address: string) =>
  address
    .replace(/^\s*tel:/i, '')
    .replace(/%2b/i, '+')
    .replace(/%../g, ' ');

function isAddress(address: string | null | undefined, kinds: string[]): address is string {
  return kinds.some((kind) => String(address).trim().toLowerCase().startsWith(kind));
}
