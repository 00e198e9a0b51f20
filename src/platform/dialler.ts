import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { openElsewhere } from './other-apps';

/** Opens the phone app with a number in it; the user starts the call. */
@Injectable({ providedIn: 'root' })
export class Dialler {
  /** Takes digits, with a plus in front and a comma for each pause. Fails where nothing takes them, as on a tablet. */
  async call(number: string): Promise<void> {
    const address = `tel:${number}`;
    if (Capacitor.isNativePlatform()) await openElsewhere(address);
    else follow(address);
  }
}

function follow(address: string) {
  const link = document.createElement('a');
  link.href = address;
  document.body.append(link);
  link.click();
  link.remove();
}
