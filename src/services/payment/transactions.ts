import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { PaymentRequest, TransactionDetail } from '../../records/payment';
import { ServiceFailure, Unanswered } from '../../records/service';
import { readNumber } from '../../values/numbers';
import { BackEnd, refusal } from '../calls/back-end';

/** What the hospital knows of payments. */
@Injectable({ providedIn: 'root' })
export class Transactions {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);

  /** Has the hospital expect a payment; answers with its number. */
  async start({ requestType, amount, patientId, linkedPersonId, request }: PaymentRequest): Promise<string> {
    if (!amount || !this.resource.payment_url) throw new ServiceFailure();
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
    const body = { ...payment, requestType, request: request ?? payment };
    const started = await this.backEnd.perform<{ transaction_id?: string }>('user', path, body).catch((failure) => {
      // Without an answer it is known all the same that nobody has paid.
      throw failure instanceof Unanswered ? new ServiceFailure() : failure;
    });
    if (!started?.transaction_id) throw new ServiceFailure();
    return started.transaction_id;
  }

  /** Nothing as long as the hospital knows of no outcome; fails if it can't tell. */
  async detail<Result>(transactionId: string): Promise<TransactionDetail<Result> | undefined> {
    const path = `${this.resource.method_payments}/transactionDetail`;
    const detail = await this.backEnd.call<TransactionDetail<Result> | null>('user', path, { transactionId });
    if (detail && ['S', 'R', 'F', 'P'].includes(detail.status)) return detail;
    const failure = refusal(detail);
    if (failure.message) throw failure;
    return undefined;
  }
}

/** How the bank gets the amount: plain numbers as they were written, "1,500" as "1500". Nothing where there is none to pay. */
export function payableAmount(amount: PaymentRequest['amount']): PaymentRequest['amount'] {
  const value = readNumber(amount) ?? 0;
  if (value <= 0) return undefined;
  return /^\d+(\.\d+)?$/.test(String(amount)) ? amount : String(value);
}

/** Whether nothing can change any more. A failed payment may have failed on the way to the hospital, after the bank. */
export const isSettled = (detail: TransactionDetail | undefined) => detail?.status === 'S' || detail?.status === 'R';
