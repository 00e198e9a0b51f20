import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { DepositAmount } from '../../components/deposit-amount';
import { DoctorHeader } from '../../components/doctor-header';
import { Page } from '../../components/page';
import { firstChoice } from '../../components/patient-strip';
import { UI } from '../../components/ui';
import type { BookingResult } from '../../records/booking';
import type { LinkedPatient } from '../../records/person';
import { choiceSubject, Appointments } from '../../services/appointments/appointments';
import { isOver } from '../../services/appointments/is-over';
import { Errands } from '../../services/errands/errands';
import { Navigation } from '../../services/navigation/navigation';
import { Deposits } from '../../services/payment/deposits';
import { type Fee, Fees } from '../../services/payment/fees';
import { GatewayCheckout } from '../../services/payment/gateway-checkout';
import { takesPaymentFor } from '../../services/payment/online-payment';
import { clockTime } from '../../values/dates';
import { sameId } from '../../values/lookups';
import { Resource } from '../resource/resource';
import { footerItems } from './footer';

/** The last look at an appointment before it is booked, moved, requested or paid for. */
@Component({
  selector: 'page-dr-confirmation',
  templateUrl: 'drConfirmation.html',
  styleUrl: 'drConfirmation.css',
  imports: [UI, DepositAmount, DoctorHeader],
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
  protected readonly deposits = inject(Deposits);
  private readonly checkout = inject(GatewayCheckout);
  private readonly navigation = inject(Navigation);
  private readonly appointments = inject(Appointments);
  private readonly errands = inject(Errands);
  private readonly fees = inject(Fees);
  protected readonly gettime = clockTime;

  protected patientUhid?: string;
  protected fee!: Fee;

  ngOnInit() {
    const { linkedPatients, patientUhid, practitionersList } = this.resource;
    this.fee = this.fees.find(this.resId, this.fId, this.clinicCode, practitionersList);
    this.patientUhid = this.oldRef ? this.olduhid : firstChoice(linkedPatients, patientUhid)?.uhid;
    if (this.showsDeposits) void this.deposits.read();
  }

  get subject() {
    return choiceSubject(this);
  }

  protected get patient(): LinkedPatient | undefined {
    return this.resource.linkedPatients.find(({ uhid }) => sameId(uhid, this.patientUhid));
  }

  protected get deposit() {
    return this.deposits.of(this.patientUhid);
  }

  /** What is chosen here is on its way. */
  protected get isBusy() {
    return this.errands.isRunning(this.subject);
  }

  protected get canAct() {
    return !this.isBusy && !!this.patient && !this.isOver;
  }

  /** The time has passed since it was chosen, as while somebody signed in. */
  protected get isOver() {
    return isOver(this);
  }

  protected get canPay() {
    return this.canAct && !this.checkout.running;
  }

  protected get allowsRegistration() {
    return String(this.features.onlineRegistration) === 'true';
  }

  /** Also where the fee is only taken at the hospital. */
  protected get showsDeposits() {
    return this.fee.payableOnline && !!this.features.depositWallet;
  }

  /** How the fee is taken ahead of the visit, if it is. */
  protected get payment() {
    const isDue = this.fee.payableOnline && this.payStatus !== 'PAID';
    if (!isDue || !takesPaymentFor('appointments', this.features)) return 'none';
    return this.features.depositWallet ? 'deposit' : 'card';
  }

  protected get footer() {
    return footerItems({
      type: this.type,
      payment: this.payment,
      fee: this.fee.amount ? 'known' : 'unknown',
      deposit: this.depositState,
      isChange: !!this.oldRef,
    });
  }

  /** Whoever goes back for another time finds them chosen there too. */
  protected choosePatient(uhid: string) {
    this.patientUhid = uhid;
    this.resource.patientUhid = uhid;
  }

  /** Whoever is known at the hospital shall not become a new patient there. */
  protected linkRecord() {
    void this.navigation.returnHome('MYABT');
  }

  protected async registerNew() {
    const uhid = await this.navigation.modal('Register');
    if (uhid) this.choosePatient(uhid);
    if (uhid && this.showsDeposits) void this.deposits.read(uhid);
  }

  protected async goToConfirm() {
    const patient = this.canAct && this.patient;
    const booked = patient && (await this.appointments.book(this, patient));
    if (booked) await this.showBooked(patient, booked.result, patient.avatarimageurl);
  }

  protected async directPay() {
    const patient = this.canAct && this.patient;
    const booked = patient && (await this.appointments.payAndBook(this, patient, this.fee.amount));
    if (booked) await this.showBooked(patient, booked.result);
  }

  protected async goToRequest() {
    const patient = this.canAct && this.patient;
    const sent = patient && (await this.appointments.request(this, patient));
    if (sent) await this.navigation.returnHome('MYRQT');
  }

  protected getAmount() {
    const { patient } = this;
    if (patient) void this.deposits.topUp({ patient, addLabel: 'msg_add', proposal: this.missingDeposit });
  }

  private get features() {
    return this.resource.appConfig?.features ?? {};
  }

  private get depositState() {
    if (!this.patient) return 'nobody';
    if (this.deposit.state !== 'known') return this.deposit.state;
    return this.missingDeposit > 0 ? 'short' : 'covers';
  }

  /** What the chosen patient's deposit lacks to the fee. */
  private get missingDeposit() {
    return (this.fee.amount ?? 0) - (this.deposit.amount ?? 0);
  }

  private showBooked(patient: LinkedPatient, appointmentData: BookingResult | null | undefined, avatar?: string) {
    return this.navigation.push('AppointConfirm', {
      avatar,
      personname: patient.personname,
      personUhid: patient.uhid,
      appointmentData: {
        ...appointmentData,
        appointmentDateTime: appointmentData?.appointmentDateTime || `${this.dateId}T${this.timeId}`,
      },
      fId: this.fId,
      rId: this.resId,
    });
  }
}
