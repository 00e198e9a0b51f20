import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { openElsewhere } from './other-apps';

/** Opens an address outside the app: a page in the phone's browser, a store link in the store. */
@Injectable({ providedIn: 'root' })
export class SystemBrowser {
  async open(address: string): Promise<void> {
    // Older iPhones take no address with blanks or Arabic letters.
    const { href: url } = new URL(address);
    if (Capacitor.isNativePlatform()) await openElsewhere(url);
    else window.open(url, '_blank', 'noopener');
  }
}
