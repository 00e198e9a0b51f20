import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { UI } from '../../components/ui';
import type { UpcomingAppointment } from '../../records/appointment';
import { Resource } from '../resource/resource';

/** Whether an appointment is paid; a tap shows the numbers to ask about it with. */
@Component({
  selector: 'payment-panel',
  template: `
    @let payment = appointment().paymentDetail;
    @let isPaid = payment?.status === 'PAID';
    <button class="row" [attr.aria-expanded]="toggle" (click)="toggle = !toggle">
      @if (isPaid) {
        <span class="text">
          <b class="paid-color">{{ resource.labels.msg_paid }}</b>&ngsp;
          @if (fee()) {
            <bdi>₹&nbsp;{{ fee() }}</bdi>
          }
        </span>
      } @else {
        <b class="text" [class.notpaid-color]="fee()">{{ resource.labels.msg_payable }}</b>
      }
      <app-icon [name]="toggle ? 'down' : 'forward'" />
    </button>
    @if (toggle) {
      @if (isPaid) {
        <div class="fact">
          <span>{{ resource.labels.msg_pay_ref }}</span>
          <bdi>{{ payment?.reference }}</bdi>
        </div>
      }
      <div class="fact">
        <span>{{ resource.labels.lst_aptref }}</span>
        <bdi>{{ appointment().appointmentId }}</bdi>
      </div>
      @if (isPaid && appointment().visitStatus) {
        <div class="fact">
          <span>{{ resource.labels.lbl_receipt_no }}</span>
          <bdi>{{ appointment().visitStatus?.receiptNo || '-' }}</bdi>
        </div>
      }
    }
  `,
  styles: `
    .paid-color {
      color: var(--good);
    }

    .notpaid-color {
      color: var(--warn);
    }
  `,
  imports: [UI],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'card rows' },
})
export class PaymentPanel {
  readonly appointment = input.required<UpcomingAppointment>();
  readonly fee = input<number>();
  protected readonly resource = inject(Resource);
  protected toggle = false;
}
