/** How soon a second tap follows the first, in milliseconds, and how near to it, in pixels. */
const SOON = 800;
const NEAR = 30;
/** How long people need to see what has come under their finger, in milliseconds. */
const NOTICE = 500;
/** How far apart the places are at which the surroundings of a tap are looked at, in pixels. */
const STEP = 15;

/** Where a control stood, and what a tap on it would have meant. */
interface Look {
  place: DOMRect;
  meaning: string;
}

/** What a finger found around it as it came down. */
interface Tap {
  x: number;
  y: number;
  /** Also when it taps on, and that doesn't count. */
  liftedAt: number;
  controls: Map<Element, Look>;
  /** What has come under it since, and when it first found it there. */
  newcomer?: Look & { control: Element; since: number };
}

/** The last tap that counted. */
let first: Tap | undefined;
/** The finger that is down, or was last, means nothing. */
let isHasty = false;

/**
 * Fingers that tremble or hurry tap twice, and the second tap would answer a question that has only just come up under
 * them. In the whole app, it means nothing that wasn't there at the first one. What was there can be tapped at any speed;
 * whoever taps on and on means what has come since only when it has stood still for long enough to be seen. Mice, keyboards
 * and screen readers are left alone.
 */
export function ignoreHastyTaps() {
  const options = { capture: true, passive: true };
  for (const name of ['pointerdown', 'pointerup', 'pointercancel', 'touchstart'] as const)
    window.addEventListener(name, hear, options);
  window.addEventListener('touchend', hear, { ...options, passive: false });
}

function hear(event: PointerEvent | TouchEvent) {
  if (event instanceof PointerEvent) {
    if (event.pointerType === 'mouse') return;
    if (event.isPrimary) follow(event);
  }
  if (!isHasty) return;
  event.stopImmediatePropagation();
  // The browser makes no click of it.
  if (event.type === 'touchend') event.preventDefault();
}

function follow(event: PointerEvent) {
  if (event.type === 'pointerdown') {
    isHasty = !!first && isSecond(first, event) && !wasThere(first, event) && !hasStood(first, event);
    if (!isHasty) first = lookAround(event);
  } else if (first) {
    // A finger that scrolls or swipes doesn't tap.
    const isTap = event.type === 'pointerup' && isNear(first, event);
    first.liftedAt = isTap ? event.timeStamp : -Infinity;
  }
}

const isSecond = (tap: Tap, event: PointerEvent) => event.timeStamp - tap.liftedAt < SOON && isNear(tap, event);

const isNear = ({ x, y }: Tap, { clientX, clientY }: PointerEvent) => Math.hypot(clientX - x, clientY - y) < NEAR;

function wasThere({ controls }: Tap, { clientX, clientY, target }: PointerEvent) {
  const control = controlOf(target as Element);
  const seen = controls.get(control);
  if (seen?.meaning !== meaningOf(control)) return false;
  const { left, right, top, bottom } = seen.place;
  return left <= clientX && clientX <= right && top <= clientY && clientY <= bottom;
}

function hasStood(tap: Tap, { target, timeStamp }: PointerEvent) {
  const control = controlOf(target as Element);
  const { place, meaning } = lookAt(control);
  const { newcomer } = tap;
  const stands =
    newcomer?.control === control &&
    newcomer.meaning === meaning &&
    newcomer.place.x === place.x &&
    newcomer.place.y === place.y;
  if (!stands) tap.newcomer = { control, place, meaning, since: timeStamp };
  return stands && timeStamp - newcomer.since >= NOTICE;
}

function lookAround({ clientX: x, clientY: y }: PointerEvent): Tap {
  const controls: Tap['controls'] = new Map();
  for (let right = -NEAR; right <= NEAR; right += STEP) {
    for (let down = -NEAR; down <= NEAR; down += STEP) {
      const element = document.elementFromPoint(x + right, y + down);
      if (!element) continue;
      const control = controlOf(element);
      if (!controls.has(control)) controls.set(control, lookAt(control));
    }
  }
  return { x, y, liftedAt: Infinity, controls };
}

const lookAt = (control: Element): Look => ({ place: control.getBoundingClientRect(), meaning: meaningOf(control) });

const controlOf = (element: Element) => element.closest('a, button, label') ?? element;

/** What the first tap opens or ticks, a second one would close, or take the tick away. */
const meaningOf = (control: Element) => {
  const { checked = control.querySelector('input')?.checked } = control as HTMLInputElement;
  return [control.ariaLabel, control.textContent, control.ariaExpanded, checked].join();
};
