import { inject, Injectable } from '@angular/core';
import { ProtectedStore } from '../../platform/protected-store';
import { Session } from '../calls/session';

const KEY = 'begunpayments';
const DAY = 24 * 60 * 60 * 1000;

export interface BegunPayment {
  /** What it is for, as `session.own` names it for its payer. */
  matter: string;
  transactionId: string;
  /** The time of the appointment that it books, if it does. */
  bookedTime?: string;
  /** As it was sent to the bank. */
  amount: string;
  /** In milliseconds since 1970. */
  begunAt: number;
}

/**
 * Payments with which somebody has gone to the bank and that aren't known to be paid: the money may arrive later, also
 * after the app has ended. There can be several for one matter. The phone stores those of the signed-in person; the
 * others wait in memory for whoever has begun them.
 */
@Injectable({ providedIn: 'root' })
export class BegunPayments {
  private readonly store = inject(ProtectedStore);
  private readonly session = inject(Session);
  private readonly payments = this.restore();

  async of(matter: string): Promise<BegunPayment[]> {
    return (await this.payments).filter((payment) => payment.matter === matter && isRecent(payment));
  }

  async add(payment: BegunPayment) {
    (await this.payments).push(payment);
    await this.save();
  }

  /** Forgets the payments of which all this is true. */
  async drop(which: Partial<BegunPayment>) {
    const facts = Object.entries(which) as [keyof BegunPayment, unknown][];
    const payments = await this.payments;
    const others = payments.filter((payment) => facts.some(([name, value]) => payment[name] !== value));
    if (others.length === payments.length) return;
    payments.splice(0, payments.length, ...others);
    await this.save();
  }

  /** Leaves the payments of the signed-in person on the phone, and nobody else's. */
  async save() {
    const all = await this.payments;
    const own = all.filter((payment) => payment.matter.startsWith(this.session.own('')) && isRecent(payment));
    await (own.length ? this.store.set(KEY, JSON.stringify(own)) : this.remove()).catch((error) =>
      console.warn('When the app ends, it forgets which payments are under way.', error),
    );
  }

  /** Takes them from the phone. */
  remove(): Promise<void> {
    return this.store.remove(KEY);
  }

  private async restore(): Promise<BegunPayment[]> {
    try {
      return JSON.parse((await this.store.get(KEY)) ?? '[]');
    } catch (error) {
      console.warn('The payments of the last run can’t be read.', error);
      return [];
    }
  }
}

const isRecent = ({ begunAt }: BegunPayment) => Date.now() - begunAt < DAY;
