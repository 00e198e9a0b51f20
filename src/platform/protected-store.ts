import { Injectable } from '@angular/core';
import { KeychainAccess, SecureStorage } from '@aparajita/capacitor-secure-storage';
import { Capacitor } from '@capacitor/core';
import { EncryptedRecords } from './encrypted-records';
import { onIPhone } from './on-iphone';
import { Queue } from './queue';

/** What the three kinds of store have in common. */
interface SecretRecords {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, text: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}

/** Secrets that outlive the app: in the phone's key store, or encrypted in a browser. */
@Injectable({ providedIn: 'root' })
export class ProtectedStore {
  private readonly records = secretRecords();
  private readonly steps = new Queue();

  constructor() {
    // Otherwise they are on each iPhone that is set up from a backup, too. Asked for more at once, the plugin forgets this.
    const { whenUnlockedThisDeviceOnly } = KeychainAccess;
    if (onIPhone) void this.steps.run(() => SecureStorage.setDefaultKeychainAccess(whenUnlockedThisDeviceOnly));
  }

  get(key: string): Promise<string | undefined> {
    return this.steps.run(async () => (await this.records.getItem(key)) ?? undefined);
  }

  set(key: string, text: string): Promise<void> {
    return this.steps.run(() => this.records.setItem(key, text));
  }

  /** Puts a text in the place of the one that is there; does nothing when there is none. */
  update(key: string, change: (text: string) => string): Promise<void> {
    return this.steps.run(async () => {
      const text = await this.records.getItem(key);
      if (text !== null) await this.records.setItem(key, change(text));
    });
  }

  remove(key: string): Promise<void> {
    return this.steps.run(() => this.records.removeItem(key));
  }
}

function secretRecords(): SecretRecords {
  if (Capacitor.isNativePlatform()) return SecureStorage;
  // Browsers encrypt only on https and localhost; elsewhere a secret ends with the page.
  return crypto.subtle ? new EncryptedRecords() : new RecordsInMemory();
}

class RecordsInMemory implements SecretRecords {
  private readonly texts = new Map<string, string>();

  async getItem(key: string) {
    return this.texts.get(key) ?? null;
  }

  async setItem(key: string, text: string) {
    this.texts.set(key, text);
  }

  async removeItem(key: string) {
    this.texts.delete(key);
  }
}
