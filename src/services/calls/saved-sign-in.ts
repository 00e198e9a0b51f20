import { inject, Injectable } from '@angular/core';
import { ProtectedStore } from '../../platform/protected-store';
import type { SavedCredentials } from '../../records/person';
import { sameId } from '../../values/lookups';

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

  /** Changes some of the person's record and keeps the rest; does nothing when there is none, or somebody else's. */
  change(personId: string | null | undefined, part: Partial<SavedCredentials>): Promise<void> {
    return this.store.update(KEY, (text) => {
      const record: SavedCredentials = JSON.parse(text);
      return sameId(record.personId, personId) ? JSON.stringify({ ...record, ...part }) : text;
    });
  }

  remove(): Promise<void> {
    return this.store.remove(KEY);
  }
}
