/**
 * When a swipe back begins, the framework tells the top page that it leaves and the one below that it enters; when the
 * swipe is broken off it tells nothing more. This tells both that all is as it was.
 */
export function mendBrokenOffSwipes(stack: HTMLElement) {
  let leaving: EventTarget | null = null;
  let entering: EventTarget | null = null;
  // Such events don't rise from the page to the stack, but they come down to it.
  const listen = (name: string, listener: (target: EventTarget | null) => void) =>
    stack.addEventListener(name, ({ target }) => listener(target), { capture: true });

  listen('ionViewWillLeave', (page) => (leaving = page));
  listen('ionViewWillEnter', (page) => (entering = page));
  listen('ionViewDidLeave', (page) => (leaving = leaving === page ? null : leaving));
  listen('ionViewDidEnter', (page) => (entering = entering === page ? null : entering));
  listen('ionNavDidChange', () => {
    const [stays, covered] = [leaving, entering];
    if (!stays || !covered) return;
    tell(covered, 'ionViewWillLeave', 'ionViewDidLeave');
    tell(stays, 'ionViewWillEnter', 'ionViewDidEnter');
  });
}

function tell(page: EventTarget, ...events: string[]) {
  for (const event of events) page.dispatchEvent(new CustomEvent(event));
}
