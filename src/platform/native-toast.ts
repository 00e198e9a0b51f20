import { inject, Injectable } from '@angular/core';
import { ToastController } from '@ionic/angular';

const DURATION = { short: 2000, long: 3500 };

/** A short text over whatever page is in front. */
@Injectable({ providedIn: 'root' })
export class NativeToast {
  private readonly toasts = inject(ToastController);

  async show(message: string, duration: keyof typeof DURATION, position: 'top' | 'middle' | 'bottom') {
    const toast = await this.toasts.create({ message, duration: DURATION[duration], position });
    await toast.present();
  }
}
