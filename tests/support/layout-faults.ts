import type { Page } from '@playwright/test';

/** What sticks out of the screen or of its card, and words that are broken in two; in the page or modal in front. */
export const layoutFaults = (page: Page) => page.evaluate(findFaults);

/** Runs in the page. */
function findFaults(): string[] {
  const front = [...document.querySelectorAll('.ion-page:not(.ion-page-hidden)')].at(-1)!;
  const elements = [...front.querySelectorAll<HTMLElement>('*')].filter((element) => element.getClientRects().length);
  return [...elements.filter(isTooWide).map((element) => `too wide: ${describe(element)}`), ...brokenWords()];

  function isTooWide(element: HTMLElement) {
    if (element.closest('.swiper') || canHoldMore(element.parentElement)) return false;
    const { left, right } = element.getBoundingClientRect();
    const frame = (element.parentElement?.closest('.card, button') ?? document.body).getBoundingClientRect();
    return left < frame.left - 1 || right > frame.right + 1;
  }

  /** Scrolls sideways, or ends a text that is too long with dots. */
  function canHoldMore(element: HTMLElement | null): boolean {
    if (!element || element === front) return false;
    const { overflowX, textOverflow } = getComputedStyle(element);
    return /auto|scroll/.test(overflowX) || textOverflow === 'ellipsis' || canHoldMore(element.parentElement);
  }

  function brokenWords() {
    const texts = document.createTreeWalker(front, NodeFilter.SHOW_TEXT);
    const broken: string[] = [];
    while (texts.nextNode()) {
      const text = texts.currentNode as Text;
      for (const { 0: word, index } of text.data.matchAll(/[\p{L}\p{M}\p{N}.,]+/gu)) {
        const range = document.createRange();
        range.setStart(text, index);
        range.setEnd(text, index + word.length);
        const lines = new Set([...range.getClientRects()].map(({ bottom }) => Math.round(bottom)));
        if (lines.size > 1) broken.push(`broken: "${word}" in ${describe(text.parentElement!)}`);
      }
    }
    return broken;
  }

  function describe(element: HTMLElement) {
    const name = element.localName + [...element.classList].map((each) => `.${each}`).join('');
    return `${name} "${element.innerText?.trim().slice(0, 40)}"`;
  }
}
