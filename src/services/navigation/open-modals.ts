import { ASIDE, openOverlays, type Overlay } from './overlays';

/** The modals that show, the topmost last. */
export const openModals = () => openOverlays().filter((overlay) => overlay.localName === 'ion-modal');

/** Whether an open modal leaves nothing to see of a page, which may itself show in a modal or popover. */
export function isBehindModal(page: Element): boolean {
  const own = page.closest<Overlay>('ion-modal, ion-popover');
  const overlays = openOverlays();
  // One that is just opening or closing lies on top.
  if (own && !overlays.includes(own)) return false;
  const above = overlays.slice(own ? overlays.indexOf(own) + 1 : 0);
  return above.some((overlay) => overlay.matches('ion-modal:not(.inset)'));
}

/**
 * Puts the open modals out of sight, so that pages can open on the stack below them. They come back with the page that is
 * on top now; if that one has gone by then, or nobody wants them any more, they are closed. Ask the answer, too, whether
 * it is time for that: a page may not have opened after all.
 */
export async function layModalsAside(stack: HTMLIonNavElement, areWanted: () => boolean): Promise<() => Promise<void>> {
  const topPage = async () => (await stack.getActive())?.element;
  const modals = openModals();
  const below = await topPage();
  // The framework hides the stack from those who listen as long as a modal is open.
  const silenced = modals.length ? stack.closest('[aria-hidden]') : null;
  silenced?.removeAttribute('aria-hidden');
  for (const modal of modals) modal.classList.add(ASIDE);

  const bringBack = async () => {
    const top = await topPage();
    if (top !== below && below?.isConnected) return;
    stack.removeEventListener('ionNavDidChange', bringBack);
    if (top !== below || !areWanted()) {
      for (const modal of modals.splice(0).toReversed()) await modal.dismiss();
    } else if (modals.length) {
      for (const modal of modals.splice(0)) modal.classList.remove(ASIDE);
      silenced?.setAttribute('aria-hidden', 'true');
    }
  };
  stack.addEventListener('ionNavDidChange', bringBack);
  return bringBack;
}
