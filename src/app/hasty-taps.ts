/** How soon after a tap nobody can have seen yet what has come up, in milliseconds; and how near to it, in pixels. */
const SOON = 600;
const NEAR = 30;

/** What a finger finds where a button has just moved and takes no tap yet: nothing comes up after such a tap. */
const TAKES_NONE = '[settling], [settling] :not(a, button, label)';

/** What a tap on each control would mean, and since when quick taps have found it there. */
type Controls = Map<Element, { meaning: string; since: number }>;

/** The first of some quick taps at one place, and what stood around it. */
let first = { x: 0, y: 0, controls: new Map() as Controls, isVain: false };
/** Where the finger came down. */
let place = { x: 0, y: 0 };
/** When the last of them was lifted. */
let tappedAt = -Infinity;
let isHasty = false;

/**
 * Fingers that tremble or hurry tap twice, and the second tap would answer a question that has only just come up under
 * them. In the whole app, the browser makes no click of a second tap, unless the same was there at the first one. Whoever
 * taps on and on means what has come up as soon as it has been there for a moment: nobody is kept from calling for help.
 */
export function ignoreHastyTaps() {
  // Mice, keyboards and screen readers touch nothing.
  addEventListener('touchstart', begin, { capture: true, passive: true });
  addEventListener('touchend', end, { capture: true, passive: false });
}

function begin({ changedTouches: [touch], timeStamp: now }: TouchEvent) {
  const { clientX: x, clientY: y } = touch;
  place = { x, y };
  if (first.isVain || now - tappedAt >= SOON || !isNear(touch))
    first = { x, y, controls: lookAround(x, y), isVain: controlAt(x, y).matches(TAKES_NONE) };
  isHasty = isNew(now);
}

function end(event: TouchEvent) {
  // A finger that scrolls or swipes doesn't tap.
  const isTap = event.cancelable && isNear(event.changedTouches[0]);
  tappedAt = isTap ? event.timeStamp : -Infinity;
  // A question may have come up while the finger was down.
  if (isHasty || (isTap && isNew(event.timeStamp))) event.preventDefault();
}

const isNew = (now: number) => now - foundSince(controlAt(place.x, place.y), now) < SOON;

const isNear = ({ clientX, clientY }: Touch) => Math.hypot(clientX - first.x, clientY - first.y) < NEAR;

function lookAround(x: number, y: number): Controls {
  const steps = [-NEAR, 0, NEAR];
  const controls = steps.flatMap((right) => steps.map((down) => controlAt(x + right, y + down)));
  return new Map(controls.map((control) => [control, { meaning: meaningOf(control), since: -Infinity }]));
}

function foundSince(control: Element, now: number) {
  const meaning = meaningOf(control);
  const known = first.controls.get(control);
  if (known?.meaning === meaning) return known.since;
  first.controls.set(control, { meaning, since: now });
  return now;
}

function controlAt(x: number, y: number) {
  const element = document.elementFromPoint(x, y) ?? document.body;
  return element.closest('a, button, label') ?? element;
}

/** What the first tap opens or ticks, a second one would close, or take the tick away. */
function meaningOf(control: Element) {
  const { checked = control.querySelector('input')?.checked } = control as HTMLInputElement;
  return [control.ariaLabel, control.textContent, control.ariaExpanded, checked].join();
}
