import { inject, Injectable } from '@angular/core';
import { ToastController } from '@ionic/angular/toast-controller';

/** A short text over whatever page is in front, above the buttons at its foot. */
@Injectable({ providedIn: 'root' })
export class NativeToast {
  private readonly toasts = inject(ToastController);
  private current?: HTMLIonToastElement;

  /** Ends when the text has gone. */
  async show(message: string, milliseconds = 3000): Promise<void> {
    const footers = document.querySelectorAll<HTMLElement>('.ion-page:not(.ion-page-hidden) > ion-footer');
    const positionAnchor = [...footers].findLast((footer) => footer.offsetHeight);
    const toast = await this.toasts.create({ message, duration: milliseconds, position: 'bottom', positionAnchor });
    this.clear();
    this.current = toast;
    await toast.present();
    await toast.onDidDismiss();
  }

  /** Takes the present one away, as when a page or a question opens. */
  clear() {
    void this.current?.dismiss();
    this.current = undefined;
  }
}
