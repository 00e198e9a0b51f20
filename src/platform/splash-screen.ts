import { Injectable } from '@angular/core';
import { SplashScreen as NativeSplash } from '@capacitor/splash-screen';

/** The phone's own start picture, which stays until the app hides it. */
@Injectable({ providedIn: 'root' })
export class SplashScreen {
  hide(): Promise<void> {
    return NativeSplash.hide();
  }
}
