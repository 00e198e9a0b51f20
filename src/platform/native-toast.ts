import { inject, Injectable } from '@angular/core';
import { ToastController } from '@ionic/angular/toast-controller';

/** In milliseconds: people who are ill or worried read slowly. */
const timeToRead = (text: string) => Math.max(3500, text.length * 50);

/** A short text over whatever page is in front, clear of the buttons at its foot. A new one takes the last one's place. */
@Injectable({ providedIn: 'root' })
export class NativeToast {
  private readonly toasts = inject(ToastController);
  private current?: HTMLIonToastElement;
  /** What is still being drawn, and shows in a moment. */
  private coming?: string;

  /** What shows now, or in a moment. */
  get text() {
    return this.coming ?? (this.current?.isConnected ? this.current.message : undefined);
  }

  /** Ends when the text has gone. */
  async show(message: string, milliseconds = timeToRead(message)): Promise<void> {
    // A question or an inset page has its buttons where the text would stand.
    const position = document.querySelector('ion-alert, ion-action-sheet, ion-modal.inset') ? 'top' : 'bottom';
    this.coming = message;
    const toast = await this.toasts.create({ message, duration: milliseconds, position });
    if (this.coming === message) this.coming = undefined;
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

/** Follows the footers in front while they grow, or go with their page. */
function keepAboveFooter(toast: HTMLElement) {
  const place = () => {
    const heights = footersInFront().map((footer) => footer.offsetHeight);
    toast.style.setProperty('--foot', `${heights.reduce((sum, height) => sum + height, 0)}px`);
  };
  const sizes = new ResizeObserver(place);
  for (const footer of footersInFront()) sizes.observe(footer);
  return () => sizes.disconnect();
}

/** The buttons at the foot of the page, and the tabs below them if there are some. */
function footersInFront() {
  const pages = document.querySelectorAll('ion-modal, #ion-view-container-root > .ion-page:not(.ion-page-hidden)');
  return [...([...pages].at(-1)?.querySelectorAll<HTMLElement>('.ion-page > ion-footer') ?? [])];
}
