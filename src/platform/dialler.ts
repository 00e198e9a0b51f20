import { Injectable } from '@angular/core';
import { AppLauncher } from '@capacitor/app-launcher';
import { Capacitor } from '@capacitor/core';

/** Opens the phone app with a number in it; the user starts the call. */
@Injectable({ providedIn: 'root' })
export class Dialler {
  /** Fails where nothing takes the number, as on a tablet. */
  async call(number: string): Promise<void> {
    const address = 'tel:' + encodeURIComponent(number.replace(/\s/g, '')).replaceAll('%2B', '+');
    if (!Capacitor.isNativePlatform()) return follow(address);
    const { completed } = await AppLauncher.openUrl({ url: address });
    if (!completed) throw new Error('No app takes calls.');
  }
}

function follow(address: string) {
  const link = document.createElement('a');
  link.href = address;
  document.body.append(link);
  link.click();
  link.remove();
}
