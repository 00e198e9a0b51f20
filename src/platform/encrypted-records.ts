import { createStore, del, get, set, update } from 'idb-keyval';

interface EncryptedText {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

const ENCRYPTION_KEY = 'encryption key';

/** Texts in a browser's database, encrypted with a key that no script can read. */
export class EncryptedRecords {
  private readonly keys = createStore('protected-keys', 'keys');
  private readonly texts = createStore('protected-texts', 'texts');

  async getItem(key: string): Promise<string | null> {
    const record = await get<EncryptedText>(key, this.texts);
    if (!record) return null;
    const bytes = await crypto.subtle.decrypt(
      { name: 'AES-GCM', iv: record.iv },
      await this.encryptionKey(),
      record.data,
    );
    return new TextDecoder().decode(bytes);
  }

  async setItem(key: string, text: string): Promise<void> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const data = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv },
      await this.encryptionKey(),
      new TextEncoder().encode(text),
    );
    await set(key, { iv, data } satisfies EncryptedText, this.texts);
  }

  removeItem(key: string): Promise<void> {
    return del(key, this.texts);
  }

  private async encryptionKey(): Promise<CryptoKey> {
    const stored = await get<CryptoKey>(ENCRYPTION_KEY, this.keys);
    if (stored) return stored;
    const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    // Another tab may have stored its own key meanwhile; the first one stays.
    let kept = fresh;
    await update<CryptoKey>(ENCRYPTION_KEY, (other) => (kept = other ?? fresh), this.keys);
    return kept;
  }
}
