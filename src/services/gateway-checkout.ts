import { inject, Injectable } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { InAppBrowser, type WatchedPage } from '../platform/in-app-browser';
import type { PaymentRequest, TransactionDetail } from '../records/payment';
import { ServiceFailure } from '../records/service';
import { BackEnd } from './back-end';
import { Dialogs } from './dialogs';
import { Told, Unclear } from './errands';
import { Navigation } from './navigation';
import { PageStack } from './page-stack';
import { pause } from './pause';
import { formFilling } from './payment-form';
import { Session } from './session';

const READING_TRIES = 3;
const PAUSE_BETWEEN_TRIES = 4000;

/** How the user has come back from the payment service's pages. */
interface Visit {
  /** Open still, with the gateway's response page in it; nothing if the user has closed it. */
  window?: WatchedPage;
  /** The user has been past the first page, so that money may have been taken. */
  hasBegun: boolean;
}

/** The one road of every payment: starts it, shows the payment service's pages, reads what has come of it. */
@Injectable({ providedIn: 'root' })
export class GatewayCheckout {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly dialogs = inject(Dialogs);
  private readonly browser = inject(InAppBrowser);
  private readonly session = inject(Session);
  /** Whose payments run. */
  private readonly payers = new Set<string>();
  /**
   * Transactions with which the user has been to the bank, by what they are for: one that isn't paid may be paid later.
   * They outlast a sign-out, or the same would be paid for twice after the next sign-in.
   */
  private readonly begun = new Map<string, string>();

  /** Whether a payment of this person runs, on whatever page. Buttons that would start another one are off meanwhile. */
  get running() {
    return this.payers.has(this.session.own('payment'));
  }

  /**
   * Takes one payment at a time, as (part of) an errand. Answers with what the paid request has brought; any other end
   * has been told and fails with `Told`, one that can't be read with `Unclear`.
   */
  async pay<Result>(request: PaymentRequest): Promise<Result | null | undefined> {
    if (this.running) throw new Told();
    const payer = this.session.own('payment');
    this.payers.add(payer);
    try {
      return await this.run<Result>(request);
    } finally {
      this.payers.delete(payer);
    }
  }

  private async run<Result>(request: PaymentRequest) {
    const { page } = await this.stack.top();
    let isLeft = false;
    const stay = await this.stack.onLeave(() => (isLeft = true));
    const key = this.session.own(request.matter ?? JSON.stringify(request));
    const paidSince = await this.readBegun<Result>(key);
    if (paidSince) return paidSince.response;
    const transactionId = await this.start(request).finally(stay);
    if (isLeft) throw new Told();

    const { window, hasBegun } = await this.visitGateway(request, transactionId);
    if (hasBegun) this.begun.set(key, transactionId);
    if (!window) {
      const paid = hasBegun && (await this.readBegun<Result>(key).catch(() => undefined));
      if (!paid) throw new Told();
      return paid.response;
    }
    await pause(this.resource.payment_timeout);
    const reading = this.readOutcome<Result>(transactionId);
    window.close().catch((refusal) => console.warn('The payment window did not close.', refusal));
    const detail = await reading;
    if (!detail) {
      await this.tellUnknown(transactionId);
      throw new Unclear();
    }
    if (detail.status === 'S') {
      this.begun.delete(key);
      return detail.response;
    }
    await this.stack.settled();
    await this.navigation.modal('RetryModal', { statusData: detail });
    if (!request.staysOpen && page && (await this.stack.isShown(page))) await this.navigation.returnHome();
    throw new Told();
  }

  private async start({ requestType, amount, patientId, linkedPersonId, request }: PaymentRequest): Promise<string> {
    if (!isPayable(amount) || !this.resource.payment_url) throw new ServiceFailure();
    const payment = {
      personId: this.resource.personId ?? null,
      linkedPersonId,
      patientId,
      amount,
      currency: 'INR',
      episodeType: 'R',
      encounterId: '0',
    };
    const path = `${this.resource.method_payments}/startTransaction`;
    const started = await this.backEnd.perform<{ transaction_id?: string }>('user', path, {
      ...payment,
      requestType,
      request: request ?? payment,
    });
    if (!started?.transaction_id) throw new ServiceFailure();
    return started.transaction_id;
  }

  /** Ends when the gateway's response page has loaded, or when the user closes the window or leaves the page behind it. */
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

  /** What an earlier try has brought if the bank has taken the money after all. */
  private async readBegun<Result>(key: string): Promise<TransactionDetail<Result> | undefined> {
    const transactionId = this.begun.get(key);
    if (!transactionId) return undefined;
    const detail = await this.readDetail<Result>(transactionId);
    if (!detail) throw new ServiceFailure();
    if (detail.status !== 'S') return undefined;
    this.begun.delete(key);
    return detail;
  }

  /** Nothing when the outcome stays unreadable. */
  private async readOutcome<Result>(transactionId: string): Promise<TransactionDetail<Result> | undefined> {
    for (let tries = 1; ; tries++) {
      const detail = await this.readDetail<Result>(transactionId);
      if (detail || tries === READING_TRIES) return detail;
      await pause(PAUSE_BETWEEN_TRIES);
    }
  }

  private async readDetail<Result>(transactionId: string): Promise<TransactionDetail<Result> | undefined> {
    const path = `${this.resource.method_payments}/transactionDetail`;
    const detail = await this.backEnd
      .call<TransactionDetail<Result> | null>('user', path, { transactionId })
      .catch(() => undefined);
    return detail && ['S', 'R', 'F', 'P'].includes(detail.status) ? detail : undefined;
  }

  private tellUnknown(transactionId: string) {
    const { labels } = this.resource;
    return this.dialogs.ask({
      subHeader: labels.msg_failed,
      message: `${labels.lbl_txn_id}: ${transactionId}`,
      buttons: [labels.btn_ok],
    });
  }
}

/** A plain decimal number above zero. */
export function isPayable(amount: PaymentRequest['amount']): boolean {
  return /^\d+(\.\d+)?$/.test(String(amount)) && Number(amount) > 0;
}
