/** Runs in the page: however busy the machine is, the next taps come at this moment, in milliseconds. */
export function setTapTime(value: number) {
  Object.defineProperty(TouchEvent.prototype, 'timeStamp', { configurable: true, value });
}
