import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';

@Injectable({ providedIn: 'root' })
export class AppControl {
  /** Only aside: were the app ended, the phone would cut off whatever is being sent. */
  async leave(): Promise<void> {
    if (Capacitor.isNativePlatform()) await App.minimizeApp();
    else window.close();
  }

  /** Begins anew, as if the app had been ended and opened. */
  restart() {
    location.reload();
  }
}
