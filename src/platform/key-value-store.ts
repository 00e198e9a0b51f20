import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Preferences } from '@capacitor/preferences';
import { del, get, set } from 'idb-keyval';

/** Texts that outlive the app; readable to whoever has the unlocked phone, so nothing secret. */
@Injectable({ providedIn: 'root' })
export class KeyValueStore {
  private readonly onPhone = Capacitor.isNativePlatform();

  async get(key: string): Promise<string | undefined> {
    if (!this.onPhone) return get<string>(key);
    const { value } = await Preferences.get({ key });
    return value ?? undefined;
  }

  set(key: string, text: string): Promise<void> {
    return this.onPhone ? Preferences.set({ key, value: text }) : set(key, text);
  }

  remove(key: string): Promise<void> {
    return this.onPhone ? Preferences.remove({ key }) : del(key);
  }
}
