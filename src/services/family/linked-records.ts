import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { LinkedPatient, SignInResult } from '../../records/person';
import { ServiceFailure } from '../../records/service';
import { tidyList } from '../../values/tidy-list';
import { Renewal } from '../calls/renewal';
import { OnceOnly, type Outcome } from '../errands/once-only';

/** The list of the hospital records that are linked to the account, for those who change it. */
@Injectable({ providedIn: 'root' })
export class LinkedRecords {
  private readonly resource = inject(Resource);
  private readonly onceOnly = inject(OnceOnly);
  private readonly renewal = inject(Renewal);

  /**
   * Ask for it before the call: it takes the new list. If the list has been changed otherwise since the new one was made,
   * only the records that are new to the app come to it.
   */
  writer() {
    const before = this.resource.linkedPatients;
    return (answer: unknown, isRecent = true) => {
      if (!Array.isArray(answer)) return;
      const patients = tidyList<LinkedPatient>(answer);
      const now = this.resource.linkedPatients;
      const known = [...before, ...now].map(({ personid }) => String(personid));
      const added = patients.filter(({ personid }) => !known.includes(String(personid)));
      this.resource.linkedPatients = isRecent && now === before ? patients : [...now, ...added];
    };
  }

  /** Has the list changed. Without a good answer, a new sign-in tells what stands in it by then. */
  perform<Data>(
    operation: string,
    body: object,
    find: (records: LinkedPatient[], account: SignInResult) => Outcome<Data>,
    name?: string,
  ): Promise<Data | undefined> {
    const look = async () => {
      const account = await this.renewal.latest();
      if (!account) throw new ServiceFailure();
      return find(tidyList(account.linkedPatients), account);
    };
    return this.onceOnly.perform(`${this.resource.method_persons}/${operation}`, body, look, name);
  }
}
