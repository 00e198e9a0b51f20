import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { InAppBrowser, type WatchedPage } from '../../platform/in-app-browser';
import type { PaymentRequest, TransactionDetail } from '../../records/payment';
import { ServiceFailure } from '../../records/service';
import { pause } from '../../values/pause';
import { Told } from '../calls/errands';
import { Session } from '../calls/session';
import { Dialogs } from '../navigation/dialogs';
import { Navigation } from '../navigation/navigation';
import { PageStack } from '../navigation/page-stack';
import { type BegunPayment, BegunPayments } from './begun-payments';
import { formFilling } from './payment-form';
import { isSettled, Transactions } from './transactions';

const READING_TRIES = 3;
const PAUSE_BETWEEN_TRIES = 4000;
/** Long enough for news that nobody expects. */
const TIME_TO_READ = 4000;

/** How the user has come back from the payment service's pages. */
interface Visit {
  /** Open still, with the gateway's response page in it; nothing if the user has closed it. */
  window?: WatchedPage;
  /** The user has been past the first page, so that money may have been taken. */
  hasBegun: boolean;
}

/** What a payment has brought. */
export interface Payment<Result> {
  /** The answer to the request that was paid for. */
  response?: Result | null;
  /** An earlier payment for the same matter, if the bank has taken that one: its request may have differed. */
  earlier?: BegunPayment;
}

/** The one road of every payment: starts it, shows the payment service's pages, reads what has come of it. */
@Injectable({ providedIn: 'root' })
export class GatewayCheckout {
  private readonly resource = inject(Resource);
  private readonly transactions = inject(Transactions);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly dialogs = inject(Dialogs);
  private readonly browser = inject(InAppBrowser);
  private readonly session = inject(Session);
  private readonly begun = inject(BegunPayments);
  /** Whose payments run. */
  private readonly payers = new Set<string>();

  /** Whether a payment of this person runs, on whatever page. Buttons that would start another one are off meanwhile. */
  get running() {
    return this.payers.has(this.session.own('payment'));
  }

  /**
   * Takes one payment at a time, as (part of) an errand, unless an earlier one for the same matter turns out to be paid.
   * Any end but a paid one has been told and fails with `Told`.
   */
  async pay<Result>(request: PaymentRequest): Promise<Payment<Result>> {
    if (this.running) throw new Told();
    const payer = this.session.own('payment');
    this.payers.add(payer);
    try {
      return await this.run<Result>(request);
    } finally {
      this.payers.delete(payer);
    }
  }

  /** Tells of an earlier payment what is certain of it: how much was paid, and when. Ends when that has been read. */
  tellPaid({ amount, begunAt }: BegunPayment): Promise<void> {
    const { labels, getFormattedDateTime } = this.resource;
    // Marks keep the amount and the time in one piece each where the text runs the other way.
    const [sum, time] = [`₹ ${amount}`, getFormattedDateTime(new Date(begunAt))].map((text) => `\u2068${text}\u2069`);
    return this.dialogs.toast(`✓ ${labels.msg_paid} ${sum} · ${time}`, TIME_TO_READ);
  }

