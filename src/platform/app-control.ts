import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';

@Injectable({ providedIn: 'root' })
export class AppControl {
  /** What is being filled in is kept once the app has left the screen; ended at once, it would take that along. */
  async exitApp(): Promise<void> {
    if (!Capacitor.isNativePlatform()) return window.close();
    await App.minimizeApp();
    await new Promise((resolve) => setTimeout(resolve, 1000));
    await App.exitApp();
  }

  /** Begins anew, as if the app had been ended and opened. */
  restart() {
    location.reload();
  }
}
