import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Preferences } from '@capacitor/preferences';
import { get, set } from 'idb-keyval';

const begun = new Map<string, Promise<string | undefined>>();

/** Reads a text ahead for the first `get`: it takes its time while the framework starts. */
export function readAhead(key: string) {
  begun.set(key, read(key));
}

/**
 * Texts of millions of characters that outlive the app, in the web view's own database. A phone that runs out of room
 * may drop them, so only what can be fetched again.
 */
@Injectable({ providedIn: 'root' })
export class LargeTexts {
  async get(key: string): Promise<string | undefined> {
    const text = begun.get(key) ?? read(key);
    begun.delete(key);
    return text;
  }

  set(key: string, text: string): Promise<void> {
    return write(key, text);
  }
}

async function read(key: string): Promise<string | undefined> {
  try {
    return (await get<string>(key)) ?? (await readOldPlace(key));
  } catch (error) {
    console.warn(`What was stored as ${key} can’t be read.`, error);
    return undefined;
  }
}

async function write(key: string, text: string): Promise<void> {
  await set(key, text);
  if (Capacitor.isNativePlatform()) await Preferences.remove({ key });
}

/** The app once kept these texts in the phone's preferences, which are not made for so much. */
async function readOldPlace(key: string): Promise<string | undefined> {
  if (!Capacitor.isNativePlatform()) return undefined;
  const { value } = await Preferences.get({ key });
  if (value === null) return undefined;
  write(key, value).catch((error) => console.warn(`${key} stays in the phone’s preferences.`, error));
  return value;
}
