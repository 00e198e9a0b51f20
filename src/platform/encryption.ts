import { createStore, get, update } from 'idb-keyval';

export interface Encrypted {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

const ENCRYPTION_KEY = 'encryption key';

/** Encrypts with a key that stays in this browser and that no script can read. */
export class Encryption {
  private readonly keys = createStore('protected-keys', 'keys');

  async encrypt(bytes: BufferSource): Promise<Encrypted> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await this.encryptionKey(), bytes);
    return { iv, data };
  }

  async decrypt({ iv, data }: Encrypted): Promise<ArrayBuffer> {
    return crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await this.encryptionKey(), data);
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
