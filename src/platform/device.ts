import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { version as runtimeVersion } from '@capacitor/core/package.json';
import { Device as Phone } from '@capacitor/device';
import { Platform } from '@ionic/angular/platform';
import type { DeviceInfo } from '../records/person';
import { SETTINGS } from './settings';

/** The names by which the back end knows the systems; a phone that reports none counts as Android. */
const SYSTEM_NAMES = { android: 'Android', ios: 'iOS', windows: 'Windows', mac: 'Mac OS', unknown: 'Android' };

@Injectable({ providedIn: 'root' })
export class Device {
  private readonly platform = inject(Platform);
  private readonly settings = inject(SETTINGS);

  async ready(): Promise<void> {
    await this.platform.ready();
  }

  async describe(): Promise<DeviceInfo> {
    // An iPhone that has no id to give refuses.
    const [id, info] = await Promise.all([Phone.getId().catch(() => undefined), Phone.getInfo()]);
    return {
      cordova: Capacitor.isNativePlatform() ? runtimeVersion : undefined,
      model: info.model || undefined,
      platform: SYSTEM_NAMES[info.operatingSystem] ?? 'Android',
      uuid: id?.identifier || this.settings.fallback_device_id,
      version: info.osVersion || undefined,
      manufacturer: info.manufacturer || undefined,
      isVirtual: info.isVirtual,
    };
  }
}
