import { inject, Injectable } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { InAppBrowser, type WatchedPage } from '../platform/in-app-browser';
import type { PaymentEnd, PaymentRequest, TransactionDetail } from '../records/payment';
import { ServiceFailure } from '../records/service';
import { BackEnd } from './back-end';
import { Dialogs } from './dialogs';
import { Navigation } from './navigation';
import { formFilling } from './payment-form';

const READING_TRIES = 3;
const PAUSE_BETWEEN_TRIES = 4000;

/** The one road of every payment: starts it, shows the payment service's pages, reads what has come of it. */
@Injectable({ providedIn: 'root' })
export class GatewayCheckout {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly browser = inject(InAppBrowser);
  private isRunning = false;

  /** Whether a payment runs, of whatever page. */
  get running() {
    return this.isRunning;
  }

  /** Takes one payment at a time; answers once it has ended, in whatever way. */
  async pay<Result>(request: PaymentRequest): Promise<PaymentEnd<Result>> {
    if (this.isRunning) return { end: 'busy' };
    this.isRunning = true;
    try {
      return await this.run<Result>(request);
    } finally {
      this.isRunning = false;
    }
  }

  private async run<Result>(request: PaymentRequest): Promise<PaymentEnd<Result>> {
    const { page } = await this.navigation.top();
    let transactionId: string;
    let answeredWindow: WatchedPage | undefined;
    try {
      transactionId = await this.start(request);
      answeredWindow = await this.visitGateway(request, transactionId);
    } catch (error) {
      this.resource.showError(error);
      return { end: 'notStarted' };
    }
    if (!answeredWindow) return { end: 'closed' };

    await pause(this.resource.payment_timeout);
    const reading = this.readOutcome<Result>(transactionId);
    answeredWindow.close().catch((refusal) => console.warn('The payment window did not close.', refusal));
    const detail = await reading;
    // What follows opens a page, which a page that is just opening or closing would swallow.
    await this.navigation.settled();
    if (!detail) {
      await this.tellUnknown(transactionId);
      return { end: 'unknown' };
    }
    if (detail.status === 'S') return { end: 'paid', detail };
    await this.navigation.modal('RetryModal', { statusData: detail });
    if (!request.staysOpen && page && this.navigation.isOnTop(page)) await this.navigation.returnHome();
    return { end: 'unpaid', detail };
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

  /** Answers with the window once the gateway's response page has loaded in it; with none if the user has closed it before. */
  private visitGateway(request: PaymentRequest, transactionId: string): Promise<WatchedPage | undefined> {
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
    return new Promise((resolve, reject) => {
      const opening = this.browser.watch(`${payment_url}initTransaction/`, {
        loaded: async (address) => {
          const window = await opening;
          // The user can fill the form by hand.
          window.run(script).catch((refusal) => console.warn('The payment page was not filled in.', refusal));
          if (address === `${payment_url}ccavResponseHandler/`) resolve(window);
        },
        closed: () => resolve(undefined),
      });
      opening.catch(reject);
    });
  }

  /** Nothing when the outcome stays unreadable. */
  private async readOutcome<Result>(transactionId: string): Promise<TransactionDetail<Result> | undefined> {
    const path = `${this.resource.method_payments}/transactionDetail`;
    for (let tries = 1; ; tries++) {
      const detail = await this.backEnd
        .call<TransactionDetail<Result> | null>('user', path, { transactionId })
        .catch(() => undefined);
      if (detail && ['S', 'R', 'F', 'P'].includes(detail.status)) return detail;
      if (tries === READING_TRIES) return undefined;
      await pause(PAUSE_BETWEEN_TRIES);
    }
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

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
