import { inject, Injectable } from '@angular/core';
import { ProtectedStore } from '../platform/protected-store';
import { Queue } from '../platform/queue';
import type { SavedCredentials } from '../records/person';

const KEY = 'savedcredentials';

/** The record that signs the person in at the next start. It holds the PIN, so it never leaves protected storage. */
@Injectable({ providedIn: 'root' })
export class SavedSignIn {
  private readonly store = inject(ProtectedStore);
  private readonly steps = new Queue();

  read(): Promise<SavedCredentials | undefined> {
    return this.steps.run(async () => {
      const text = await this.store.get(KEY);
      return text ? (JSON.parse(text) as SavedCredentials) : undefined;
    });
  }

  write(record: SavedCredentials): Promise<void> {
    return this.steps.run(() => this.store.set(KEY, JSON.stringify(record)));
  }

  /** Changes some of the record and keeps the rest; does nothing when there is none. */
  change(part: Partial<SavedCredentials>): Promise<void> {
    return this.steps.run(async () => {
      const text = await this.store.get(KEY);
      if (text) await this.store.set(KEY, JSON.stringify({ ...JSON.parse(text), ...part }));
    });
  }

  remove(): Promise<void> {
    return this.steps.run(() => this.store.remove(KEY));
  }
}
