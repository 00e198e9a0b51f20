import type { Page } from '@playwright/test';

/** All that a script, or somebody who holds the device, could read in the page's own storages. */
export function readStorages(page: Page) {
  return page.evaluate(async () => {
    const texts = [JSON.stringify(localStorage), JSON.stringify(sessionStorage), document.cookie, location.href];
    const asText = (_key: string, value: unknown) =>
      value instanceof ArrayBuffer || ArrayBuffer.isView(value) ? new TextDecoder('latin1').decode(value) : value;
    for (const { name } of await indexedDB.databases()) {
      const database = await new Promise<IDBDatabase>((resolve) => {
        const opening = indexedDB.open(name!);
        opening.onsuccess = () => resolve(opening.result);
      });
      for (const store of database.objectStoreNames) {
        const read = (what: 'getAll' | 'getAllKeys') =>
          new Promise((resolve) => {
            const reading = database.transaction(store).objectStore(store)[what]();
            reading.onsuccess = () => resolve(reading.result);
          });
        texts.push(JSON.stringify([await read('getAllKeys'), await read('getAll')], asText));
      }
      database.close();
    }
    return texts.join();
  });
}