  private async run<Result>(request: PaymentRequest): Promise<Payment<Result>> {
    const samePerson = this.session.watch();
    const matter = this.session.own(request.matter);
    const { page } = await this.stack.top();
    let transactionId: string;
    let isLeft = false;
    const stay = await this.stack.onLeave(() => (isLeft = true));
    const checkWanted = async () => {
      await this.stack.settled();
      if (isLeft || !samePerson()) throw new Told();
    };
    try {
      const paid = await this.findPaid<Result>(matter, samePerson);
      if (paid) return paid;
      await checkWanted();
      transactionId = await this.transactions.start(request);
      await checkWanted();
    } finally {
      stay();
    }

    const { bookedTime, amount } = request;
    // The phone may end the app while the bank's own is in front.
    await this.begun.add({ matter, transactionId, bookedTime, amount: String(amount), begunAt: Date.now() });
    let visit: Visit = { hasBegun: false };
    try {
      visit = await this.visitGateway(request, transactionId);
    } finally {
      if (!visit.hasBegun) await this.begun.drop({ transactionId });
    }
    if (!visit.hasBegun) throw new Told();

    const { window } = visit;
    const detail = await this.readOutcome<Result>(transactionId, window, samePerson).catch(async (signedOut) => {
      if (window && samePerson()) await this.tellUnknown(transactionId);
      throw signedOut;
    });
    // The payer learns at the next try what has become of it.
    if (!samePerson()) throw new Told();
    if (isSettled(detail)) await this.begun.drop({ transactionId });
    if (detail?.status === 'S') return { response: detail.response };
    if (window && !detail) await this.tellUnknown(transactionId);
    if (window && detail) await this.showUnpaid(detail, request.staysOpen ? undefined : page);
    throw new Told();
  }

  /** An earlier payment for the matter that the bank has taken after all. Fails if that can't be found out. */
  private async findPaid<Result>(matter: string, samePerson: () => boolean): Promise<Payment<Result> | undefined> {
    for (const earlier of await this.begun.of(matter)) {
      const { transactionId } = earlier;
      const detail = await this.transactions.detail<Result>(transactionId);
      if (!samePerson()) throw new Told();
      if (isSettled(detail)) await this.begun.drop({ transactionId });
      if (detail?.status === 'S') return { response: detail.response, earlier };
    }
    return undefined;
  }

  /** Ends when the gateway's response page has loaded, or when the user closes the window. */
  private visitGateway(request: PaymentRequest, transactionId: string): Promise<Visit> {
    const { payment_url, person_context } = this.resource;
    const script = formFilling({
      billing_name: person_context.personName,
      currency_id: 'INR',
      amount_id: String(request.amount),
      language: 'EN',
      billing_tel: person_context.mobileNo,
      billing_email: person_context.emailId,
      order_id: String(transactionId),
      patient_id: request.formPatientId ?? request.patientId ?? undefined,
    });
    const firstPage = `${payment_url}initTransaction/`;
    let hasBegun = false;
    return new Promise((resolve, reject) => {
      const opening = this.browser.watch(firstPage, {
        loaded: async (address) => {
          hasBegun ||= address !== firstPage;
          const window = await opening;
          // The user can fill the form by hand.
          window.run(script).catch((refusal) => console.warn('The payment page was not filled in.', refusal));
          if (address === `${payment_url}ccavResponseHandler/`) resolve({ window, hasBegun });
        },
        closed: () => resolve({ hasBegun }),
      });
      opening.catch(reject);
    });
  }

  /**
   * Nothing when the outcome stays unreadable; fails if only a new sign-in can make it readable. Who has closed the window
   * isn't kept waiting.
   */
  private async readOutcome<Result>(transactionId: string, window: Visit['window'], samePerson: () => boolean) {
    if (window) await pause(this.resource.payment_timeout);
    window?.close().catch((refusal) => console.warn('The payment window did not close.', refusal));
    for (let tries = window ? READING_TRIES : 1; samePerson();) {
      const detail = await this.transactions.detail<Result>(transactionId).catch((failure) => {
        if (failure instanceof ServiceFailure && failure.needsSignIn) throw failure;
        return undefined;
      });
      if (detail || !--tries) return detail;
      await pause(PAUSE_BETWEEN_TRIES);
    }
    return undefined;
  }

  private async showUnpaid(statusData: TransactionDetail, page?: object) {
    await this.stack.settled();
    await this.navigation.modal('RetryModal', { statusData });
    if (page && (await this.stack.isShown(page))) await this.navigation.returnHome();
  }

  private async tellUnknown(transactionId: string) {
    const { labels } = this.resource;
    await this.dialogs.ask({
      subHeader: labels.msg_failed,
      message: `${labels.lbl_txn_id}: ${transactionId}`,
      buttons: [labels.btn_ok],
    });
  }
}
