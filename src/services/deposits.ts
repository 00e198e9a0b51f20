import { inject, Injectable } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import type { DepositBalance, PaymentEnd } from '../records/payment';
import { BackEnd } from './back-end';
import { Dialogs } from './dialogs';
import { GatewayCheckout, isPayable } from './gateway-checkout';
import { Navigation } from './navigation';

/** Whole amounts by UHID; not-a-number where the hospital's text holds none. */
export type Balances = Record<string, number>;

export interface TopUp {
  patientId: string;
  linkedPersonId?: string;
  /** The label of the button that adds: `msg_add` on the booking page, `btn_add` in the wallet and on the appointment page. */
  addLabel: 'btn_add' | 'msg_add';
  /** What is missing to the fee; the field starts with it. The wallet proposes nothing and takes the telephone keypad. */
  proposal?: number;
  /** Reads the balances that the page shows again, once the money is there. */
  refresh(): Promise<unknown>;
}

/** The money that the hospital holds for patients, and adding to it. */
@Injectable({ providedIn: 'root' })
export class Deposits {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly checkout = inject(GatewayCheckout);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private isAsking = false;

  /** Of one patient, or of all that are linked. When they can't be read the user is told, and the answer is nothing. */
  async read(patients = '0'): Promise<Balances | undefined> {
    const path = `${this.resource.method_payments}/getDepositBalance`;
    const personId = this.resource.personId ?? null;
    try {
      const deposits = await this.backEnd.perform<DepositBalance[]>('user', path, { personId, patients });
      return Object.fromEntries(
        (deposits ?? []).map(({ patientId, balance }) => [patientId, parseInt(String(balance))]),
      );
    } catch (error) {
      this.resource.showError(error);
      return undefined;
    }
  }

  /** Asks for an amount and has it paid. Answers with nothing when the user has thought better of it. */
  async topUp(topUp: TopUp): Promise<PaymentEnd | undefined> {
    if (this.isAsking || this.checkout.running) return { end: 'busy' };
    this.isAsking = true;
    const amount = await this.askAmount(topUp).finally(() => (this.isAsking = false));
    if (amount === undefined) return undefined;
    if (!isPayable(amount)) {
      void this.dialogs.toast(this.resource.labels.msg_enter_amnt, 3000);
      return { end: 'notStarted' };
    }
    const { patientId, linkedPersonId } = topUp;
    const { page } = await this.navigation.top();
    const end = await this.checkout.pay({ requestType: 'DEPOSIT', amount, patientId, linkedPersonId });
    if (end.end === 'paid') await Promise.all([topUp.refresh(), page && this.sayRefreshing(page)]);
    return end;
  }

  private async sayRefreshing(page: object) {
    if (!this.navigation.isOnTop(page)) return;
    await this.dialogs.notice({ subHeader: this.resource.labels.msg_alert_refresh }, 1000);
  }

  private async askAmount({ addLabel, proposal }: TopUp): Promise<string | undefined> {
    const { labels } = this.resource;
    const { role, values } = await this.dialogs.ask({
      header: labels.btn_add_deposit,
      message: labels.msg_enter_amt,
      inputs: [
        {
          name: 'Amount',
          type: proposal === undefined ? 'tel' : 'text',
          placeholder: '100.00',
          value: Number.isFinite(proposal) ? String(proposal) : '',
        },
      ],
      buttons: [{ text: labels.msg_cancel, role: 'cancel' }, labels[addLabel]],
    });
    return role === 'cancel' ? undefined : values?.['Amount'];
  }
}
