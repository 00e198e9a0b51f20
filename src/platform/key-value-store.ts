import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Preferences } from '@capacitor/preferences';
import { get, set } from 'idb-keyval';

const onPhone = Capacitor.isNativePlatform();

/**
 * Short texts that outlive the app; readable to whoever has the unlocked phone, so nothing secret.
 * Where nothing can be stored, as in some private windows, that is logged and the app goes on without.
 */
@Injectable({ providedIn: 'root' })
export class KeyValueStore {
  get(key: string): Promise<string | undefined> {
    return unlessBroken(async () => {
      if (!onPhone) return get<string>(key);
      return (await Preferences.get({ key })).value ?? undefined;
    });
  }

  async set(key: string, text: string): Promise<void> {
    await unlessBroken(() => (onPhone ? Preferences.set({ key, value: text }) : set(key, text)));
  }
}

async function unlessBroken<Result>(access: () => Promise<Result>): Promise<Result | undefined> {
  try {
    return await access();
  } catch (error) {
    console.warn('The app can’t use the phone’s storage.', error);
    return undefined;
  }
}
