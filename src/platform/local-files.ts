import { Injectable } from '@angular/core';
import { clear, createStore, delMany, get, set } from 'idb-keyval';
import { type Encrypted, Encryption } from './encryption';

/**
 * Files that wait on this phone until they are sent, encrypted. Each has a text as its reference, which names it after a
 * restart too, unless the browser can't store it.
 */
@Injectable({ providedIn: 'root' })
export class LocalFiles {
  private readonly encryption = new Encryption();
  private readonly stored = createStore('local-files', 'files');
  private readonly ofThisRun = new Map<string, Blob>();

  /**
   * Takes the place of a file that has this reference already. Rejects if the file can't be read, as one that lies
   * elsewhere while the phone is offline.
   */
  async keep(file: Blob, reference = crypto.getRandomValues(new Uint32Array(4)).join('-')): Promise<string> {
    const bytes = await file.arrayBuffer();
    this.ofThisRun.set(reference, new Blob([bytes], { type: file.type }));
    try {
      const encrypted = await this.encryption.encrypt(bytes);
      await set(reference, { type: file.type, ...encrypted }, this.stored);
    } catch (error) {
      console.warn('A file is kept until the app ends.', error);
    }
    return reference;
  }

  /** Undefined for a file of another phone, or one that is no longer there. */
  async read(reference: string): Promise<Blob | undefined> {
    const file = this.ofThisRun.get(reference);
    if (file) return file;
    const stored = await get<Encrypted & { type: string }>(reference, this.stored);
    return stored && new Blob([await this.encryption.decrypt(stored)], { type: stored.type });
  }

  /** They are no longer needed after this run of the app. */
  async release(references: string[]): Promise<void> {
    try {
      await delMany(references, this.stored);
    } catch (error) {
      console.warn('Files that nobody needs stay until the user signs out.', error);
    }
  }

  async clear(): Promise<void> {
    this.ofThisRun.clear();
    await clear(this.stored);
  }
}
