import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { KeyValueStore } from '../../platform/key-value-store';
import { Session } from '../calls/session';
import { TRACES } from '../content/content-sync';
import { SavedSignIn } from '../calls/saved-sign-in';
import { Security } from './security';

/** Signs the person of the last run in again when the app starts. */
@Injectable({ providedIn: 'root' })
export class SilentSignIn {
  private readonly resource = inject(Resource);
  private readonly security = inject(Security);
  private readonly saved = inject(SavedSignIn);
  private readonly session = inject(Session);
  private readonly store = inject(KeyValueStore);
  /** What earlier runs have left on the phone; asked for before this one leaves something itself. */
  private hasRunBefore = Promise.all(TRACES.map((key) => this.store.get(key))).then(
    (traces) => traces.some((text) => text),
    () => true,
  );

  async run(): Promise<void> {
    const nobodyElse = this.session.watch();
    try {
      const record = await this.savedRecord().catch((error) => console.warn('Who was signed in can’t be read.', error));
      if (!record) return;
      const { mobile, countryCode, pin, personName } = record;
      const reply = await this.security.signIn({ mobile, countryCode, pin });
      if (reply?.status === 'SUCCESS' && nobodyElse()) this.session.begin(reply.data, record, personName);
    } catch (error) {
      // Whoever is typing who they are would take this for an answer to it.
      if (nobodyElse() && !this.session.typing) this.resource.showError(error);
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
