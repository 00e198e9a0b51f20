import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { BookingSelection } from '../../records/booking';
import type { OfferSelection } from '../../records/offer';
import { Renewal } from '../calls/renewal';
import { Session } from '../calls/session';
import { Dialogs } from '../navigation/dialogs';
import { Navigation } from '../navigation/navigation';
import { DESTINATIONS } from '../navigation/page-codes';
import { PageStack } from '../navigation/page-stack';
import { Failures } from './failures';

/** Opens the pages that ask for whom of the family something is: right after the start, the app doesn't know the family. */
@Injectable({ providedIn: 'root' })
export class FamilyPages {
  private readonly resource = inject(Resource);
  private readonly session = inject(Session);
  private readonly renewal = inject(Renewal);
  private readonly dialogs = inject(Dialogs);
  private readonly failures = inject(Failures);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);

  /** A guest signs in first, and finds the page open then. */
  async open(code: 'DRC' | 'PCK' | 'RQT', selection: BookingSelection | OfferSelection): Promise<void> {
    if (this.session.isWaiting && !(await this.familyComes())) return;
    if (!this.resource.checkLoginStatus()) return this.navigation.signInFirst(code, selection);
    // What was waiting for a sign-in has been overtaken.
    this.resource.activePage = null;
    this.resource.sessionContext = null;
    await this.navigation.push(DESTINATIONS[code].page, selection);
  }

  /** False when the user has gone on meanwhile, or when the hospital can't be reached, which has been told. */
  private async familyComes(): Promise<boolean> {
    const samePage = this.stack.watch();
    try {
      await this.dialogs.whileLoading(this.resource.labels.msg_loading, () => this.renewal.run());
      return await samePage();
    } catch (failure) {
      await this.failures.tell(failure);
      return false;
    }
  }
}
