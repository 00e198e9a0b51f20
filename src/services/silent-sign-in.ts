import { inject, Injectable } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { SavedSignIn } from './saved-sign-in';
import { Security } from './security';
import { Session } from './session';

/** Signs the person of the last run in again when the app starts. */
@Injectable({ providedIn: 'root' })
export class SilentSignIn {
  private readonly resource = inject(Resource);
  private readonly security = inject(Security);
  private readonly saved = inject(SavedSignIn);
  private readonly session = inject(Session);

  async run(): Promise<void> {
    const nobodyElse = this.session.watch();
    try {
      const record = await this.saved.read();
      if (!record) return;
      const { mobile, countryCode, pin, personName } = record;
      const reply = await this.security.signIn({ mobile, countryCode, pin });
      if (reply?.status !== 'SUCCESS' || !nobodyElse()) return;
      this.session.begin(reply.data, { personId: reply.data?.personId, personName, mobileNo: mobile, countryCode });
    } catch (error) {
      this.resource.showError(error);
    }
  }
}
