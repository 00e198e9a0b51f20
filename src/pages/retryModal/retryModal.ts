import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { TransactionDetail } from '../../records/payment';
import { Resource } from '../resource/resource';

/** Says that a payment didn't succeed and under which numbers the hospital and the bank know it. */
@Component({
  selector: 'page-retry-modal',
  templateUrl: 'retryModal.html',
  styleUrl: 'retryModal.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RetryModal {
  statusData?: TransactionDetail;
  readonly modal!: HTMLIonModalElement;

  protected readonly resource = inject(Resource);
}
