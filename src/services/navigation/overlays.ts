const KINDS = {
  Modal: 'ion-modal',
  Popover: 'ion-popover',
  Alert: 'ion-alert',
  ActionSheet: 'ion-action-sheet',
  Loading: 'ion-loading',
};

export type Overlay = (
  HTMLIonModalElement | HTMLIonPopoverElement | HTMLIonAlertElement | HTMLIonActionSheetElement | HTMLIonLoadingElement
) & { presented?: boolean };

/** Marks an overlay that is open but out of sight; the framework then takes it for closed. */
export const ASIDE = 'overlay-hidden';

/** What shows over the pages, the topmost last; one that is just closing doesn't count. */
export function openOverlays(): Overlay[] {
  // They all stand beside the pages. Every redraw asks for them, and to look through a long list would take long.
  const besidePages = [...(document.querySelector('ion-app')?.children ?? [])] as Overlay[];
  const overlays = besidePages.filter(({ localName }) => Object.values(KINDS).includes(localName));
  return overlays.filter(({ presented, classList }) => presented && !classList.contains(ASIDE));
}

/**
 * The framework hides the pages behind an overlay from screen readers. This hides the overlays behind another one, and
 * shows the pages again where two overlays closed at the same time, which the framework forgets. An open side menu hides
 * them, too.
 */
export function hideCoveredOverlays() {
  const update = () => {
    const overlays = openOverlays();
    for (const overlay of overlays) overlay.ariaHidden = overlay === overlays.at(-1) ? null : 'true';
    const pages = document.querySelector('ion-app > ion-nav:not(.menu-content-open)');
    if (!overlays.length) pages?.removeAttribute('aria-hidden');
  };
  for (const kind of Object.keys(KINDS)) {
    document.addEventListener(`ion${kind}DidPresent`, update);
    document.addEventListener(`ion${kind}DidDismiss`, update);
  }
}
