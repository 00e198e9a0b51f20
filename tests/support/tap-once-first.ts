interface Tap {
  /** Selects the cards. */
  cards: string;
  name: string;
  x: number;
  y: number;
}

/** Runs in the page: the finger comes down here in the moment in which the card with this name has taken the first place. */
export async function tapOnceFirst({ cards, name, x, y }: Tap) {
  const isFirst = () => document.querySelector(cards)!.textContent.includes(name);
  await new Promise<void>((resolve) => {
    // A frame may come too late on a busy machine.
    const changes = new MutationObserver(() => isFirst() && resolve());
    changes.observe(document.body, { childList: true, subtree: true, characterData: true });
  });
  const tap = new MouseEvent('click', { clientX: x, clientY: y, bubbles: true });
  document.elementFromPoint(x, y)!.dispatchEvent(tap);
}
