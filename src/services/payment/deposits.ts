import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { DepositBalance } from '../../records/payment';
import type { LinkedPatient } from '../../records/person';
import { Refusal, ServiceFailure, Told, TurnedAway } from '../../records/service';
import { latinDigits } from '../../values/digits';
import { sameId } from '../../values/lookups';
import { wholeAmount } from '../../values/numbers';
import { BackEnd, replyList } from '../calls/back-end';
import { Session } from '../calls/session';
import { Errands } from '../errands/errands';
import { Dialogs } from '../navigation/dialogs';
import { GatewayCheckout } from './gateway-checkout';
import { payableAmount } from './transactions';

/** What the app knows of the money that the hospital holds for a patient. */
export interface Deposit {
  state: 'unknown' | 'reading' | 'known';
  /** In whole units; missing where the hospital names no amount. */
  amount?: number;
  /** Why it isn't known, once it has been read in vain. */
  failure?: unknown;
}

export interface TopUp {
  patient: Pick<LinkedPatient, 'uhid' | 'personid' | 'personname'>;
  /** The label of the button that adds: `msg_add` on the booking page, `btn_add` in the wallet and on the appointment page. */
  addLabel: 'btn_add' | 'msg_add';
  /** What is missing to the fee; the field starts with it. The wallet proposes nothing and takes the telephone keypad. */
  proposal?: number;
}

const depositSubject = (uhid: string | undefined) => `deposit/${uhid}`;

/** The money that the hospital holds for patients, and adding to it. */
@Injectable({ providedIn: 'root' })
export class Deposits {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly checkout = inject(GatewayCheckout);
  private readonly errands = inject(Errands);
  private readonly dialogs = inject(Dialogs);
  private readonly session = inject(Session);
  /** By hospital number, for the person who is signed in. */
  private readonly deposits = new Map<string, Deposit>();
  /** What was known last, whatever has become of later reads. */
  private readonly known = new Map<string, Deposit>();

  constructor() {
    this.session.personLeft.subscribe(() => {
      this.deposits.clear();
      this.known.clear();
    });
  }

  of(uhid: string | undefined): Deposit {
    return this.deposits.get(String(uhid)) ?? { state: 'unknown' };
  }

  isToppingUp(uhid: string | undefined): boolean {
    return this.errands.isRunning(depositSubject(uhid));
  }

  /** Whether money can be added now: there is one payment at a time. */
  get canTopUp(): boolean {
    return !this.checkout.running;
  }

  /** Reads the deposit of one patient, or of all that are linked. A failure makes them unknown; the page tells it. */
  async read(uhid?: string): Promise<void> {
    const patients = uhid === undefined ? this.resource.linkedPatients.map((patient) => patient.uhid) : [uhid];
    const { deposits, known } = this;
    const reading: Deposit = { state: 'reading' };
    for (const patient of patients) deposits.set(String(patient), reading);
    const settle = (deposit: (patient: string) => Deposit) => {
      // A later read of the same deposit is the one that counts.
      for (const patient of patients) {
        if (deposits.get(String(patient)) !== reading) continue;
        const settled = deposit(patient);
        deposits.set(String(patient), settled);
        if (settled.state === 'known') known.set(String(patient), settled);
      }
    };
    try {
      const path = `${this.resource.method_payments}/getDepositBalance`;
      const body = { personId: this.resource.personId ?? null, patients: uhid ?? '0' };
      const balances = replyList(await this.backEnd.ask<DepositBalance[]>('user', path, body));
      settle((patient) => {
        const named = balances.filter(({ patientId }) => sameId(patientId, patient));
        // An answer about one patient need not name them.
        return depositFrom(uhid === undefined ? named.at(-1) : (named[0] ?? balances[0]));
      });
    } catch (failure) {
      // Some services say so that there is none; money that was known isn't gone by that.
      const isNone = failure instanceof Refusal && failure.isBare;
      settle((patient) =>
        isNone ? (known.get(String(patient)) ?? { state: 'known' }) : { state: 'unknown', failure },
      );
    }
  }

  /** The hospital may have taken a fee out of it: what was known no longer holds. */
  spent(uhid: string | undefined) {
    this.known.delete(String(uhid));
  }

  /** Asks for an amount, has it paid and reads the deposit again. */
  async topUp(topUp: TopUp): Promise<void> {
    const { uhid: patientId, personid: linkedPersonId, personname: patient } = topUp.patient;
    if (!this.canTopUp) return;
    const amount = await this.askAmount(topUp);
    if (amount === undefined) return;
    if (!payableAmount(amount)) return this.dialogs.toast(this.resource.labels.msg_enter_amnt);
    const subject = depositSubject(patientId);
    const samePerson = this.session.watch();
    const readAgain = () => samePerson() && void this.read(patientId);
    await this.errands.runAside({
      subject,
      about: [this.resource.getPatientName(patientId), this.resource.labels.btn_add_deposit],
      send: async () => {
        const payment = { requestType: 'DEPOSIT', matter: subject, amount, patientId, linkedPersonId } as const;
        const { msg_alert_refresh, lst_deposit_balance: title } = this.resource.labels;
        await this.checkout
          .pay(payment, () => ({ title, patient }))
          .catch((end) => {
            // The money may have arrived all the same.
            if (end instanceof Told || end instanceof TurnedAway) readAgain();
            throw end;
          });
        // The old balance no longer holds, whatever the next read brings.
        this.known.set(String(patientId), { state: 'unknown', failure: new ServiceFailure() });
        readAgain();
        void this.dialogs.notice({ subHeader: msg_alert_refresh }, 1000);
      },
    });
  }

  private async askAmount({ patient, addLabel, proposal }: TopUp): Promise<string | undefined> {
    const { labels } = this.resource;
    const { role, values } = await this.dialogs.ask({
      header: labels.btn_add_deposit,
      subHeader: this.resource.getPatientName(patient.uhid),
      message: labels.msg_enter_amt,
      inputs: [
        {
          name: 'Amount',
          type: proposal === undefined ? 'tel' : 'text',
          placeholder: '100.00',
          value: Number.isFinite(proposal) ? String(proposal) : '',
          attributes: {
            'aria-label': labels.lbl_req_amount,
            inputmode: 'decimal',
            // Whoever wants 500 and finds 350 there would type 350500.
            onFocus: ({ target }: FocusEvent) => (target as HTMLInputElement).select(),
          },
        },
      ],
      buttons: [
        { text: labels.msg_cancel, role: 'cancel' },
        { text: labels[addLabel], role: 'add' },
      ],
    });
    return role === 'add' ? latinDigits(values?.['Amount'] ?? '') : undefined;
  }
}

function depositFrom({ balance }: Partial<DepositBalance> = {}): Deposit {
  if (!String(balance ?? '').trim()) return { state: 'known' };
  const amount = wholeAmount(balance);
  return Number.isNaN(amount) ? { state: 'unknown', failure: new ServiceFailure() } : { state: 'known', amount };
}
