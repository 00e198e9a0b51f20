import { type AfterViewInit, Directive, ElementRef, inject, NgZone, type OnDestroy } from '@angular/core';

/** How often it looks where the buttons stand, in milliseconds: a redraw, a picture or a font may have moved them. */
const PAUSE = 250;
/** How many looks people need to see that something has moved. Counted, not timed: a busy phone shows it late. */
const LOOKS = 2;
/** How far a finger slips in a tap, in pixels. */
const SLIP = 15;
/** A list that has moved within so many milliseconds is gliding: a finger stops it and taps nothing. */
const GLIDING = 100;

/** Where the buttons stand on the page; scrolling doesn't change that. */
type Places = Map<HTMLElement, DOMRect>;

/** A finger that has come down. */
interface Press {
  button: HTMLElement;
  down: PointerEvent;
  places: Places;
  stopsList: boolean;
  /** The button has been told, and the browser's own click comes too late. */
  isTold?: boolean;
}

/**
 * Around buttons that move by themselves: a tap means the button that people saw where the finger came down, whatever
 * has just moved or moves until it is lifted. Keyboards and screen readers name their button, and are left alone.
 */
@Directive({
  selector: '[steadyTaps]',
  // Some browsers would scroll by themselves after a card that moves.
  host: { style: 'overflow-anchor: none' },
})
export class SteadyTaps implements AfterViewInit, OnDestroy {
  /** The latest looks, the oldest first: people know that one best. */
  private looks: Places[] = [new Map()];
  private press?: Press;
  private scroller?: HTMLElement;
  private scrolledAt = -Infinity;
  private timer?: ReturnType<typeof setInterval>;
  private readonly listening = new AbortController();
  private readonly redraws = new MutationObserver(() => this.tellMoves(this.places()));
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);

  ngAfterViewInit() {
    // Looking changes nothing that the page shows.
    this.zone.runOutsideAngular(() => {
      this.timer = setInterval(() => this.look(), PAUSE);
      this.redraws.observe(this.element, { childList: true, subtree: true, characterData: true });
      void this.listen();
    });
  }

  ngOnDestroy() {
    clearInterval(this.timer);
    this.redraws.disconnect();
    this.listening.abort();
  }

  private async listen() {
    const options = { capture: true, signal: this.listening.signal };
    window.addEventListener('pointerdown', (down) => this.begin(down), options);
    window.addEventListener('pointerup', (up) => this.end(up), options);
    window.addEventListener('pointercancel', () => (this.press = undefined), options);
    window.addEventListener('click', (click) => this.pass(click), options);
    this.scroller = await this.element.closest('ion-content')?.getScrollElement();
    this.scroller?.addEventListener('scroll', ({ timeStamp }) => (this.scrolledAt = timeStamp), options);
  }

  private look() {
    // A covered page shows nothing that people could know.
    if (!this.element.offsetParent) return void (this.looks = [new Map()]);
    const places = this.places();
    this.looks = [...this.looks, places].slice(-LOOKS - 1);
    this.tellMoves(places);
  }

  private tellMoves(places: Places) {
    this.element.ariaBusy = this.looks.some((known) => hasMoved(known, places)) ? 'true' : null;
  }

  /** Where the page would begin if it weren't scrolled. */
  private get origin() {
    const { x, y } = this.element.closest('.ion-page')!.getBoundingClientRect();
    return { x, y: y - (this.scroller?.scrollTop ?? 0) };
  }

  private places(): Places {
    const { origin } = this;
    const buttons = [...this.element.querySelectorAll<HTMLElement>('button, a')];
    return new Map(
      buttons.map((button) => {
        const { x, y, width, height } = button.getBoundingClientRect();
        return [button, new DOMRect(x - origin.x, y - origin.y, width, height)];
      }),
    );
  }

  private begin(down: PointerEvent) {
    this.press = undefined;
    const target = down.target as HTMLElement;
    if (!down.isPrimary || !this.element.closest('ion-content')?.contains(target)) return;
    const button = this.knownAt(down) ?? target.closest<HTMLElement>('button, a');
    if (!button) return;
    const places = this.places();
    const place = places.get(button);
    // Whoever taps it has seen it: a second tap doesn't mean the button that comes in its place.
    if (place) this.looks.at(-1)!.set(button, place);
    const stopsList = down.pointerType === 'touch' && down.timeStamp - this.scrolledAt < GLIDING;
    this.press = { button, down, places, stopsList };
  }

  /** The button that people know in this place, if there was one. */
  private knownAt({ clientX, clientY }: PointerEvent) {
    const { origin } = this;
    const [x, y] = [clientX - origin.x, clientY - origin.y];
    const isThere = ({ left, right, top, bottom }: DOMRect) => left <= x && x <= right && top <= y && y <= bottom;
    return this.looks.flatMap((places) => [...places]).find(([, place]) => isThere(place))?.[0];
  }

  /** Where something has moved, browsers click on something else or on nothing. */
  private end({ clientX, clientY }: PointerEvent) {
    const { press } = this;
    if (!press || press.stopsList) return;
    const { button, down, places } = press;
    if (Math.hypot(clientX - down.clientX, clientY - down.clientY) > SLIP) return void (this.press = undefined);
    const touched = [down.target as Node, document.elementFromPoint(clientX, clientY)];
    if (touched.every((node) => button.contains(node)) && !hasMoved(places, this.places())) return;
    button.click();
    press.isTold = true;
  }

  private pass(click: MouseEvent) {
    const { press } = this;
    // Only a finger's or a mouse's click has a count.
    if (!press || !click.detail) return;
    if (!press.isTold && press.button.contains(click.target as Node)) return;
    this.press = undefined;
    click.preventDefault();
    click.stopImmediatePropagation();
    if (!press.isTold) press.button.click();
  }
}

function hasMoved(before: Places, now: Places) {
  return [...before].some(([button, { x, y }]) => {
    const place = now.get(button);
    return !place || Math.hypot(place.x - x, place.y - y) > 1;
  });
}
