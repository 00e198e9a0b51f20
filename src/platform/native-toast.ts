import { inject, Injectable } from '@angular/core';
import { ToastController } from '@ionic/angular/toast-controller';

/** A short text over whatever page is in front, clear of the buttons at its foot. A new one takes the last one's place. */
@Injectable({ providedIn: 'root' })
export class NativeToast {
  private readonly toasts = inject(ToastController);
  private current?: HTMLIonToastElement;

  /** Ends when the text has gone. */
  async show(message: string, milliseconds = 3000): Promise<void> {
    // A question has its buttons where the text would stand.
    const position = document.querySelector('ion-alert, ion-action-sheet') ? 'top' : 'bottom';
    const toast = await this.toasts.create({ message, duration: milliseconds, position });
    this.clear();
    this.current = toast;
    const release = keepAboveFooter(toast);
    await toast.present();
    await toast.onDidDismiss();
    release();
  }

  /** Takes away the text that shows, if there is one. */
  clear() {
    void this.current?.dismiss();
    this.current = undefined;
  }
}

/** Follows the footer in front while it grows, or goes with its page. */
function keepAboveFooter(toast: HTMLElement) {
  const place = () => toast.style.setProperty('--foot', `${footerInFront()?.offsetHeight ?? 0}px`);
  const sizes = new ResizeObserver(place);
  const footer = footerInFront();
  if (footer) sizes.observe(footer);
  return () => sizes.disconnect();
}

function footerInFront() {
  const front = [...document.querySelectorAll('ion-modal')].at(-1) ?? document;
  const footers = front.querySelectorAll<HTMLElement>('.ion-page:not(.ion-page-hidden) > ion-footer');
  return [...footers].findLast((footer) => footer.offsetHeight);
}
