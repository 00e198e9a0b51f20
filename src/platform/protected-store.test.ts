import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { createStore, values } from 'idb-keyval';
import { afterEach, expect, test, vi } from 'vitest';
import { ProtectedStore } from './protected-store';

const RECORD = '{"mobile":"501234567","pin":"4711"}';

/** A store as the app gets it at its next start. */
function storeAfterRestart() {
  TestBed.resetTestingModule();
  return TestBed.inject(ProtectedStore);
}

const storedRecords = () => values(createStore('protected-texts', 'texts'));

afterEach(() => vi.unstubAllGlobals());

test('a record outlives the app, and the browser holds it only encrypted, with a key that stays inside', async () => {
  await storeAfterRestart().set('person', RECORD);

  expect(await storeAfterRestart().get('person')).toBe(RECORD);
  const [{ data }] = await storedRecords();
  expect(Buffer.from(data).toString('latin1')).not.toContain('4711');
  const [key] = await values<CryptoKey>(createStore('protected-keys', 'keys'));
  expect(key.extractable).toBe(false);
});

test('calls take effect in the order in which they were made', async () => {
  const store = storeAfterRestart();
  const calls = [
    store.set('person', 'first'),
    store.remove('person'),
    store.get('person'),
    store.set('person', 'last'),
  ];

  expect((await Promise.all(calls))[2]).toBeUndefined();
  expect(await store.get('person')).toBe('last');
});

test('where the browser cannot encrypt, a record is kept but not stored', async () => {
  await storeAfterRestart().remove('person');
  vi.stubGlobal('crypto', {});
  const store = storeAfterRestart();
  await store.set('person', RECORD);

  expect(await store.get('person')).toBe(RECORD);
  expect(await storedRecords()).toEqual([]);
});
