import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Preferences } from '@capacitor/preferences';
import { get, setMany } from 'idb-keyval';

const begun = new Map<string, Promise<unknown>>();

/** Reads a record ahead for the first `get`: it takes its time while the framework starts. */
export function readAhead(key: string) {
  begun.set(key, read(key));
}

/**
 * Records of megabytes that outlive the app, in the web view's own database, which gives them back faster than a text
 * is read and parsed. A phone that runs out of room may drop them, so only what can be fetched again.
 */
@Injectable({ providedIn: 'root' })
export class LargeRecords {
  /** Nothing where there is nothing to read; what a record holds is for the caller to check. */
  async get(key: string): Promise<unknown> {
    const record = begun.get(key) ?? read(key);
    begun.delete(key);
    return record;
  }

  /** Stores all of them or none. */
  async set(records: Record<string, object>): Promise<void> {
    await setMany(Object.entries(records));
    if (!Capacitor.isNativePlatform()) return;
    await Promise.all(Object.keys(records).map((key) => Preferences.remove({ key })));
  }
}

async function read(key: string): Promise<unknown> {
  try {
    const record = (await get<unknown>(key)) ?? (await readOldPlace(key));
    return typeof record === 'string' ? JSON.parse(record) : record;
  } catch (error) {
    console.warn(`What was stored as ${key} can’t be read.`, error);
    return undefined;
  }
}

/** The app once kept texts, on phones among the preferences, which aren't made for so much. */
async function readOldPlace(key: string) {
  return Capacitor.isNativePlatform() ? (await Preferences.get({ key })).value : undefined;
}
