import type { Page } from '@playwright/test';

/** Does something, and waits until the app has stored on the phone what the user has filled in. */
export async function untilStored(page: Page, act: () => Promise<unknown>) {
  const stored = await page.evaluateHandle(watchStorage);
  await act();
  await stored.evaluate(({ next }) => next);
}

/** A camera in front of the app is enough for a phone to end it. */
export const hideApp = (page: Page) => untilStored(page, () => page.evaluate(tellThatHidden));

/** Runs in the page. */
function watchStorage() {
  const { put } = IDBObjectStore.prototype;
  const next = new Promise((resolve) => {
    IDBObjectStore.prototype.put = function (value, key) {
      // Content from the hospital, photos and the key that encrypts them are stored, too, and may come first.
      if (key === 'unsent') this.transaction.addEventListener('complete', resolve);
      return put.call(this, value, key);
    };
  });
  return { next };
}

/** Runs in the page. */
function tellThatHidden() {
  document.dispatchEvent(new Event('visibilitychange'));
}
