import type { Page } from '@playwright/test';

interface Tap {
  /** The first of these has to hold the text. */
  selector: string;
  text?: string;
  x: number;
  y: number;
  /** Scrolls the list by so much in the same moment. */
  scroll?: number;
}

export type ScrollingContent = HTMLElement & { getScrollElement(): Promise<HTMLElement> };

/** Lets something happen; a finger taps in the moment in which the page shows it. */
export async function tapOnce(page: Page, tap: Tap, happen: () => unknown) {
  const watch = await page.evaluateHandle(watchAndTap, tap);
  happen();
  await watch.evaluate(({ tapped }) => tapped);
}

/** Runs in the page. */
function watchAndTap({ selector, text = '', x, y, scroll = 0 }: Tap) {
  async function tap() {
    if (scroll) {
      const content = document.querySelector(selector)!.closest<ScrollingContent>('ion-content')!;
      (await content.getScrollElement()).scrollTop = scroll;
    }
    const place = { clientX: x, clientY: y - scroll, pointerType: 'touch', bubbles: true, isPrimary: true, detail: 1 };
    for (const event of ['pointerdown', 'pointerup', 'click']) {
      document.elementFromPoint(x, y - scroll)!.dispatchEvent(new PointerEvent(event, place));
    }
  }

  const isThere = () => document.querySelector(selector)?.textContent.includes(text);
  const tapped = new Promise<void>((resolve) => {
    // A frame may come too late on a busy machine.
    const changes = new MutationObserver(() => {
      if (!isThere()) return;
      changes.disconnect();
      resolve(tap());
    });
    changes.observe(document.body, { childList: true, subtree: true, characterData: true });
  });
  return { tapped };
}
