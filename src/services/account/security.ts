import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { InAppBrowser } from '../../platform/in-app-browser';
import { LocalFiles } from '../../platform/local-files';
import type { Login, SignInResult } from '../../records/person';
import { ServiceFailure, type ServiceReply } from '../../records/service';
import { AppointmentsCopy } from '../appointments/appointments-copy';
import { accepted, BackEnd } from '../calls/back-end';
import type { CallKind, Level } from '../calls/connection';
import { Session } from '../calls/session';
import { SavedSignIn } from '../calls/saved-sign-in';

export interface PrecheckResult {
  registered?: boolean;
  personName?: string;
}

/** The calls by which people prove who they are, what follows when the back end lets them in, and the way out. */
@Injectable({ providedIn: 'root' })
export class Security {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly session = inject(Session);
  private readonly saved = inject(SavedSignIn);
  private readonly appointments = inject(AppointmentsCopy);
  private readonly files = inject(LocalFiles);
  private readonly browser = inject(InAppBrowser);

  constructor() {
    this.session.personLeft.subscribe(() => {
      this.browser.forgetVisitor().catch((error) => console.warn('The bank may know the last person’s card.', error));
    });
  }

  /** Whether the number has an account, and whose. */
  async precheck(login: Login): Promise<PrecheckResult> {
    const reply = await this.ask<PrecheckResult>('precheck', { ...login, localeCode: this.resource.lan });
    if (!reply) throw new ServiceFailure();
    return reply;
  }

  /** The reply has the status "AUTHORIZE" when this phone has to be proved first, with the code just sent. */
  signIn(login: Login & { pin?: string; otp?: string }): Promise<ServiceReply<SignInResult> | null> {
    return this.backEnd.call('entity', this.path('signin'), { ...login, device: this.resource.deviceInfo });
  }

  signUp(account: Login & { email: string; personName: string; pin: string; otp: string }) {
    const { lan: localeCode, deviceInfo: device } = this.resource;
    return this.ask<SignInResult>('signup', { ...account, localeCode, device }, 'change');
  }

  async resetPin(reset: Login & { pin?: string; otp?: string }): Promise<void> {
    const reply = await this.ask('resetpin', reset, 'change');
    // Anything but an empty value says that the new PIN holds.
    if (reply === false || reply === 0 || `${reply}` === '') throw new ServiceFailure();
  }

  /** Has a one-time code sent to the number. */
  async sendCode(request: Login & { localeCode?: string; app?: string; eventCode?: string }, level: Level = 'entity') {
    await this.backEnd.perform(level, this.path('sendotp'), request);
  }

  /** Lets the person use the app, now and at the next start; answers false when the back end hasn't let them in. */
  async enter(
    result: SignInResult | null | undefined,
    { mobile, countryCode }: Login,
    personName?: string,
    pin = '',
  ): Promise<boolean> {
    if (!this.session.begin(result, { mobile, countryCode }, personName)) return false;
    const { personId, emailId, limits } = this.resource.person_context;
    const record = { personId, personName, countryCode, mobile, pin, emailId, photoUrl: result?.photoUrl, limits };
    await Promise.all([this.appointments.remove(), this.saved.write(record)]).catch((error) =>
      console.warn('The next start of the app will ask for the PIN.', error),
    );
    return true;
  }

  /** Signs the person out, now and for the next start; fails when something of them has to stay on the phone. */
  async leave(): Promise<void> {
    this.session.end();
    await Promise.all([this.saved.remove(), this.appointments.remove(), this.files.clear()]);
  }

  /** These answers come without the usual envelope; only a refusal may stand in one. */
  private async ask<Reply>(operation: string, body: object, kind?: CallKind): Promise<Reply | null> {
    const reply = await this.backEnd.call<(Reply & ServiceReply) | null>('entity', this.path(operation), body, kind);
    if (typeof reply?.status === 'string') accepted(reply);
    return reply;
  }

  private path(operation: string) {
    return `${this.resource.method_security}/${operation}`;
  }
}
