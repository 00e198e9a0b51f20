import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { ProtectedStore } from '../../platform/protected-store';
import type { PaymentRequest } from '../../records/payment';
import { localDate } from '../../values/dates';
import { Session } from '../calls/session';

const KEY = 'begunpayments';
/** How long an appointment lasts at least, in minutes. */
const VISIT = 30;

/** Names nobody: it stays on the phone when its payer signs out. */
export interface BegunPayment {
  transactionId: string;
  /** Hashes of who pays for what, and of how a list shows what that brings. */
  matter: string;
  result?: string;
  /** The time of the appointment that it books, if it does. */
  bookedTime?: string;
  /** As it was sent to the bank. */
  amount: string;
  /** In milliseconds since 1970. */
  begunAt: number;
}

/**
 * Payments with which somebody has gone to the bank and of which they don't know that they are paid: the money may arrive
 * later, also after the app has ended or they have signed out. There can be several for one matter.
 */
@Injectable({ providedIn: 'root' })
export class BegunPayments {
  private readonly store = inject(ProtectedStore);
  private readonly session = inject(Session);
  private readonly payments = this.restore();

  /** Those of the signed-in person. */
  async of(matter: string): Promise<BegunPayment[]> {
    const name = await this.hash(matter);
    return (await this.payments).filter((payment) => payment.matter === name && isCurrent(payment));
  }

  async add({ matter, result, bookedTime, amount }: PaymentRequest, transactionId: string) {
    const names = await Promise.all([this.hash(matter), result && this.hash(result)]);
    const payment = { transactionId, matter: names[0], result: names[1], bookedTime };
    (await this.payments).push({ ...payment, amount: String(amount), begunAt: Date.now() });
    await this.save();
  }

  async forget(transactionId: string): Promise<void> {
    const payments = await this.payments;
    const index = payments.findIndex((payment) => payment.transactionId === transactionId);
    if (index < 0) return;
    payments.splice(index, 1);
    await this.save();
  }

  /** The signed-in person has seen this: a payment that has brought it has nothing left to tell. */
  async seen(name: string): Promise<void> {
    const result = await this.hash(name);
    for (const payment of (await this.payments).filter((one) => one.result === result))
      await this.forget(payment.transactionId);
  }

  private async save() {
    const current = (await this.payments).filter(isCurrent);
    await (current.length ? this.store.set(KEY, JSON.stringify(current)) : this.store.remove(KEY)).catch((error) =>
      console.warn('When the app ends, it forgets which payments are under way.', error),
    );
  }

  private async restore(): Promise<BegunPayment[]> {
    try {
      return JSON.parse((await this.store.get(KEY)) ?? '[]');
    } catch (error) {
      console.warn('The payments of the last run can’t be read.', error);
      return [];
    }
  }

  /** What is the signed-in person's has a name of its own. */
  private async hash(name: string): Promise<string> {
    const own = this.session.own(name);
    // A browser hashes only on https and localhost; elsewhere nothing is stored either.
    if (!crypto.subtle) return own;
    const hash = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(own));
    return btoa(String.fromCharCode(...new Uint8Array(hash)));
  }
}

/** Within its day, and unless it has booked an appointment that is over. */
function isCurrent({ begunAt, bookedTime }: BegunPayment) {
  return dayjs().diff(begunAt, 'hour') < 24 && dayjs().diff(localDate(bookedTime), 'minute') < VISIT;
}
