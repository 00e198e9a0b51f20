import { inject, Injectable } from '@angular/core';
import { ProtectedStore } from '../platform/protected-store';
import type { SavedCredentials } from '../records/person';

const KEY = 'savedcredentials';

/** The record that signs the person in at the next start. It holds the PIN, so it never leaves protected storage. */
@Injectable({ providedIn: 'root' })
export class SavedSignIn {
  private readonly store = inject(ProtectedStore);
  private lastStep: Promise<unknown> = Promise.resolve();

  read(): Promise<SavedCredentials | undefined> {
    return this.inOrder(async () => {
      const text = await this.store.get(KEY);
      return text ? (JSON.parse(text) as SavedCredentials) : undefined;
    });
  }

  write(record: SavedCredentials): Promise<void> {
    return this.inOrder(() => this.store.set(KEY, JSON.stringify(record)));
  }

  /** Changes some of the record and keeps the rest; does nothing when there is none. */
  change(part: Partial<SavedCredentials>): Promise<void> {
    return this.inOrder(async () => {
      const text = await this.store.get(KEY);
      if (text) await this.store.set(KEY, JSON.stringify({ ...JSON.parse(text), ...part }));
    });
  }

  remove(): Promise<void> {
    return this.inOrder(() => this.store.remove(KEY));
  }

  private inOrder<Result>(step: () => Promise<Result>): Promise<Result> {
    const result = this.lastStep.then(step);
    this.lastStep = result.catch(() => undefined);
    return result;
  }
}
