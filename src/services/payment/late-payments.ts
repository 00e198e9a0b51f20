import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { Told } from '../../records/service';
import { Dialogs } from '../navigation/dialogs';
import { Navigation } from '../navigation/navigation';
import type { PageCode } from '../navigation/page-codes';
import { PageStack } from '../navigation/page-stack';
import { type BegunPayment, BegunPayments } from './begun-payments';
import { isSettled, Transactions } from './transactions';

/** What a payment has brought. */
export interface Payment<Result> {
  /** The answer to the request that was paid for. */
  response?: Result | null;
  /** An earlier payment for the same matter, if the bank has taken that one: its request may have differed. */
  earlier?: BegunPayment;
}

/** What an earlier payment has brought, in the user's words. */
export interface Purchase {
  /** As the errand names it that wanted to pay again. */
  subject: string;
  title: string;
  /** Missing where nobody can tell. */
  patient?: string;
}

/** Payments whose money has come in after their payer had stopped waiting for it: nobody shall pay for the same again. */
@Injectable({ providedIn: 'root' })
export class LatePayments {
  private readonly resource = inject(Resource);
  private readonly begun = inject(BegunPayments);
  private readonly transactions = inject(Transactions);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);

  /** One for the matter that the bank has taken after all. Fails if that can't be found out. */
  async find<Result>(matter: string): Promise<Payment<Result> | undefined> {
    for (const earlier of await this.begun.of(matter)) {
      const { transactionId } = earlier;
      const detail = await this.transactions.detail<Result>(transactionId);
      if (isSettled(detail)) await this.begun.forget(transactionId);
      if (detail?.status === 'S') return { response: detail.response, earlier };
    }
    return undefined;
  }

  /** Tells what it has brought. Fails with `Told` if nobody waits for anything more. */
  async tell({ amount, bookedTime }: BegunPayment, { subject, title, patient }: Purchase): Promise<void> {
    const { labels, getFormattedDateTime } = this.resource;
    // From a page that is just closing, it would go unread.
    await this.stack.settled();
    await this.dialogs.ask({
      // The marks keep the amount in one piece where the text runs the other way.
      header: `✓ ${labels.msg_paid} \u2068₹ ${amount}\u2069`,
      subHeader: title,
      message: [getFormattedDateTime(bookedTime), patient].filter(Boolean).join('\n'),
      buttons: [labels.btn_ok],
    });
    if (!(await this.stack.isShownWith(subject))) throw new Told();
  }

  /**
   * Tells it likewise and leads to the list in which it stands: it may have been for another day, or have been given up
   * since. What the user wanted now hasn't been done, and nothing follows.
   */
  async show(earlier: BegunPayment, purchase: Purchase, list: PageCode): Promise<never> {
    await this.tell(earlier, purchase);
    await this.navigation.returnHome(list);
    throw new Told();
  }

  /** The signed-in person has seen this result: a payment that has brought it has nothing left to tell. */
  seen(result: string) {
    void this.begun.seen(result);
  }
}
