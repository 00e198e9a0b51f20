import { inject, Injectable } from '@angular/core';
import { AppControl } from '../platform/app-control';
import { Errands } from '../services/calls/errands';
import { PageStack } from '../services/navigation/page-stack';
import { pause } from '../values/pause';

const MINUTE = 60_000;
/** After so long, coming back counts as a start. */
const LONG = 240 * MINUTE;
/** Whoever is back sooner has only glanced at something else, also at midnight. */
const GLANCE = 10 * MINUTE;

/** Forms, also clinical ones in which nothing is typed, and whatever else takes a text. */
const TO_FILL_IN =
  'form, form-topics, textarea, input:not([type=radio], [type=checkbox], [type=search], [type=hidden])';

/**
 * Phones keep apps for days, and an app that is never ended never hears from the hospital. Coming back on another day, or
 * after four hours, counts as a start: at once, or when what is filled in, sent or paid is done.
 */
@Injectable({ providedIn: 'root' })
export class LateReturn {
  private readonly errands = inject(Errands);
  private readonly stack = inject(PageStack);
  private readonly appControl = inject(AppControl);
  private readonly startedOn = new Date().toDateString();
  private leftAt = Infinity;
  private isLate = false;

  watch() {
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) this.leftAt = Date.now();
      else this.comeBack();
    });
    // Tells of every page and modal that is closed or covered: it doesn't rise from there, but it comes down.
    document.addEventListener('ionViewDidLeave', () => void this.moveOn(), true);
  }

  private comeBack() {
    const away = Date.now() - this.leftAt;
    const isOtherDay = new Date().toDateString() !== this.startedOn;
    this.isLate ||= away >= LONG || (isOtherDay && away >= GLANCE);
    this.restart();
  }

  private async moveOn() {
    if (!this.isLate) return;
    await this.stack.settled();
    // How it ended is read first.
    do await pause(500);
    while (document.querySelector('ion-toast'));
    this.restart();
  }

  private restart() {
    const isInUse = document.querySelector(TO_FILL_IN) || this.errands.areAny;
    // Without a connection, a start would hear nothing either.
    if (this.isLate && !isInUse && navigator.onLine) this.appControl.restart();
  }
}
