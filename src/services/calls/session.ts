import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { Resource } from '../../pages/resource/resource';
import type { Login, SavedCredentials, SignInResult } from '../../records/person';
import { Told } from '../../records/service';
import { sameId } from '../../values/lookups';
import { tidyList } from '../../values/tidy-list';

/** Who is signed in. Every sign-in, sign-up and sign-out goes through here, so that late answers can tell. */
@Injectable({ providedIn: 'root' })
export class Session {
  /** Fires when the person who was signed in no longer is: whoever keeps something of theirs in memory drops it. */
  readonly personLeft = new Subject<void>();
  /** Fires when it is known who uses the app, and when they have been signed in. */
  readonly personEntered = new Subject<void>();
  private readonly resource = inject(Resource);
  /** The signed-in person's id, or a mark of its own for each time without one. */
  private user: string | symbol = Symbol();

  /**
   * Ask when a call goes out; ask the answer once the reply is there, before anything of the person is written:
   * it is false while nobody is signed in, or somebody else. Whoever has signed out and in again is still the same.
   */
  watch(): () => boolean {
    const { user } = this;
    return () => this.user === user;
  }

  /** The same for what can't go on without them: once they have gone, asking ends it with `Told`. */
  guard(): () => void {
    const samePerson = this.watch();
    return () => {
      if (!samePerson()) throw new Told();
    };
  }

  /** Names what is kept for the signed-in person alone. It waits for them while they are signed out. */
  own(name: string): string {
    return `${this.resource.personId}/${name}`;
  }

  /**
   * The app knows who has come back, but the hospital hasn't let them in yet, as without a connection. Until then their
   * family's records aren't known: that isn't "none".
   */
  get isWaiting(): boolean {
    return !!this.resource.personId && this.resource.usr_token === undefined;
  }

  /** Takes the person of the last run for who they are; their sign-in follows. */
  recall({ personId, personName, mobile: mobileNo, countryCode, emailId, photoUrl, limits }: SavedCredentials) {
    this.user = String(personId);
    this.resource.usr_token = undefined;
    this.resource.personId = personId;
    this.resource.person_context = { personId, personName, mobileNo, countryCode, emailId, photoUrl, limits };
    this.personEntered.next();
  }

  /** Signs the person in; answers false, and changes nothing, when the back end didn't let them in. */
  begin(result: SignInResult | null | undefined, { mobile, countryCode }: Login, personName?: string): boolean {
    const { resource } = this;
    if (!letsIn(result)) return false;
    const { personId, emailId, photoUrl, limits = { regn: 0 } } = result;
    if (resource.personId && !sameId(resource.personId, personId)) this.end();
    this.user = String(personId);
    this.takeTokens(result);
    resource.personId = personId;
    resource.linkedPatients = tidyList(result.linkedPatients);
    resource.person_context = { personId, personName, mobileNo: mobile, countryCode, emailId, photoUrl, limits };
    this.personEntered.next();
    return true;
  }

  /**
   * Takes the same person's new tokens and nothing else, so that no page notices; their first sign-in of this run brings
   * all. Answers false when they aren't let in.
   */
  renew(result: SignInResult | null | undefined, record: SavedCredentials): boolean {
    if (!letsIn(result) || !sameId(result.personId, this.resource.personId)) return false;
    if (this.isWaiting) return this.begin(result, record, record.personName);
    this.takeTokens(result);
    return true;
  }

  /** The back end takes the person's token no longer: they sign in again, and find everything as they left it. */
  expire() {
    this.resource.usr_token = null;
  }

  /** Forgets the person, in memory only: to sign somebody out, ask `Security`. */
  end() {
    const { resource } = this;
    this.user = Symbol();
    resource.usr_token = null;
    resource.personId = null;
    resource.linkedPatients = [];
    resource.repositoryAccess = undefined;
    resource.person_context = {};
    resource.patientUhid = undefined;
    // Nobody else comes back to the page on which they were asked to sign in again, nor to what they had chosen there.
    resource.modal = false;
    if (resource.sessionContext) resource.activePage = null;
    resource.sessionContext = null;
    this.personLeft.next();
  }

  private takeTokens({ credentials }: SignInResult) {
    this.resource.usr_token = credentials?.token;
    this.resource.repositoryAccess = credentials?.repositoryAccess;
  }
}

const letsIn = (result: SignInResult | null | undefined): result is SignInResult & { personId: string } =>
  result?.credentials?.success === true && !!result.credentials.token && !!result.personId;
