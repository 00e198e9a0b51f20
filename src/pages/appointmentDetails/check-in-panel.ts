import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { DepositAmount } from '../../components/deposit-amount';
import { UI } from '../../components/ui';
import type { UpcomingAppointment, VisitStatus } from '../../records/appointment';
import { appointmentSubject, Appointments } from '../../services/appointments/appointments';
import { Errands } from '../../services/errands/errands';
import { Navigation } from '../../services/navigation/navigation';
import { Deposits } from '../../services/payment/deposits';
import type { Fee } from '../../services/payment/fees';
import { GatewayCheckout } from '../../services/payment/gateway-checkout';
import { Resource } from '../resource/resource';
import { AppointmentQuestions } from './appointment-questions';
import { checkInOffer } from './check-in-offer';

/** Lets a patient check in, on payment where a fee is due, and shows the receipt. */
@Component({
  selector: 'check-in-panel',
  templateUrl: 'check-in-panel.html',
  styleUrl: 'check-in-panel.css',
  imports: [UI, DepositAmount],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CheckInPanel implements OnInit {
  readonly appointment = input.required<UpcomingAppointment>();
  readonly fee = input.required<Fee>();
  /** It is time to check in, and the patient is there. */
  readonly isOpen = input.required<boolean>();

  protected readonly resource = inject(Resource);
  protected readonly deposits = inject(Deposits);
  private readonly checkout = inject(GatewayCheckout);
  private readonly appointments = inject(Appointments);
  private readonly errands = inject(Errands);
  private readonly questions = inject(AppointmentQuestions);
  private readonly navigation = inject(Navigation);

  /** Switches the buttons off, from the first tap for as long as the page lives. */
  protected checkInBtn = false;

  ngOnInit() {
    if (this.fee().payableOnline && this.features?.depositWallet) void this.deposits.read(this.appointment().uhid);
  }

  protected get offer() {
    const isPaid = this.appointment().paymentDetail?.status === 'PAID';
    return checkInOffer(this.features, { fee: this.fee().amount, balance: this.deposit.amount, isPaid });
  }

  protected get deposit() {
    return this.deposits.of(this.appointment().uhid);
  }

  /** The appointment is being changed, cancelled or checked in. */
  protected get isBusy() {
    return this.errands.isRunning(this.subject);
  }

  protected get isCheckingIn() {
    return this.errands.isRunning(this.subject, 'checkIn');
  }

  protected get canPay() {
    return !this.checkInBtn && !this.checkout.running;
  }

  protected get canTopUp() {
    return this.deposit.state === 'known' && this.deposits.canTopUp;
  }

  protected getAmount() {
    const { personId: personid, personName: personname, uhid } = this.appointment();
    // Nothing is missing once the fee is covered or paid.
    const proposal = this.offer.button ? 0 : (this.fee().amount ?? NaN) - (this.deposit.amount ?? 0);
    void this.deposits.topUp({ patient: { personid, personname, uhid }, addLabel: 'btn_add', proposal });
  }

  protected async confirmCheckInAlert() {
    this.checkInBtn = true;
    if (await this.questions.wantsToCheckIn()) await this.checkIn();
  }

  protected async directPayCheckin() {
    const checkedIn = await this.appointments.payAndCheckIn(this.appointment(), this.fee().amount);
    if (!checkedIn) return;
    this.checkInBtn = true;
    this.showVisitDetails(checkedIn.result);
  }

  protected showVisitDetails(receipt: VisitStatus | null | undefined) {
    const { billNo, receiptNo, receiptAmount, encounterId } = receipt ?? {};
    const { uhid: patientUhid, personName: patientName } = this.appointment();
    const fields = { billNo, receiptNo, receiptAmount, encounterId, patientUhid, patientName };
    void this.navigation.push('AppointmentCheckIn', fields);
  }

  private async checkIn(): Promise<void> {
    const checkedIn = await this.appointments.checkIn(this.appointment(), async (reason) => {
      if (await this.questions.wantsAnotherTry(this.resource.labels.err_unable_checkin, reason)) void this.checkIn();
    });
    if (checkedIn) this.showVisitDetails(checkedIn.result);
    // They come back from the sign-in to try again.
    else if (!this.resource.checkLoginStatus()) this.checkInBtn = false;
  }

  private get subject() {
    return appointmentSubject(this.appointment().appointmentId);
  }

  private get features() {
    return this.resource.appConfig?.features;
  }
}
