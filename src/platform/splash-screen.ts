import { Injectable } from '@angular/core';
import { SplashScreen as NativeSplash } from '@capacitor/splash-screen';

/** The phone's own start picture, which stays until the app hides it, or for ten seconds at most. */
@Injectable({ providedIn: 'root' })
export class SplashScreen {
  hide(): Promise<void> {
    return NativeSplash.hide();
  }
}
