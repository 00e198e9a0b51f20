import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { CapacitorWifi } from '@capgo/capacitor-wifi';

/** Android's word for a network whose name it doesn't tell. */
const UNKNOWN = '<unknown ssid>';

@Injectable({ providedIn: 'root' })
export class Wifi {
  /**
   * The name of the network that the phone is connected to; undefined in a browser and where the user
   * doesn't allow the precise position, without which phones keep it to themselves. Rejects without Wi-Fi.
   */
  async networkName(): Promise<string | undefined> {
    if (!Capacitor.isNativePlatform()) return undefined;
    // Asked over and over while a page shows, so the user is troubled only once.
    const { location } = await CapacitorWifi.checkPermissions();
    const allowed = location === 'prompt' ? (await CapacitorWifi.requestPermissions()).location : location;
    if (allowed !== 'granted') return undefined;
    const { ssid } = await CapacitorWifi.getSsid();
    return ssid === UNKNOWN ? undefined : ssid.replace(/^"(.*)"$/, '$1');
  }
}
