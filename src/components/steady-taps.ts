import { type AfterViewChecked, Directive, type DoCheck, ElementRef, inject } from '@angular/core';

/** How long people need to see that cards have moved, in milliseconds. */
const TIME_TO_LOOK = 500;

/** Where a button stands inside the element: scrolling doesn't change that. */
interface Standing {
  button: Element;
  place: DOMRect;
}

/** Around cards that move by themselves: right after that, a tap still means the button that stood there before, if any. */
@Directive({ selector: '[steadyTaps]' })
export class SteadyTaps implements DoCheck, AfterViewChecked {
  /** Where the buttons stand until the page is redrawn. */
  private standing: Standing[] = [];
  /** Where they were when people last had time to look. */
  private before?: Standing[];
  private lookedUntil = 0;
  private timer?: ReturnType<typeof setTimeout>;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    this.element.addEventListener('click', (tap) => this.pass(tap), { capture: true });
  }

  ngDoCheck() {
    this.standing = this.buttons();
  }

  ngAfterViewChecked() {
    const standing = this.buttons();
    const stays = ({ button, place: { x, y } }: Standing) =>
      standing.some(({ button: other, place }) => other === button && Math.hypot(place.x - x, place.y - y) < 1);
    if (this.standing.every(stays)) return;
    const now = performance.now();
    if (!this.before || now - this.lookedUntil > TIME_TO_LOOK) {
      this.before = this.standing;
      this.lookedUntil = now;
    }
    this.element.ariaDisabled = 'true';
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      this.before = undefined;
      this.element.ariaDisabled = null;
    }, TIME_TO_LOOK);
  }

  private buttons(): Standing[] {
    const origin = this.element.getBoundingClientRect();
    return [...this.element.querySelectorAll('button')].map((button) => {
      const { x, y, width, height } = button.getBoundingClientRect();
      return { button, place: new DOMRect(x - origin.x, y - origin.y, width, height) };
    });
  }

  private pass(tap: MouseEvent) {
    const { clientX, clientY } = tap;
    const origin = this.element.getBoundingClientRect();
    const [x, y] = [clientX - origin.x, clientY - origin.y];
    const meant = this.before?.find(
      ({ place: { left, right, top, bottom } }) => left <= x && x <= right && top <= y && y <= bottom,
    )?.button;
    if (!meant || meant.contains(tap.target as Node)) return;
    tap.stopPropagation();
    meant.dispatchEvent(new MouseEvent('click', { clientX, clientY, bubbles: true }));
  }
}
