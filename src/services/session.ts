import { inject, Injectable } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import type { PersonContext, SignInResult } from '../records/person';
import { AppointmentsCopy } from './appointments-copy';

/** Who is signed in. Every sign-in, sign-up and sign-out goes through here, so that late answers can tell. */
@Injectable({ providedIn: 'root' })
export class Session {
  private readonly resource = inject(Resource);
  private readonly appointments = inject(AppointmentsCopy);
  private changes = 0;

  /**
   * Ask when a call goes out; ask the answer once the reply is there, before anything of the person is written:
   * it is false when somebody has signed in or out meanwhile.
   */
  watch(): () => boolean {
    const before = this.changes;
    return () => this.changes === before;
  }

  /** Signs the person in; answers false, and changes nothing, when the back end didn't let them in. */
  begin(result: SignInResult | null | undefined, person: PersonContext): boolean {
    const { success, token, repositoryAccess } = result?.credentials ?? {};
    if (!result || success !== true || !token || !result.personId) return false;
    this.changes++;
    this.resource.usr_token = token;
    this.resource.personId = result.personId;
    this.resource.linkedPatients = result.linkedPatients ?? [];
    this.resource.repositoryAccess = repositoryAccess;
    this.resource.person_context = {
      ...person,
      emailId: result.emailId,
      limits: result.limits ?? { regn: 0 },
    };
    return true;
  }

  /** Somebody is typing who they are: a sign-in that the app had begun by itself comes too late. */
  overtake() {
    if (!this.resource.checkLoginStatus()) this.changes++;
  }

  end() {
    this.changes++;
    this.appointments.remove();
    this.resource.usr_token = null;
    this.resource.personId = null;
    this.resource.linkedPatients = [];
    this.resource.person_context = {};
  }
}
