import { Directive, ElementRef, inject, input, type OnChanges, type SimpleChanges } from '@angular/core';

/** How long people need to see that cards have moved, in milliseconds. */
const TIME_TO_LOOK = 500;

/** Around cards that move by themselves: right after that, a tap still means what stood there before and does nothing. */
@Directive({
  selector: '[steadyTaps]',
  host: { '[attr.aria-disabled]': 'hasMoved' },
})
export class SteadyTaps implements OnChanges {
  /** Tells where everything stands; the cards have moved when it changes. */
  readonly steadyTaps = input.required<string>();
  protected hasMoved = false;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    nativeElement.addEventListener('click', (tap) => this.hasMoved && tap.stopPropagation(), { capture: true });
  }

  ngOnChanges({ steadyTaps }: SimpleChanges) {
    if (steadyTaps.firstChange) return;
    this.hasMoved = true;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => (this.hasMoved = false), TIME_TO_LOOK);
  }
}
