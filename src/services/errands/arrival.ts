import { inject, Injectable } from '@angular/core';
import { Renewal } from '../calls/renewal';
import { Session } from '../calls/session';
import { Dialogs } from '../navigation/dialogs';
import { PageStack } from '../navigation/page-stack';
import { Failures } from './failures';

/** For pages that begin with a choice among the family's records, which aren't known right after the start. */
@Injectable({ providedIn: 'root' })
export class Arrival {
  private readonly session = inject(Session);
  private readonly renewal = inject(Renewal);
  private readonly dialogs = inject(Dialogs);
  private readonly failures = inject(Failures);
  private readonly stack = inject(PageStack);

  /**
   * Waits until somebody is signed in or a guest. Answers false when they have left meanwhile, or when the hospital can't be
   * reached, which has been told.
   */
  async ended(): Promise<boolean> {
    if (!this.session.isWaiting) return true;
    const page = await this.stack.inFront();
    try {
      await this.dialogs.whileLoading('loading...', () => this.renewal.run());
      return page === (await this.stack.inFront());
    } catch (failure) {
      await this.failures.tell(failure);
      return false;
    }
  }
}
