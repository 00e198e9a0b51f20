import { Injectable } from '@angular/core';

/** Lets the preferences load only once a running save has ended, or it would bring the old choice back. */
@Injectable({ providedIn: 'root' })
export class PreferenceSaves {
  private running: Promise<void> = Promise.resolve();

  run(save: Promise<void>) {
    this.running = this.running.then(() => save);
  }

  ended() {
    return this.running;
  }
}
