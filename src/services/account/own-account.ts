import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { AccountProfile, Login, SavedCredentials } from '../../records/person';
import { Refusal, ServiceFailure } from '../../records/service';
import { sameId } from '../../values/lookups';
import { BackEnd } from '../calls/back-end';
import { Renewal } from '../calls/renewal';
import { SavedSignIn } from '../calls/saved-sign-in';
import { Errands } from '../errands/errands';
import { OnceOnly } from '../errands/once-only';

export const PROFILE_CHANGE = 'account/profile';
export const NUMBER_CHANGE = 'account/number';
export const PIN_CHANGE = 'account/pin';

const TITLES = {
  [PROFILE_CHANGE]: 'ttl_account_update',
  [NUMBER_CHANGE]: 'ttl_account_mobile',
  [PIN_CHANGE]: 'ttl_change_pin',
} as const;

/**
 * The account of the signed-in person, and each change to it, which is an errand. What the back end has accepted shows
 * at once on every page, and the next start of the app signs in with it.
 */
@Injectable({ providedIn: 'root' })
export class OwnAccount {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly errands = inject(Errands);
  private readonly onceOnly = inject(OnceOnly);
  private readonly renewal = inject(Renewal);
  private readonly saved = inject(SavedSignIn);

  async readProfile(): Promise<AccountProfile> {
    const { method_persons, personId } = this.resource;
    const profile = await this.backEnd.ask<AccountProfile>('user', `${method_persons}/getProfile`, { personId });
    if (!profile) throw new ServiceFailure();
    return profile;
  }

  changeProfile(account: AccountProfile, personName: string, email: string) {
    const { method_persons, personId } = this.resource;
    const body = { personId, email, personName };
    const isDone = ({ personname, emailid }: AccountProfile) => personname === personName && emailid === email;
    const send = () => this.perform(`${method_persons}/updateProfile`, body, isDone);
    return this.change(PROFILE_CHANGE, send, () => {
      Object.assign(account, { personname: personName, emailid: email });
      Object.assign(this.resource.person_context, { personName, emailId: email });
      return { personName };
    });
  }

  /** From now on the person signs in with this number, which the code has proved to be theirs. */
  changeNumber(account: AccountProfile, { mobile, countryCode }: Login, otp: string) {
    const { method_security, personId } = this.resource;
    const body = { mobile, countryCode, otp, personId };
    const isDone = (profile: AccountProfile) => sameId(profile.mobile, mobile);
    const send = () => this.perform(`${method_security}/changeloginid`, body, isDone);
    return this.change(NUMBER_CHANGE, send, () => {
      account.mobile = mobile;
      Object.assign(this.resource.person_context, { mobileNo: mobile, countryCode });
      return { mobile, countryCode };
    });
  }

  /** Without the number from the profile, the one that the person has signed in with stands for the account. */
  changePin(mobileNo: string | undefined, oldPin: string, newPin: string) {
    const { method_persons, person_context, lan: localeCode, default_isd_code } = this.resource;
    const { countryCode = default_isd_code } = person_context;
    const body = { mobile: mobileNo ?? person_context.mobileNo, oldPin, newPin, localeCode, countryCode };
    // Only a sign-in tells, and a wrong PIN counts as a mistake: none after a refusal, and the old one first.
    const isNew = async (failure?: ServiceFailure) =>
      !(failure instanceof Refusal) && !(await this.renewal.latest()) && !!(await this.renewal.latest(newPin));
    const send = () => this.onceOnly.perform<{ token?: string }>(`${method_persons}/changepin`, body, isNew);
    return this.change(PIN_CHANGE, send, (result) => {
      // The old one is no longer good.
      if (result?.token) this.resource.usr_token = result.token;
      return { pin: newPin };
    });
  }

  /** Without a good answer, the profile tells. */
  private perform(path: string, body: object, isDone: (profile: AccountProfile) => boolean) {
    return this.onceOnly.perform(path, body, async () => isDone(await this.readProfile()));
  }

  /** Once the back end has accepted the change, `take` brings the app in step and tells what to save for the next start. */
  private change<Data>(
    subject: keyof typeof TITLES,
    send: () => Promise<Data | undefined>,
    take: (result: Data | undefined) => Partial<SavedCredentials>,
  ) {
    return this.errands.runAndClose({
      subject,
      about: [this.resource.labels[TITLES[subject]]],
      news: this.resource.labels.msg_tst_edit_success,
      send: async () => {
        const result = await send();
        await this.saved
          .change(this.resource.personId, take(result))
          .catch((error) => console.warn('The next start of the app may ask for the PIN.', error));
      },
    });
  }
}
