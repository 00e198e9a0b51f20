import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { LinkedPatient } from '../../records/person';
import { type Balances, Deposits } from '../../services/deposits';
import { Navigation } from '../../services/navigation';
import { Resource } from '../resource/resource';

/** The deposit that the hospital holds for each linked patient, and the way to add to it. */
@Component({
  selector: 'page-wallet',
  templateUrl: 'wallet.html',
  styleUrl: 'wallet.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Wallet {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly deposits = inject(Deposits);

  protected loggedIn = false;
  protected linkedPatientData: LinkedPatient[] = [];
  protected readonly balanceArray: Balances = {};
  protected reading?: Promise<Balances | undefined>;
  protected readFailed = false;
  /** The patient whose deposit is being added to. */
  protected toppedUp?: LinkedPatient;
  /** A payment of this page may have taken money without our knowing; no further one starts here. */
  protected isUncertain = false;

  ionViewWillEnter() {
    this.loggedIn = this.resource.checkLoginStatus();
    if (!this.loggedIn) return;
    this.linkedPatientData = this.resource.linkedPatients;
    if (this.linkedPatientData.length) void this.readBalances();
  }

  protected async readBalances() {
    const reading = (this.reading = this.deposits.read());
    const balances = await reading;
    if (this.reading !== reading) return;
    this.reading = undefined;
    this.readFailed = !balances;
    Object.assign(this.balanceArray, balances);
  }

  protected getBal(uhid: string) {
    const balance = this.balanceArray[uhid];
    return Number.isNaN(balance) ? undefined : balance;
  }

  protected get canPay() {
    return !!this.resource.appConfig?.features?.paymentGateway?.enabled && !this.isUncertain && !this.toppedUp;
  }

  protected async getAmount(patient: LinkedPatient) {
    this.toppedUp = patient;
    try {
      const result = await this.deposits.topUp({
        patientId: patient.uhid,
        linkedPersonId: patient.personid,
        addLabel: 'btn_add',
        refresh: () => this.readBalances(),
      });
      this.isUncertain = result?.end === 'unknown';
    } finally {
      this.toppedUp = undefined;
    }
  }

  protected openLinkedPatients() {
    void this.navigation.returnHome('MYABT');
  }
}
