import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DepositAmount } from '../../components/deposit-amount';
import { NoLinkedPatients } from '../../components/no-linked-patients';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { LinkedPatient } from '../../records/person';
import { Deposits } from '../../services/payment/deposits';
import { Resource } from '../resource/resource';

/** The deposit that the hospital holds for each linked patient, and the way to add to it. */
@Component({
  selector: 'page-wallet',
  templateUrl: 'wallet.html',
  styleUrl: 'wallet.css',
  imports: [UI, DepositAmount, NoLinkedPatients],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Wallet {
  protected readonly resource = inject(Resource);
  protected readonly deposits = inject(Deposits);

  ionViewWillEnter() {
    if (this.resource.linkedPatients.length) void this.deposits.read();
  }

  protected get failure() {
    return this.resource.linkedPatients.map(({ uhid }) => this.deposits.of(uhid).failure).find((failure) => failure);
  }

  protected get canTopUp() {
    return !!this.resource.appConfig?.features?.paymentGateway?.enabled && this.deposits.canTopUp;
  }

  protected getAmount(patient: LinkedPatient) {
    void this.deposits.topUp({ patient, addLabel: 'btn_add' });
  }
}
