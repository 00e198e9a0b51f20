/**
 * The framework marks what has the focus when its page is covered, and focuses it on the way back. It never takes a mark
 * away: every further way back would lead to what was opened first, and that button stays out of the keyboard's reach.
 * This undoes both once the focus is in the page again.
 */
export function mendReturningFocus(stack: HTMLElement) {
  stack.addEventListener('focusin', ({ target }) => {
    const page = (target as Element).closest('.ion-page');
    for (const marked of page?.querySelectorAll('[ion-last-focus]') ?? []) {
      marked.removeAttribute('ion-last-focus');
      if (marked.matches('a, button, input, select, textarea')) marked.removeAttribute('tabindex');
    }
  });
}
