import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { SavedCredentials, SignInResult } from '../../records/person';
import { Refusal, ServiceFailure, type ServiceReply } from '../../records/service';
import { sameId } from '../../values/lookups';
import { readJson } from '../../values/read-json';
import { Connection } from './connection';
import { SavedSignIn } from './saved-sign-in';
import { Session } from './session';

/** Signs the same person in again, with what the phone has saved, when the back end no longer takes their token. */
@Injectable({ providedIn: 'root' })
export class Renewal {
  private readonly resource = inject(Resource);
  private readonly connection = inject(Connection);
  private readonly session = inject(Session);
  private readonly saved = inject(SavedSignIn);
  private running?: Promise<boolean>;

  constructor() {
    this.session.personLeft.subscribe(() => (this.running = undefined));
  }

  /**
   * Once for all who wait for it. Answers whether there is a new token: without one, only the person themselves can sign
   * in. Fails if that can't be found out now.
   */
  run(): Promise<boolean> {
    if (!this.resource.checkLoginStatus()) return Promise.resolve(false);
    const running = (this.running ??= this.signIn().finally(() => {
      if (this.running === running) this.running = undefined;
    }));
    return running;
  }

  /**
   * What the hospital knows of the person and their family by now: only a sign-in tells. Nothing if the saved PIN, or this
   * one, doesn't let them in, as after a new one on another phone; fails if that can't be found out now.
   */
  async latest(pin?: string): Promise<SignInResult | undefined> {
    const check = this.session.guard();
    const record = await this.saved.read();
    const { data } = record ? await this.ask({ ...record, pin: pin ?? record.pin }).finally(check) : {};
    return record && data && this.session.renew(data, record) ? data : undefined;
  }

  private async signIn(): Promise<boolean> {
    const { personId, usr_token } = this.resource;
    const samePerson = this.session.watch();
    const record = await this.saved.read().catch((error) => console.warn('Who was signed in can’t be read.', error));
    const reply = record && sameId(record.personId, personId) ? await this.ask(record) : undefined;
    if (!samePerson()) return false;
    // They have changed their PIN meanwhile, or signed in by hand.
    if (this.resource.usr_token !== usr_token) return this.resource.checkLoginStatus();
    if (record && reply?.status === 'SUCCESS' && this.session.renew(reply.data, record)) return true;
    // At the start of the app, no call tells why they are a guest.
    if (reply && !reply.status && this.session.isWaiting) this.resource.showError(new Refusal(reply.message));
    this.session.expire();
    return false;
  }

  /**
   * Only the back end's own words can refuse, also with the status 500: a server that can't be reached, or a hotel's Wi-Fi,
   * knows nobody.
   */
  private async ask({ mobile, countryCode, pin }: SavedCredentials): Promise<ServiceReply<SignInResult>> {
    const { method_security, deviceInfo: device } = this.resource;
    const body = { mobile, countryCode, pin, device };
    const answer = await this.connection
      .post('entity', `${method_security}/signin`, body, 'read')
      .catch(() => undefined);
    const reply = readJson(answer?.text ?? '') as Partial<ServiceReply> | undefined | null;
    const hasWords = typeof reply?.status === 'string' || !!reply?.message;
    if (!answer || !hasWords || answer.status === 429 || answer.status > 500) throw new ServiceFailure();
    return reply as ServiceReply<SignInResult>;
  }
}
