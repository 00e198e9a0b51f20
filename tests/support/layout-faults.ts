import { expect, type Page } from '@playwright/test';

/**
 * What sticks out of the screen or of its card, words that are broken in two without need, and texts whose ends have
 * changed places; in the page or modal in front.
 */
export async function layoutFaults(page: Page) {
  // On iPhones, pages come in from the side.
  await expect(page.locator('ion-nav.moving')).toHaveCount(0);
  return page.evaluate(findFaults);
}

/** Runs in the page. */
function findFaults(): string[] {
  const front = [...document.querySelectorAll('.ion-page:not(.ion-page-hidden)')].at(-1)!;
  const elements = [...front.querySelectorAll<HTMLElement>('*')].filter((element) => element.getClientRects().length);
  return [
    ...elements.filter(isTooWide).map((element) => `too wide: ${describe(element)}`),
    ...brokenWords(),
    ...turnedTexts(),
  ];

  function isTooWide(element: HTMLElement) {
    if (element.closest('.swiper') || canHoldMore(element.parentElement)) return false;
    const { left, right } = element.getBoundingClientRect();
    const frame = frameOf(element).getBoundingClientRect();
    return left < frame.left - 1 || right > frame.right + 1;
  }

  function frameOf(element: HTMLElement) {
    return element.parentElement?.closest('.card, button') ?? document.body;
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
      const room = frameOf(text.parentElement!).clientWidth;
      for (const { 0: word, index } of text.data.matchAll(/[\p{L}\p{M}\p{N}.,@+]+/gu)) {
        const range = document.createRange();
        range.setStart(text, index);
        range.setEnd(text, index + word.length);
        const pieces = [...range.getClientRects()];
        const width = pieces.reduce((sum, piece) => sum + piece.width, 0);
        const lines = new Set(pieces.map(({ bottom }) => Math.round(bottom)));
        if (lines.size > 1 && width < room * 0.75) broken.push(`broken: "${word}" in ${describe(text.parentElement!)}`);
      }
    }
    return broken;
  }

  /** Texts of the left-to-right scripts whose first letter doesn't stand first. */
  function turnedTexts() {
    const texts = document.createTreeWalker(front, NodeFilter.SHOW_TEXT);
    const turned: string[] = [];
    while (texts.nextNode()) {
      const text = texts.currentNode as Text;
      const start = text.data.search(/\S/);
      if (start < 0 || !/[a-z0-9]/i.test(text.data) || /[\p{Script=Arabic}]/u.test(text.data)) continue;
      const range = document.createRange();
      range.setStart(text, start);
      range.setEnd(text, start + 1);
      const first = range.getBoundingClientRect();
      range.setEnd(text, text.data.trimEnd().length);
      const line = [...range.getClientRects()].filter(({ bottom }) => Math.abs(bottom - first.bottom) < 2);
      if (line.some(({ left }) => left < first.left - 1)) turned.push(`turned round: ${describe(text.parentElement!)}`);
    }
    return turned;
  }

  function describe(element: HTMLElement) {
    const name = element.localName + [...element.classList].map((each) => `.${each}`).join('');
    return `${name} "${element.innerText?.trim().slice(0, 40)}"`;
  }
}
