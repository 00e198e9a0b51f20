import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { CapacitorWifi } from '@capgo/capacitor-wifi';

/** Android's word for a network whose name it doesn't tell. */
const UNKNOWN = '<unknown ssid>';

@Injectable({ providedIn: 'root' })
export class Wifi {
  /** The user doesn't tell where the phone is, and has been asked. */
  isRefused = false;

  /**
   * The name of the network that the phone is connected to; undefined in a browser and where the user
   * doesn't allow the precise position, without which phones keep it to themselves. Rejects without Wi-Fi.
   */
  async networkName(): Promise<string | undefined> {
    if (!Capacitor.isNativePlatform()) return undefined;
    let { location } = await CapacitorWifi.checkPermissions();
    // Android says 'denied' also of who has only closed its question, and asks them again. Once while the app runs: pages
    // look over and over.
    if (location !== 'granted' && !this.isRefused) ({ location } = await CapacitorWifi.requestPermissions());
    this.isRefused = location !== 'granted';
    if (this.isRefused) return undefined;
    const { ssid } = await CapacitorWifi.getSsid();
    return ssid === UNKNOWN ? undefined : ssid.replace(/^"(.*)"$/, '$1');
  }
}
