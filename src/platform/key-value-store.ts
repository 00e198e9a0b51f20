import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Preferences } from '@capacitor/preferences';
import { del, get, set } from 'idb-keyval';

const onPhone = Capacitor.isNativePlatform();
const begun = new Map<string, Promise<string | undefined>>();

/** Reads a text ahead for the first `get`: a large one takes its time while the framework starts. */
export function readAhead(key: string) {
  begun.set(key, read(key));
}

/** Texts that outlive the app; readable to whoever has the unlocked phone, so nothing secret. */
@Injectable({ providedIn: 'root' })
export class KeyValueStore {
  async get(key: string): Promise<string | undefined> {
    const text = begun.get(key) ?? read(key);
    begun.delete(key);
    return text;
  }

  set(key: string, text: string): Promise<void> {
    return onPhone ? Preferences.set({ key, value: text }) : set(key, text);
  }

  remove(key: string): Promise<void> {
    return onPhone ? Preferences.remove({ key }) : del(key);
  }
}

async function read(key: string): Promise<string | undefined> {
  if (!onPhone) return get<string>(key);
  const { value } = await Preferences.get({ key });
  return value ?? undefined;
}
