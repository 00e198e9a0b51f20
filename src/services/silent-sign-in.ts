import { inject, Injectable } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import type { SignInResult } from '../records/person';
import type { ServiceReply } from '../records/service';
import { BackEnd } from './back-end';
import { SavedSignIn } from './saved-sign-in';
import { Session } from './session';

/** Signs the person of the last run in again when the app starts. */
@Injectable({ providedIn: 'root' })
export class SilentSignIn {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly saved = inject(SavedSignIn);
  private readonly session = inject(Session);

  async run(): Promise<void> {
    const nobodyElse = this.session.watch();
    const person = this.resource.person_context;
    try {
      const record = await this.saved.read();
      if (!record) return;
      const { mobile, countryCode, pin, personName } = record;
      const device = this.resource.deviceInfo;
      const path = `${this.resource.method_security}/signin`;
      const reply = await this.backEnd.call<ServiceReply<SignInResult>>('entity', path, {
        mobile,
        countryCode,
        pin,
        device,
      });
      // Somebody who has typed a number meanwhile is on the way to sign in, perhaps as another person.
      const undisturbed = nobodyElse() && this.resource.person_context === person;
      if (reply?.status !== 'SUCCESS' || !undisturbed) return;
      this.session.begin(reply.data, { personId: reply.data?.personId, personName, mobileNo: mobile, countryCode });
    } catch (error) {
      this.resource.showError(error);
    }
  }
}
