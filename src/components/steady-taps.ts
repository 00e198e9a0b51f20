import { Directive, ElementRef, inject, input, type OnChanges, type SimpleChanges } from '@angular/core';

/** How long people need to see that cards have moved, in milliseconds. */
const TIME_TO_LOOK = 500;

/** Around cards that move by themselves: right after that, a tap still means the button that stood there before, if any. */
@Directive({
  selector: '[steadyTaps]',
  host: { '[attr.aria-disabled]': '!!before' },
})
export class SteadyTaps implements OnChanges {
  /** Tells where everything stands; the cards have moved when it changes. */
  readonly steadyTaps = input.required<string>();
  /** Where the buttons were when people last had time to look. */
  protected before?: { button: Element; place: DOMRect }[];
  private lookedUntil = 0;
  private timer?: ReturnType<typeof setTimeout>;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    this.element.addEventListener('click', (tap) => this.pass(tap), { capture: true });
  }

  ngOnChanges({ steadyTaps }: SimpleChanges) {
    // Nothing has stood there yet.
    if (!steadyTaps.previousValue) return;
    const now = performance.now();
    if (!this.before || now - this.lookedUntil > TIME_TO_LOOK) {
      // Nothing has been redrawn yet.
      const buttons = [...this.element.querySelectorAll('button')];
      this.before = buttons.map((button) => ({ button, place: button.getBoundingClientRect() }));
      this.lookedUntil = now;
    }
    clearTimeout(this.timer);
    this.timer = setTimeout(() => (this.before = undefined), TIME_TO_LOOK);
  }

  private pass(tap: MouseEvent) {
    if (!this.before) return;
    const { clientX, clientY } = tap;
    const meant = this.before.find(
      ({ place: { left, right, top, bottom } }) =>
        left <= clientX && clientX <= right && top <= clientY && clientY <= bottom,
    )?.button;
    if (!meant || meant.contains(tap.target as Node)) return;
    tap.stopPropagation();
    meant.dispatchEvent(new MouseEvent('click', { clientX, clientY, bubbles: true }));
  }
}
