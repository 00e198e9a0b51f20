import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Preferences } from '@capacitor/preferences';
import { get, set } from 'idb-keyval';

const onPhone = Capacitor.isNativePlatform();

/** Short texts that outlive the app; readable to whoever has the unlocked phone, so nothing secret. */
@Injectable({ providedIn: 'root' })
export class KeyValueStore {
  async get(key: string): Promise<string | undefined> {
    if (!onPhone) return get<string>(key);
    const { value } = await Preferences.get({ key });
    return value ?? undefined;
  }

  /** Where nothing can be stored, as in some private windows, the app goes on without. */
  async set(key: string, text: string): Promise<void> {
    try {
      await (onPhone ? Preferences.set({ key, value: text }) : set(key, text));
    } catch (error) {
      console.warn(`${key} can’t be stored.`, error);
    }
  }
}
