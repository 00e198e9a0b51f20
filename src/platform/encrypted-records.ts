import { createStore, del, get, set } from 'idb-keyval';
import { type Encrypted, Encryption } from './encryption';

/** Texts in a browser's database, encrypted. */
export class EncryptedRecords {
  private readonly encryption = new Encryption();
  private readonly texts = createStore('protected-texts', 'texts');

  async getItem(key: string): Promise<string | null> {
    const record = await get<Encrypted>(key, this.texts);
    return record ? new TextDecoder().decode(await this.encryption.decrypt(record)) : null;
  }

  async setItem(key: string, text: string): Promise<void> {
    await set(key, await this.encryption.encrypt(new TextEncoder().encode(text)), this.texts);
  }

  removeItem(key: string): Promise<void> {
    return del(key, this.texts);
  }
}
