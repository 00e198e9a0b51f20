import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { PaymentRequest, TransactionDetail } from '../../records/payment';
import { Refusal, ServiceFailure, Told, TurnedAway } from '../../records/service';
import { Dialogs } from '../navigation/dialogs';
import { Navigation } from '../navigation/navigation';
import type { PageCode } from '../navigation/page-codes';
import { type BegunPayment, BegunPayments } from './begun-payments';
import { Transactions } from './transactions';

/** What a payment buys, in the user's words. */
export interface Purchase {
  /** Missing, as the patient, where nobody can tell. */
  title?: string;
  patient?: string;
  /** Where it stands once it is paid. Without a list, the page goes on with what an earlier payment has brought. */
  list?: PageCode;
  /** Nobody can want the same twice: an earlier payment counts without a question. */
  isOnce?: true;
}

/**
 * What an earlier payment with this result has bought, if it has any.
 * @param isOther it was for another matter, in place of which this one is wanted.
 */
export type Describe<Result> = (earlier?: Result | null, isOther?: boolean) => Purchase | Promise<Purchase>;

/** What somebody wants to pay for. */
export interface Wish<Result> {
  request: PaymentRequest;
  describe: Describe<Result>;
  /** Whether the page still shows on which they want to pay. */
  isWaiting(): Promise<boolean>;
}

/**
 * Payments whose money has come in after their payer had stopped waiting for it. Only they know whether they want the same
 * once more, so they are asked before they pay again.
 */
@Injectable({ providedIn: 'root' })
export class LatePayments {
  private readonly resource = inject(Resource);
  private readonly begun = inject(BegunPayments);
  private readonly transactions = inject(Transactions);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);

  /**
   * What an earlier payment for the matter has brought, if the user wants no other one. Fails with `Told` once there is
   * nothing left to do.
   * @param isWarned the user has read that they may pay twice.
   */
  async find<Result>(wish: Wish<Result>, isWarned = false): Promise<{ response?: Result | null } | undefined> {
    let reason: ServiceFailure | undefined;
    let unanswered: string | undefined;
    for (const payment of await this.begun.of(wish.request)) {
      const { transactionId, isOther } = payment;
      const detail = await this.transactions.detail<Result>(transactionId).catch((failure) => {
        if (!(failure instanceof ServiceFailure) || failure instanceof TurnedAway) throw failure;
        reason = failure;
        if (!(failure instanceof Refusal) && !payment.isReplaced) unanswered = transactionId;
        return undefined;
      });
      if (detail?.status === 'S') {
        const purchase = await wish.describe(detail.response, isOther);
        const wantsAnother = !purchase.isOnce && (await this.wantsAnother(wish, payment, purchase));
        await this.begun.forget(transactionId, !!wish.request.linkedPersonId);
        if (!wantsAnother) return this.leadTo(purchase, detail);
      } else if (detail?.status === 'R') await this.begun.forget(transactionId);
    }
    // One for another matter counts while nobody answers: it may have booked what this one is to replace.
    const unclear = (await this.begun.of(wish.request)).findLast(
      (earlier) => !earlier.isReplaced && (!earlier.isOther || earlier.transactionId === unanswered),
    );
    if (!unclear || isWarned) return undefined;
    if (!(await this.paysInDoubt(wish, unclear, reason))) throw new Told();
    // It may have come in while they were reading.
    return this.find(wish, true);
  }

  /** An earlier payment has come in: whether the user wants to pay for this one too. */
  private async wantsAnother<Result>({ isWaiting }: Wish<Result>, earlier: BegunPayment, purchase: Purchase) {
    const { msg_paid, btn_ok, btn_pay_another } = this.resource.labels;
    const ok = { text: btn_ok, role: 'ok' };
    const pay = { text: btn_pay_another, role: 'pay' };
    const canPay = await isWaiting();
    const { role } = await this.dialogs.ask({
      header: `✓ ${msg_paid} ${sumOf(earlier)}`,
      subHeader: purchase.title,
      message: this.facts(earlier, purchase),
      buttons: canPay ? [ok, pay] : [ok],
    });
    // Whoever hasn't had the choice gets it at their next try.
    if (!role || !canPay) throw new Told();
    return role === 'pay';
  }

  /**
   * Whether the user pays although an earlier payment may still come in. The hospital can't tell a bank's page that was
   * only looked at from money that is on its way; they may know.
   */
  private async paysInDoubt<Result>(
    { isWaiting, describe }: Wish<Result>,
    earlier: BegunPayment & { isOther: boolean },
    reason?: ServiceFailure,
  ) {
    const { msg_never_mind, btn_pay, msg_pay_unclear } = this.resource.labels;
    const purchase = await describe();
    // Whoever doesn't pay now needn't hear of doubts.
    if (!(await isWaiting())) return false;
    const { role } = await this.dialogs.ask({
      header: sumOf(earlier),
      subHeader: earlier.isOther ? undefined : purchase.title,
      message: this.facts(earlier, purchase, reason?.message, msg_pay_unclear),
      buttons: [
        { text: msg_never_mind, role: 'ok' },
        { text: btn_pay, role: 'pay' },
      ],
    });
    return role === 'pay';
  }

  /** When and for whom it was, and what else there is to say, a line each. */
  private facts({ bookedTime }: BegunPayment, { patient }: Purchase, ...further: (string | undefined)[]) {
    return [this.resource.getFormattedDateTime(bookedTime), patient, ...further].filter(Boolean).join('\n');
  }

  private async leadTo<Result>({ list }: Purchase, { response }: TransactionDetail<Result>) {
    if (!list) return { response };
    await this.navigation.returnHome(list);
    throw new Told();
  }
}

/** The marks keep the amount in one piece where the text runs the other way. */
const sumOf = ({ amount }: BegunPayment) => `\u2068₹\u00a0${amount}\u2069`;
