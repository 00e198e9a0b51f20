import { inject, Injectable } from '@angular/core';
import { ProtectedStore } from '../platform/protected-store';
import type { SavedCredentials } from '../records/person';

const KEY = 'savedcredentials';

/** The record that signs the person in at the next start. It holds the PIN, so it never leaves protected storage. */
@Injectable({ providedIn: 'root' })
export class SavedSignIn {
  private readonly store = inject(ProtectedStore);

  async read(): Promise<SavedCredentials | undefined> {
    const text = await this.store.get(KEY);
    return text ? JSON.parse(text) : undefined;
  }

  write(record: SavedCredentials): Promise<void> {
    return this.store.set(KEY, JSON.stringify(record));
  }

  /** Changes some of the record and keeps the rest; does nothing when there is none. */
  change(part: Partial<SavedCredentials>): Promise<void> {
    return this.store.update(KEY, (text) => JSON.stringify({ ...JSON.parse(text), ...part }));
  }

  remove(): Promise<void> {
    return this.store.remove(KEY);
  }
}
