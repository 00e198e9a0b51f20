import type { Page } from '@playwright/test';

interface Tap {
  /** The first of these has to hold the text. */
  selector: string;
  text?: string;
  x: number;
  y: number;
}

/** Lets something happen; a finger taps in the moment in which the page shows it. */
export async function tapOnce(page: Page, tap: Tap, happen: () => unknown) {
  const watch = await page.evaluateHandle(watchAndTap, tap);
  happen();
  await watch.evaluate(({ tapped }) => tapped);
}

/** Runs in the page. */
function watchAndTap({ selector, text = '', x, y }: Tap) {
  const tap = () => document.elementFromPoint(x, y)!.dispatchEvent(new MouseEvent('click', { bubbles: true }));

  const isThere = () => document.querySelector(selector)?.textContent.includes(text);
  const tapped = new Promise<void>((resolve) => {
    // A frame may come too late on a busy machine.
    const changes = new MutationObserver(() => {
      if (!isThere()) return;
      changes.disconnect();
      tap();
      resolve();
    });
    changes.observe(document.body, { childList: true, subtree: true, characterData: true });
  });
  return { tapped };
}
