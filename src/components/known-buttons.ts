/** How long people need to see that buttons have come or moved, in milliseconds. */
const NOTICE = 500;

/** Where the buttons stand in the content; scrolling doesn't change that. */
type Places = Map<HTMLElement, DOMRect>;

/** Which button people see in a place of the list: when buttons come and move, eyes are slower than the page. */
export class KnownButtons {
  /** What people may still have in mind, the oldest first, and at last what is there now. Nobody knows a new page. */
  private readonly looks: Places[] = [new Map()];
  private scrollTop = 0;

  /** Watches until the end. */
  constructor(
    private readonly list: HTMLElement,
    private readonly scroller: HTMLElement,
    end: AbortSignal,
  ) {
    const redraws = new MutationObserver(() => this.look());
    redraws.observe(list, { childList: true, subtree: true, characterData: true });
    // Pictures and fonts come without a redraw.
    const growth = new ResizeObserver(() => this.look());
    growth.observe(list);
    end.addEventListener('abort', () => [redraws, growth].forEach((observer) => observer.disconnect()));
    scroller.addEventListener('scroll', () => (this.scrollTop = scroller.scrollTop), { signal: end });
  }

  /** The button that a tap means. Nobody means one that has only just come. */
  meantBy({ clientX, clientY, target }: PointerEvent): HTMLElement | undefined {
    const [x, y] = [clientX - this.origin.x, clientY - this.origin.y];
    const isThere = ({ left, right, top, bottom }: DOMRect) => left <= x && x <= right && top <= y && y <= bottom;
    const earlier = this.looks.slice(0, -1).flatMap((places) => [...places]);
    const button =
      earlier.find(([, place]) => isThere(place))?.[0] ?? (target as Element).closest<HTMLElement>('button, a');
    return button && this.looks[0].has(button) ? button : undefined;
  }

  private look() {
    const places = this.places();
    // A list that gets shorter may scroll by itself. People know where the buttons stood on the screen.
    const jump = this.scroller.scrollTop - this.scrollTop;
    this.scrollTop += jump;
    for (const place of this.looks.flatMap((known) => [...known.values()])) place.y += jump;
    if (isSame(this.looks.at(-1)!, places)) return;
    this.looks.push(places);
    this.list.ariaBusy = 'true';
    // Counted from when it shows, which a busy phone puts off.
    requestAnimationFrame(() => setTimeout(() => this.forget(), NOTICE));
  }

  private forget() {
    this.looks.shift();
    if (this.looks.length === 1) this.list.ariaBusy = null;
  }

  private places(): Places {
    const { x, y } = this.origin;
    const buttons = [...this.list.querySelectorAll<HTMLElement>('button, a')];
    return new Map(
      buttons.map((button) => {
        const { left, top, width, height } = button.getBoundingClientRect();
        return [button, new DOMRect(left - x, top - y, width, height)];
      }),
    );
  }

  /** Where the content would begin if it weren't scrolled. */
  private get origin() {
    const { x, y } = this.scroller.getBoundingClientRect();
    return { x, y: y - this.scroller.scrollTop };
  }
}

function isSame(before: Places, now: Places) {
  const stays = ([button, { x, y }]: [HTMLElement, DOMRect]) => {
    const place = now.get(button);
    return !!place && Math.hypot(place.x - x, place.y - y) <= 1;
  };
  return before.size === now.size && [...before].every(stays);
}
