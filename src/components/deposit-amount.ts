import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import type { Deposit } from '../services/payment/deposits';

/** The money that the hospital holds for a patient, as far as it is known. */
@Component({
  selector: 'deposit-amount',
  template: `
    <bdi
      >{{ currency() }}
      @if (deposit().state === 'reading') {
        <ion-spinner />
      } @else {
        {{ deposit().amount ?? '–' }}
      }
    </bdi>
  `,
  styles: `
    /* Less than what is to be paid with it */
    :host(.short) {
      color: var(--bad);
    }

    bdi {
      white-space: nowrap;
    }

    ion-spinner {
      width: 1.2em;
      height: 1.2em;
      vertical-align: text-bottom;
    }
  `,
  imports: [IonSpinner],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DepositAmount {
  readonly deposit = input.required<Deposit>();
  readonly currency = input('₹');
}
