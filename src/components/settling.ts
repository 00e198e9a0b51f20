import { Directive, ElementRef, inject } from '@angular/core';

/** How long people need to see that another button has come, in milliseconds. */
const NOTICE = 500;

/**
 * Around buttons that move by themselves: one that has just come where another stood takes no tap yet, which would be
 * meant for that one. All others do.
 */
@Directive({
  selector: '[settling]',
  // Some browsers would scroll by themselves after a card that moves.
  host: { style: 'overflow-anchor: none' },
})
export class Settling {
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private places = new Map<Element, DOMRect>();

  constructor() {
    const look = () => this.look();
    new MutationObserver(look).observe(this.list, { childList: true, subtree: true, characterData: true });
    // The page shows, and pictures and fonts come, without such a change.
    new ResizeObserver(look).observe(this.list);
  }

  private look() {
    const list = this.list.getBoundingClientRect();
    if (!list.height) return;
    const before = this.places;
    this.places = new Map();
    for (const button of this.list.querySelectorAll('button')) {
      // Of a long list, only what is near the screen is laid out. Older iPhones lay out all of it, and can't tell.
      if (button.checkVisibility?.({ contentVisibilityAuto: true }) === false) continue;
      const { x, y, width, height } = button.getBoundingClientRect();
      const place = new DOMRect(x - list.x, y - list.y, width, height);
      this.places.set(button, place);
      const stoodHere = ([other, known]: [Element, DOMRect]) => other !== button && overlap(known, place);
      if ([...before].some(stoodHere)) button.animate({ pointerEvents: ['none', 'none'] }, NOTICE);
    }
  }
}

const overlap = (one: DOMRect, other: DOMRect) =>
  Math.min(one.right, other.right) - Math.max(one.left, other.left) > 1 &&
  Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > 1;
