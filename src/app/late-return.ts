import { inject, Injectable } from '@angular/core';
import { AppControl } from '../platform/app-control';
import { UnderWay } from '../services/errands/under-way';
import { openOverlays } from '../services/navigation/overlays';
import { PageStack } from '../services/navigation/page-stack';
import { pause } from '../values/pause';

const MINUTE = 60_000;
/** After so long, coming back counts as a start. */
const LONG = 240 * MINUTE;
/** Whoever is back sooner has only seen to something else, also at midnight: an ambulance that they called, their bank. */
const ASIDE = 60 * MINUTE;
/** Phones that have slept need so long to find their network, in milliseconds. */
const WAKING = 10_000;

/**
 * Phones keep apps for days, and an app that is never ended never hears from the hospital. Coming back on another day, or
 * after four hours, counts as a start: at once, or when what is filled in, sent or paid is done and the home page shows.
 * Nobody is called away from what they have opened since: a booking to look at, an emergency line to call.
 */
@Injectable({ providedIn: 'root' })
export class LateReturn {
  private readonly underWay = inject(UnderWay);
  private readonly stack = inject(PageStack);
  private readonly appControl = inject(AppControl);
  private readonly startedOn = new Date().toDateString();
  private leftAt = Infinity;
  private isLate = false;

  watch() {
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) this.leftAt = Date.now();
      else void this.comeBack();
    });
    // The first tells of every page and modal that is closed or covered: it doesn't rise from there, but it comes down.
    for (const name of ['ionViewDidLeave', 'ionAlertDidDismiss', 'online'])
      addEventListener(name, () => void this.moveOn(), true);
    this.underWay.ended.subscribe(() => void this.moveOn());
  }

  private async comeBack() {
    const away = Date.now() - this.leftAt;
    const isOtherDay = new Date().toDateString() !== this.startedOn;
    if (away < LONG && !(isOtherDay && away >= ASIDE)) return;
    this.isLate = true;
    let hasGoneOn = false;
    addEventListener('pointerdown', () => (hasGoneOn = true), { capture: true, once: true });
    for (let waited = 0; !navigator.onLine && waited < WAKING; waited += 500) await pause(500);
    if (!hasGoneOn) this.restart();
  }

  private async moveOn() {
    if (!this.isLate) return;
    // How it ended is read first, and a sign-in leads on from the home page.
    do await pause(500);
    while (document.querySelector('ion-toast'));
    const { canGoBack } = await this.stack.top(this.stack.main);
    if (!canGoBack && !openOverlays().length) this.restart();
  }

  private restart() {
    // Without a connection, a start would hear nothing either.
    if (!this.underWay.isAnything && navigator.onLine) this.appControl.restart();
  }
}
