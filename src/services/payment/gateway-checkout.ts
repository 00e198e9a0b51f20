import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { PaymentRequest, TransactionDetail } from '../../records/payment';
import { Told, TurnedAway } from '../../records/service';
import { pause } from '../../values/pause';
import { Session } from '../calls/session';
import { Dialogs } from '../navigation/dialogs';
import { Navigation } from '../navigation/navigation';
import { PageStack } from '../navigation/page-stack';
import { BegunPayments } from './begun-payments';
import { type Describe, LatePayments } from './late-payments';
import { type BankVisit, PaymentWindow } from './payment-window';
import { isSettled, payableAmount, Transactions } from './transactions';

const READING_TRIES = 3;
const PAUSE_BETWEEN_TRIES = 4000;

/** The one road of every payment: starts it, lets the user pay, reads what has come of it. */
@Injectable({ providedIn: 'root' })
export class GatewayCheckout {
  private readonly resource = inject(Resource);
  private readonly transactions = inject(Transactions);
  private readonly window = inject(PaymentWindow);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly dialogs = inject(Dialogs);
  private readonly session = inject(Session);
  private readonly begun = inject(BegunPayments);
  private readonly late = inject(LatePayments);
  /** Whose payments run. */
  private readonly payers = new Set<string>();

  /** Whether a payment of this person runs, on whatever page. Buttons that would start another one are off meanwhile. */
  get running() {
    return this.payers.has(this.session.own('payment'));
  }

  /**
   * Takes one payment at a time, as (part of) an errand, and answers with what the request has brought. If an earlier one
   * for the same matter turns out to be paid, the user may want no other one. Any end but a paid one fails, with `Told` if
   * there is nothing left to say.
   * @param describe what an earlier payment has bought.
   */
  async pay<Result>(wanted: PaymentRequest, describe: Describe<Result>): Promise<Result | null | undefined> {
    if (this.running) throw new Told();
    const request = { ...wanted, amount: payableAmount(wanted.amount) };
    const payer = this.session.own('payment');
    this.payers.add(payer);
    try {
      const checkPayer = this.session.guard();
      await this.stack.settled();
      const samePage = this.stack.watch();
      const start = await this.start(request, describe);
      if (!('transactionId' in start)) return start.response;
      const { transactionId } = start;
      const { window } = await this.visitBank(request, transactionId);
      const outcome = await this.readOutcome<Result>(transactionId, window, checkPayer);
      const detail = outcome instanceof TurnedAway ? undefined : outcome;
      if (isSettled(detail)) await this.begun.forget(transactionId, detail?.status === 'S' && !!request.linkedPersonId);
      if (detail?.status === 'S') return detail.response;
      // Who has closed the window needs no news.
      if (window) {
        // Over the emergency page, they would cover the calls.
        if (await this.stack.isShownWith('emergency')) await this.stack.uncovered();
        checkPayer();
        if (detail) await this.showUnpaid(detail, request.staysOpen ? undefined : samePage);
        else await this.tellUnknown(transactionId);
      }
      throw outcome instanceof TurnedAway ? outcome : new Told();
    } finally {
      this.payers.delete(payer);
    }
  }

  /** Before the bank: brings the number of the new payment, or an earlier one that is paid. */
  private async start<Result>(request: PaymentRequest, describe: Describe<Result>) {
    let isLeft = false;
    const stay = await this.stack.onLeave(() => (isLeft = true));
    const isWaiting = async () => {
      await this.stack.settled();
      return !isLeft;
    };
    const checkWanted = async () => {
      if (!(await isWaiting())) throw new Told();
    };
    try {
      const paid = await this.late.find({ request, describe, isWaiting });
      if (paid) return paid;
      await checkWanted();
      const transactionId = await this.transactions.start(request);
      await checkWanted();
      return { transactionId };
    } finally {
      stay();
    }
  }

  /** Fails with `Told` if the user comes back before they could pay. */
  private async visitBank(request: PaymentRequest, transactionId: string): Promise<BankVisit> {
    // The phone may end the app while the bank's own is in front.
    await this.begun.add(request, transactionId);
    let visit: BankVisit = { hasBegun: false };
    try {
      visit = await this.window.visit(request, transactionId);
    } finally {
      if (!visit.hasBegun) await this.begun.forget(transactionId);
    }
    if (!visit.hasBegun) throw new Told();
    return visit;
  }

  /**
   * Nothing when the outcome stays unreadable, and the failure if only a new sign-in can make it readable. Who has closed
   * the window isn't kept waiting, and who has gone learns it at the next try.
   */
  private async readOutcome<Result>(
    transactionId: string,
    window: BankVisit['window'],
    checkPayer: () => void,
  ): Promise<TransactionDetail<Result> | TurnedAway | undefined> {
    if (window) await pause(this.resource.payment_timeout);
    window?.close().catch((refusal) => console.warn('The payment window did not close.', refusal));
    for (let tries = window ? READING_TRIES : 1; ; await pause(PAUSE_BETWEEN_TRIES)) {
      checkPayer();
      const outcome = await this.transactions.detail<Result>(transactionId).catch((failure) => {
        if (failure instanceof Told) throw failure;
        return failure instanceof TurnedAway ? failure : undefined;
      });
      if (outcome || !--tries) return outcome;
    }
  }

  private async showUnpaid(statusData: TransactionDetail, samePage?: () => Promise<boolean>) {
    await this.navigation.modal('RetryModal', { statusData });
    if (await samePage?.()) await this.navigation.returnHome();
  }

  private async tellUnknown(transactionId: string) {
    const { msg_failed: subHeader, lbl_txn_id, btn_ok } = this.resource.labels;
    await this.dialogs.ask({ subHeader, message: `${lbl_txn_id}: ${transactionId}`, buttons: [btn_ok] });
  }
}
