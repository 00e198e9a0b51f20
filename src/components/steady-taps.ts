import { Directive, ElementRef, inject, input, type OnChanges, type SimpleChanges } from '@angular/core';

/** How long people need to see that cards have moved, in milliseconds. */
const TIME_TO_LOOK = 500;

/** Around cards that move by themselves: right after that, a tap still means the button that stood there before. */
@Directive({
  selector: '[steadyTaps]',
  host: { '[attr.aria-disabled]': '!!before' },
})
export class SteadyTaps implements OnChanges {
  /** Tells where everything stands; the cards have moved when it changes. */
  readonly steadyTaps = input.required<string>();
  /** Where the buttons were when the cards began to move. */
  protected before?: { button: Element; place: DOMRect }[];
  private timer?: ReturnType<typeof setTimeout>;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    this.element.addEventListener('click', (tap) => this.pass(tap), { capture: true });
  }

  ngOnChanges({ steadyTaps }: SimpleChanges) {
    if (steadyTaps.firstChange) return;
    // Nothing has been redrawn yet.
    this.before ??= [...this.element.querySelectorAll('button')].map((button) => ({
      button,
      place: button.getBoundingClientRect(),
    }));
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
    if (meant?.contains(tap.target as Node)) return;
    tap.stopPropagation();
    meant?.dispatchEvent(new MouseEvent('click', { clientX, clientY, bubbles: true }));
  }
}
