import { type AfterViewInit, Directive, ElementRef, inject, NgZone, type OnDestroy } from '@angular/core';
import { KnownButtons } from './known-buttons';

/** How far a finger slips in a tap, in pixels. */
const SLIP = 15;
/** A list that has scrolled within so many milliseconds may be gliding. */
const GLIDING = 100;

/** A finger that has come down. */
interface Press {
  down: PointerEvent;
  /** What it means, if anything. */
  button?: HTMLElement;
  isDone?: boolean;
}

/**
 * Around buttons that move by themselves: a tap means the button that people saw where the finger came down, whatever
 * has just moved or moves until it is lifted. Browsers click on what is there in the end, or on nothing; so the button
 * is clicked here, and the browser's own click is dropped. Mice, keyboards and screen readers are left alone.
 */
@Directive({
  selector: '[steadyTaps]',
  // Some browsers would scroll by themselves after a card that moves.
  host: { style: 'overflow-anchor: none' },
})
export class SteadyTaps implements AfterViewInit, OnDestroy {
  private buttons?: KnownButtons;
  private press?: Press;
  private scrolledAt = -Infinity;
  private readonly end = new AbortController();
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);

  ngAfterViewInit() {
    // Watching changes nothing that the page shows.
    this.zone.runOutsideAngular(() => void this.watch());
  }

  ngOnDestroy() {
    this.end.abort();
  }

  private async watch() {
    const content = this.element.closest('ion-content')!;
    const options = { capture: true, signal: this.end.signal };
    window.addEventListener('pointerdown', (down) => this.begin(down, content), options);
    window.addEventListener('pointerup', (up) => this.lift(up), options);
    window.addEventListener('pointercancel', (cancel) => this.drop(cancel), options);
    window.addEventListener('click', (click) => this.replace(click), options);
    const scroller = await content.getScrollElement();
    if (options.signal.aborted) return;
    scroller.addEventListener('scroll', ({ timeStamp }) => (this.scrolledAt = timeStamp), options);
    this.buttons = new KnownButtons(this.element, scroller, options.signal);
  }

  private begin(down: PointerEvent, content: HTMLElement) {
    // Another finger may rest on the screen.
    if (down.isPrimary) this.press = undefined;
    const target = down.target as Element;
    // Fields know by themselves what a tap means.
    if (down.pointerType === 'mouse' || !content.contains(target) || target.closest('label, input, select, textarea'))
      return;
    const button = this.buttons?.meantBy(down);
    if (button || !this.press) this.press = { down, button };
  }

  private lift(up: PointerEvent) {
    const { press } = this;
    if (press?.down.pointerId !== up.pointerId) return;
    const { down, button } = press;
    if (Math.hypot(up.clientX - down.clientX, up.clientY - down.clientY) > SLIP) return this.drop(up);
    // Whether a finger taps or only stops the list, the browser knows: it clicks or it doesn't.
    if (down.timeStamp - this.scrolledAt < GLIDING) return;
    press.isDone = true;
    button?.click();
  }

  private drop({ pointerId }: PointerEvent) {
    if (this.press?.down.pointerId === pointerId) this.press = undefined;
  }

  private replace(click: MouseEvent) {
    const { press } = this;
    // Only clicks that come from a pointer have a count. A screen reader's look like a mouse's.
    if (!press || !click.detail || (click as PointerEvent).pointerType === 'mouse') return;
    this.press = undefined;
    click.preventDefault();
    click.stopImmediatePropagation();
    if (!press.isDone) press.button?.click();
  }
}
