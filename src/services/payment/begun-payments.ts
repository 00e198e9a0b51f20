import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { ProtectedStore } from '../../platform/protected-store';
import type { PaymentRequest } from '../../records/payment';
import { localDate } from '../../values/dates';
import { Session } from '../calls/session';

const KEY = 'begunpayments';

/** Names nobody: it stays on the phone when its payer signs out. */
export interface BegunPayment {
  transactionId: string;
  /** A hash of who pays for what. */
  matter: string;
  /** A hash of the patient. */
  patient?: string;
  /** The time of the appointment that it books, if it does. */
  bookedTime?: string;
  /** As it was sent to the bank. */
  amount: string;
  /** In milliseconds since 1970. */
  begunAt: number;
  /** A later one for the same matter is paid. */
  isReplaced?: true;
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

  /**
   * Those of the signed-in person for the same matter. An appointment may also take the place of one with another doctor,
   * whose time has gone because it is paid by now.
   */
  async of(wanted: PaymentRequest): Promise<(BegunPayment & { isOther: boolean })[]> {
    const { matter, patient } = await this.hashes(wanted);
    const isAkin = (payment: BegunPayment) =>
      wanted.bookedTime && payment.patient === patient && localDate(payment.bookedTime)?.isAfter(dayjs());
    return (await this.payments)
      .filter((payment) => isCurrent(payment) && (payment.matter === matter || isAkin(payment)))
      .map((payment) => ({ ...payment, isOther: payment.matter !== matter }));
  }

  async add(request: PaymentRequest, transactionId: string) {
    const { bookedTime, amount } = request;
    const payment = { transactionId, ...(await this.hashes(request)), bookedTime, amount: String(amount) };
    (await this.payments).push({ ...payment, begunAt: Date.now() });
    await this.save();
  }

  /** @param isPaid then there is no doubt any more about earlier ones for the same matter. */
  async forget(transactionId: string, isPaid = false): Promise<void> {
    const payments = await this.payments;
    const index = payments.findIndex((payment) => payment.transactionId === transactionId);
    if (index < 0) return;
    const [{ matter }] = payments.splice(index, 1);
    for (const earlier of payments.slice(0, index)) if (isPaid && earlier.matter === matter) earlier.isReplaced = true;
    await this.save();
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

  private async hashes({ matter, patientId }: PaymentRequest) {
    return { matter: await this.hash(matter), patient: await this.hash(`patient/${patientId}`) };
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

/** Banks may take days to pass money on, or to give it back. */
const isCurrent = ({ begunAt }: BegunPayment) => dayjs().diff(begunAt, 'day') < 7;
