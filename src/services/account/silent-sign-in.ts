import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../../platform/key-value-store';
import { pause } from '../../values/pause';
import { Renewal } from '../calls/renewal';
import { SavedSignIn } from '../calls/saved-sign-in';
import { Session } from '../calls/session';
import { TRACES } from '../content/stored-content';
import { Security } from './security';

/** How long after a try the next one follows, in milliseconds: longer each time, for a hospital that is down hears every phone. */
const FIRST_PAUSE = 10_000;
const LONGEST_PAUSE = 5 * 60_000;

/** Knows the person of the last run when the app starts, and signs them in as soon as the hospital can be reached. */
@Injectable({ providedIn: 'root' })
export class SilentSignIn {
  private readonly security = inject(Security);
  private readonly saved = inject(SavedSignIn);
  private readonly session = inject(Session);
  private readonly renewal = inject(Renewal);
  private readonly store = inject(KeyValueStore);
  /** What earlier runs have left on the phone; asked for before this one leaves something itself. */
  private hasRunBefore = Promise.all(TRACES.map((key) => this.store.get(key))).then(
    (traces) => traces.some((text) => text),
    () => true,
  );

  async run(): Promise<void> {
    const nobodyElse = this.session.watch();
    const record = await this.savedRecord().catch((error) => console.warn('Who was signed in can’t be read.', error));
    if (!record?.personId || !nobodyElse()) return;
    this.session.recall(record);
    for (let wait = FIRST_PAUSE; this.session.isWaiting; wait = Math.min(2 * wait, LONGEST_PAUSE)) {
      await this.renewal.run().catch(() => console.info('Not signed in yet.'));
      // Phones don't always tell that the connection is back.
      await Promise.race([pause(wait), new Promise((back) => addEventListener('online', back, { once: true }))]);
    }
  }

  private async savedRecord() {
    if (await this.hasRunBefore) return this.saved.read();
    // An iPhone keeps its secrets when the app is deleted; whoever installs it again may be somebody else.
    await this.security.leave();
    // Whoever is saved from now on has signed in here.
    this.hasRunBefore = Promise.resolve(true);
    return undefined;
  }
}
