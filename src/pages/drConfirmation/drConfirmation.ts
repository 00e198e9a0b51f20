import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { DoctorHeader } from '../../components/doctor-header';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { AppointmentBooking, BookingResult } from '../../records/booking';
import type { LinkedPatient } from '../../records/person';
import { AppointmentRequests } from '../../services/appointment-requests';
import { BackEnd } from '../../services/back-end';
import { type Balances, Deposits } from '../../services/deposits';
import { Dialogs } from '../../services/dialogs';
import { type Fee, Fees } from '../../services/fees';
import { GatewayCheckout } from '../../services/gateway-checkout';
import { Navigation } from '../../services/navigation';
import { PageTask } from '../../services/page-task';
import { clockTime, dateText } from '../resource/dates';
import { sameId } from '../resource/lookups';
import { Resource } from '../resource/resource';
import { footerItems } from './footer';

const calendarDate = dateText('YYYY-MM-DD');

/** The last look at an appointment before it is booked, moved, requested or paid for. */
@Component({
  selector: 'page-dr-confirmation',
  templateUrl: 'drConfirmation.html',
  styleUrl: 'drConfirmation.css',
  imports: [UI, DoctorHeader],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DrConfirmation implements OnInit {
  /** "C" books the time, "R" requests the day. */
  type!: 'C' | 'R';
  dateId!: string;
  timeId: string | null = null;
  resId!: string;
  fId!: string;
  clinicCode?: string;
  reqEmailId?: string;
  oldRef: string | null = null;
  olduhid?: string;
  payStatus?: string;

  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly backEnd = inject(BackEnd);
  private readonly requests = inject(AppointmentRequests);
  private readonly checkout = inject(GatewayCheckout);
  private readonly deposits = inject(Deposits);
  private readonly fees = inject(Fees);
  protected readonly gettime = clockTime;

  protected patientUhid?: string;
  protected fee!: Fee;
  protected balances: Balances = {};
  protected balancesFailed = false;
  private isReadingBalances = false;
  private readonly task = new PageTask(this);
  /** A payment of this page may have taken money without our knowing; no further one starts here. */
  protected isPaymentUnclear = false;
  protected isRequested = false;

  ngOnInit() {
    const { linkedPatients, practitionersList } = this.resource;
    this.fee = this.fees.find(this.resId, this.fId, this.clinicCode, practitionersList);
    this.patientUhid = this.oldRef ? this.olduhid : linkedPatients[0]?.uhid;
    if (this.showsBalances) void this.getDepositBalance();
  }

  protected get patient(): LinkedPatient | undefined {
    return this.resource.linkedPatients.find(({ uhid }) => sameId(uhid, this.patientUhid));
  }

  protected get isBusy() {
    return this.isReadingBalances || this.task.running || this.checkout.running;
  }

  protected get canAct() {
    return !this.isBusy && !!this.patient;
  }

  protected get showsBalances() {
    return this.fee.payableOnline && !!this.features.depositWallet;
  }

  protected get allowsRegistration() {
    return String(this.features.onlineRegistration) === 'true';
  }

  protected get footer() {
    const { paymentGateway, payableServices, depositWallet } = this.features;
    const isPaidAhead =
      paymentGateway?.enabled && payableServices?.appointments && this.payStatus !== 'PAID' && this.fee.payableOnline;
    return footerItems({
      type: this.type,
      payment: !isPaidAhead ? 'none' : depositWallet ? 'deposit' : 'card',
      fee: this.fee.amount ? 'known' : 'unknown',
      deposit: !this.patient ? 'nobody' : this.missingDeposit() > 0 ? 'short' : 'covers',
      isChange: !!this.oldRef,
    });
  }

  /** Nothing where the balance isn't known. */
  protected balanceOf(uhid: string | undefined): number | undefined {
    const balance = this.balances[uhid ?? ''];
    return Number.isNaN(balance) ? undefined : balance;
  }

  protected async getDepositBalance() {
    this.isReadingBalances = true;
    const balances = await this.deposits.read();
    this.balances = balances ?? this.balances;
    this.balancesFailed = !balances;
    this.isReadingBalances = false;
  }

  protected async registerNew() {
    const uhid = await this.navigation.modal<string>('Register');
    if (uhid) this.patientUhid = uhid;
  }

  protected goToConfirm() {
    return this.forPatient(async (patient) => {
      const path = `${this.resource.method_appointment}/${this.oldRef ? 'change' : 'confirm'}`;
      const booked = await this.backEnd.perform<BookingResult>('user', path, this.bookingFor(patient));
      await this.showBooked(patient, booked, patient.avatarimageurl);
    });
  }

  protected goToRequest() {
    return this.forPatient(async (patient) => {
      await this.requests.send(this, patient);
      this.isRequested = true;
      await this.dialogs.toast(this.resource.labels.msg_request_alert, 3000);
      if (this.navigation.isOnTop(this)) await this.navigation.returnHome('MYRQT');
    });
  }

  /** The back end books the time by itself once the fee has been paid. */
  protected directPay() {
    return this.forPatient(async (patient) => {
      const payment = await this.checkout.pay<BookingResult>({
        requestType: 'APPTBK',
        amount: this.fee.amount,
        patientId: patient.uhid,
        linkedPersonId: patient.personid,
        request: this.bookingFor(patient),
      });
      if (payment.end === 'paid') await this.showBooked(patient, payment.detail.response);
      this.isPaymentUnclear = payment.end === 'unknown';
    });
  }

  protected async getAmount() {
    const { patient } = this;
    if (!patient) return;
    const payment = await this.deposits.topUp({
      patientId: patient.uhid,
      linkedPersonId: patient.personid,
      addLabel: 'msg_add',
      proposal: this.missingDeposit(),
      refresh: () => this.getDepositBalance(),
    });
    this.isPaymentUnclear = payment?.end === 'unknown';
  }

  /** One thing at a time, and for the patient who was chosen when it began. */
  private async forPatient(task: (patient: LinkedPatient) => Promise<void>) {
    const { patient } = this;
    if (patient) await this.task.run(() => task(patient));
  }

  private get features() {
    return this.resource.appConfig?.features ?? {};
  }

  /** What the chosen patient's deposit lacks to the fee. */
  private missingDeposit() {
    return (this.fee.amount ?? 0) - (this.balanceOf(this.patientUhid) ?? 0);
  }

  private bookingFor(patient: LinkedPatient): AppointmentBooking {
    const { resource } = this;
    return {
      resourceId: this.resId,
      personId: resource.personId,
      patientPersonId: patient.personid,
      uhid: patient.uhid,
      facilityId: this.fId,
      clinicCode: this.clinicCode,
      date: this.dateId,
      time: this.timeId,
      personName: patient.personname,
      dob: calendarDate(patient.dob) || patient.dob || undefined,
      gender: patient.gender,
      appointmentNumber: this.oldRef ?? undefined,
      localeCode: resource.lan,
      practitionerName: resource.getPractitionerName(this.resId),
      specialityName: resource.getSpecialityNameForPractitioner(this.resId),
      patientName: patient.personname,
    };
  }

  /** Somebody who has gone on meanwhile is told without being led away. */
  private async showBooked(patient: LinkedPatient, appointmentData: BookingResult | null | undefined, avatar?: string) {
    if (!this.navigation.isOnTop(this)) return this.dialogs.toast(this.resource.labels.msg_appointment_confirmed);
    await this.navigation.push('AppointConfirm', {
      avatar,
      personname: patient.personname,
      personUhid: patient.uhid,
      appointmentData,
      fId: this.fId,
      rId: this.resId,
    });
  }
}
