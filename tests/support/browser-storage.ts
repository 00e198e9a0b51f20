import type { Page } from '@playwright/test';
import { build } from 'esbuild';

/** The app's own storage code, to put into a page what an earlier run would have left. */
const storage = build({
  stdin: {
    contents: `
      export { set } from 'idb-keyval';
      export { EncryptedRecords } from './src/platform/encrypted-records';`,
    resolveDir: process.cwd(),
  },
  bundle: true,
  write: false,
  format: 'iife',
  globalName: 'storage',
}).then(({ outputFiles }) => outputFiles[0].text);

interface Storage {
  set(key: string, text: string): Promise<void>;
  EncryptedRecords: new () => { setItem(key: string, text: string): Promise<void> };
}

/** Needs a page of the app's origin that doesn't run the app. */
export async function fillBrowserStorage(page: Page, texts: Map<string, string>, secrets: Map<string, string>) {
  await page.addScriptTag({ content: await storage });
  await page.evaluate(
    async ({ texts, secrets }) => {
      const { set, EncryptedRecords } = (window as unknown as { storage: Storage }).storage;
      for (const [key, text] of texts) await set(key, text);
      const records = new EncryptedRecords();
      for (const [key, text] of secrets) await records.setItem(key, text);
    },
    { texts: [...texts], secrets: [...secrets] },
  );
}
