import { Injectable } from '@angular/core';
import { SecureStorage } from '@aparajita/capacitor-secure-storage';
import { Capacitor } from '@capacitor/core';
import { EncryptedRecords } from './encrypted-records';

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
  private lastStep: Promise<unknown> = Promise.resolve();

  get(key: string): Promise<string | undefined> {
    return this.inOrder(async () => (await this.records.getItem(key)) ?? undefined);
  }

  set(key: string, text: string): Promise<void> {
    return this.inOrder(() => this.records.setItem(key, text));
  }

  remove(key: string): Promise<void> {
    return this.inOrder(() => this.records.removeItem(key));
  }

  private inOrder<Result>(step: () => Promise<Result>): Promise<Result> {
    const result = this.lastStep.then(step);
    this.lastStep = result.catch(() => undefined);
    return result;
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
