import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { UpcomingAppointment, VisitStatus } from '../../records/appointment';
import type { Facility } from '../../records/content';
import { Appointments } from '../../services/appointments';
import { asksForNetwork, isCheckInTime, isOnSite } from '../../services/check-in-rules';
import { Deposits } from '../../services/deposits';
import { Dialogs } from '../../services/dialogs';
import { type Fee, Fees } from '../../services/fees';
import { GatewayCheckout } from '../../services/gateway-checkout';
import { Navigation } from '../../services/navigation';
import { PageTask } from '../../services/page-task';
import { isWindowOpen } from '../../services/time-window';
import { sameId } from '../resource/lookups';
import { Resource } from '../resource/resource';
import { checkInOffer } from './check-in-offer';
import { PaymentPanel } from './payment-panel';
import { Whereabouts } from './whereabouts';

const LOOKOUT_INTERVAL = 5000;

/** One upcoming appointment: change it, cancel it, check in, on payment where a fee is due. */
@Component({
  selector: 'page-appointment-details',
  templateUrl: 'appointmentDetails.html',
  styleUrl: 'appointmentDetails.css',
  imports: [UI, PaymentPanel],
  providers: [Whereabouts],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AppointmentDetails implements OnInit {
  appointment!: UpcomingAppointment;

  protected readonly resource = inject(Resource);
  protected readonly checkout = inject(GatewayCheckout);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly appointments = inject(Appointments);
  private readonly fees = inject(Fees);
  private readonly deposits = inject(Deposits);
  private readonly whereabouts = inject(Whereabouts);
  protected readonly task = new PageTask(this);

  private facility?: Facility;
  private lookout?: ReturnType<typeof setInterval>;
  protected imageUrl?: string;
  protected fee: Fee = { payableOnline: false };
  protected balance?: number;
  protected balanceFailed = false;
  /** A check-in or cancellation is under way. */
  protected isDelayedRunning = false;
  /** Switches the check-in buttons off, from the first tap for as long as the page lives. */
  protected checkInBtn = false;
  /** A deposit may have been paid without our knowing; no further one starts here. */
  protected isTopUpUncertain = false;

  ngOnInit() {
    const { resourceId, facilityId, clinicCode, uhid } = this.appointment;
    const { serviceList, linkedPatients } = this.resource;
    this.facility = this.resource.getFacility(facilityId);
    this.imageUrl = linkedPatients.findLast((patient) => sameId(patient.uhid, uhid))?.imageurl;
    const everyDoctor = serviceList.flatMap(({ practitioners = [] }) => practitioners);
    this.fee = this.fees.find(resourceId, facilityId, clinicCode, everyDoctor);
    if (this.fee.payableOnline && this.features?.depositWallet) void this.getDepositBalance();
    this.lookAround();
    if (this.facility?.facilityGeoLocation) void this.whereabouts.readPosition();
  }

  ionViewWillEnter() {
    this.lookAround();
    this.lookout = setInterval(() => this.lookAround(), LOOKOUT_INTERVAL);
  }

  ionViewWillLeave() {
    clearInterval(this.lookout);
  }

  protected allowReschedule() {
    return this.appointment.changeAllowed === 'true' && this.isOpen('changePolicy');
  }

  protected allowCancel() {
    return this.appointment.cancelAllowed === 'true' && this.isOpen('cancelPolicy');
  }

  protected isCheckInTime() {
    return isCheckInTime(this.appointment, this.facility, this.features);
  }

  protected allowCheckIn() {
    return this.isCheckInTime() && isOnSite(this.facility, this.whereabouts);
  }

  protected get checkInOffer() {
    const isPaid = this.appointment.paymentDetail?.status === 'PAID';
    return checkInOffer(this.features, { fee: this.fee.amount, balance: this.balance, isPaid });
  }

  protected get dateText() {
    const { appointmentDateTime: time } = this.appointment;
    return `${this.resource.getDayPart(time)}\u00a0 ${this.resource.getDatePart(time)}\u00a0${this.resource.getMonthPart(time)}`;
  }

  protected get shownBalance() {
    return Number.isFinite(this.balance) ? this.balance : '';
  }

  protected openProfile() {
    const { resourceId } = this.appointment;
    const personId = this.resource.getPersonIdForResource(resourceId) ?? null;
    void this.navigation.modal('DrProfileModal', { resourceId, personId });
  }

  protected reschedule() {
    const { resourceId, appointmentId, uhid, facilityId, clinicCode, paymentDetail } = this.appointment;
    void this.navigation.push('Testing', {
      resourceId,
      oldRef: appointmentId,
      uhid,
      oldFid: facilityId,
      clinicCode,
      payStatus: paymentDetail?.status,
    });
  }

  protected confirmCancelAlert() {
    void this.task.run(async () => {
      const { ttl_cancel_confirmation, msg_cancel_appointment, msg_no, msg_yes } = this.resource.labels;
      if (await this.ask(ttl_cancel_confirmation, msg_cancel_appointment, msg_no, msg_yes)) await this.cancel();
    });
  }

  protected confirmCheckInAlert() {
    void this.task.run(async () => {
      this.checkInBtn = true;
      const { ttl_check_confirmation, msg_checkin_action, msg_no, msg_yes } = this.resource.labels;
      if (await this.ask(ttl_check_confirmation, msg_checkin_action, msg_no, msg_yes)) await this.checkIn();
    });
  }

  protected directPayCheckin() {
    void this.task.run(async () => {
      const { personId, uhid } = this.appointment;
      const payment = await this.checkout.pay<VisitStatus>({
        requestType: 'CHECKIN',
        amount: this.fee.amount,
        patientId: uhid,
        linkedPersonId: personId,
        request: this.appointments.checkInRequest(this.appointment),
      });
      // An unknown end may be a success: another payment would be one too many.
      if (payment.end === 'paid' || payment.end === 'unknown') this.checkInBtn = true;
      if (payment.end === 'paid') this.showReceipt(payment.detail.response);
    });
  }

  protected getAmount() {
    void this.task.run(async () => {
      const { personId, uhid } = this.appointment;
      const payment = await this.deposits.topUp({
        patientId: uhid,
        linkedPersonId: personId,
        addLabel: 'btn_add',
        proposal: Math.max(0, (this.fee.amount ?? NaN) - (this.balance ?? NaN)),
        refresh: () => this.getDepositBalance(),
      });
      if (payment?.end === 'unknown') this.isTopUpUncertain = true;
    });
  }

  protected async getDepositBalance() {
    const balances = await this.deposits.read(this.appointment.uhid);
    this.balanceFailed = !balances;
    if (balances) [this.balance] = Object.values(balances);
  }

  protected showVisitDetails(receipt: VisitStatus | null | undefined) {
    const { billNo, receiptNo, receiptAmount, encounterId } = receipt ?? {};
    const { uhid: patientUhid, personName: patientName } = this.appointment;
    const fields = { billNo, receiptNo, receiptAmount, encounterId, patientUhid, patientName };
    void this.navigation.push('AppointmentCheckIn', fields);
  }

  private async checkIn() {
    try {
      this.showReceipt(await this.whileBusy(this.appointments.checkIn(this.appointment)));
    } catch (error) {
      this.resource.showError(error);
      if (await this.wantsAnotherTry(this.resource.labels.err_unable_checkin)) await this.checkIn();
    }
  }

  private async cancel() {
    try {
      await this.whileBusy(this.appointments.cancel(this.appointment));
      void this.navigation.pop(this);
    } catch (error) {
      this.resource.showError(error);
      if (!(await this.wantsAnotherTry(this.resource.labels.err_cancelnotallowed))) void this.navigation.pop(this);
    }
  }

  /** The patient may have gone back meanwhile; then the news reaches them where they are. */
  private showReceipt(receipt: VisitStatus | null | undefined) {
    if (this.navigation.isOnTop(this)) this.showVisitDetails(receipt);
    else void this.dialogs.toast(this.resource.labels.msg_checkin_success);
  }

  private async whileBusy<Result>(call: Promise<Result>): Promise<Result> {
    this.isDelayedRunning = true;
    try {
      return await call;
    } finally {
      this.isDelayedRunning = false;
    }
  }

  private async wantsAnotherTry(message: string): Promise<boolean> {
    const { ttl_problem, msg_never_mind, msg_try_again } = this.resource.labels;
    return this.navigation.isOnTop(this) && this.ask(ttl_problem, message, msg_never_mind, msg_try_again);
  }

  private async ask(header: string, message: string, no: string, yes: string): Promise<boolean> {
    const buttons = [
      { text: no, role: 'cancel' },
      { text: yes, role: 'yes' },
    ];
    return (await this.dialogs.ask({ header, message, buttons })).role === 'yes';
  }

  /** What checking in depends on beside the time. Each look redraws the page, so that it also keeps up with the clock. */
  private lookAround() {
    if (asksForNetwork(this.facility)) this.whereabouts.readNetworkName();
  }

  private isOpen(policy: 'changePolicy' | 'cancelPolicy') {
    const rules = this.facility?.facilityControls?.schedulingRules;
    return isWindowOpen(rules?.[policy], this.appointment.appointmentDateTime);
  }

  private get features() {
    return this.resource.appConfig?.features;
  }
}
