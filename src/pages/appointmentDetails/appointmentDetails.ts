import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { PatientBar } from '../../components/patient-bar';
import { UI } from '../../components/ui';
import type { UpcomingAppointment } from '../../records/appointment';
import type { Facility } from '../../records/content';
import { appointmentSubject, Appointments } from '../../services/appointments/appointments';
import {
  asksForNetwork,
  asksForPosition,
  isCheckInTime,
  isOnSite,
  offersCheckIn,
} from '../../services/appointments/check-in-rules';
import { isWindowOpen } from '../../services/appointments/time-window';
import { Errands } from '../../services/errands/errands';
import { Navigation } from '../../services/navigation/navigation';
import { PageStack } from '../../services/navigation/page-stack';
import { type Fee, Fees } from '../../services/payment/fees';
import { sameId } from '../../values/lookups';
import { Resource } from '../resource/resource';
import { AppointmentQuestions } from './appointment-questions';
import { CheckInPanel } from './check-in-panel';
import { PaymentPanel } from './payment-panel';
import { Whereabouts } from './whereabouts';

const LOOKOUT_INTERVAL = 5000;

/** One upcoming appointment: change it, cancel it, or check in. */
@Component({
  selector: 'page-appointment-details',
  templateUrl: 'appointmentDetails.html',
  styleUrl: 'appointmentDetails.css',
  imports: [UI, CheckInPanel, PatientBar, PaymentPanel],
  providers: [Whereabouts],
  hostDirectives: [Page],
  host: { '(document:visibilitychange)': 'whereabouts.hopeAgain()' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AppointmentDetails implements OnInit {
  appointment!: UpcomingAppointment;

  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly questions = inject(AppointmentQuestions);
  private readonly appointments = inject(Appointments);
  protected readonly errands = inject(Errands);
  private readonly fees = inject(Fees);
  protected readonly whereabouts = inject(Whereabouts);

  private facility?: Facility;
  private lookout?: ReturnType<typeof setInterval>;
  protected imageUrl?: string;
  protected fee: Fee = { payableOnline: false };

  ngOnInit() {
    const { resourceId, facilityId, clinicCode, uhid } = this.appointment;
    const { serviceList, linkedPatients } = this.resource;
    this.facility = this.resource.getFacility(facilityId);
    this.imageUrl = linkedPatients.findLast((patient) => sameId(patient.uhid, uhid))?.imageurl;
    const everyDoctor = serviceList.flatMap(({ practitioners }) => practitioners);
    this.fee = this.fees.find(resourceId, facilityId, clinicCode, everyDoctor);
    this.lookAround();
    this.readPosition();
  }

  ionViewWillEnter() {
    this.lookAround();
    this.lookout = setInterval(() => this.lookAround(), LOOKOUT_INTERVAL);
  }

  ionViewWillLeave() {
    clearInterval(this.lookout);
  }

  get subject() {
    return appointmentSubject(this.appointment.appointmentId);
  }

  /** The appointment is being changed, cancelled or checked in. */
  protected get isBusy() {
    return this.errands.isRunning(this.subject);
  }

  protected allowReschedule() {
    return this.appointment.changeAllowed === 'true' && this.isOpen('changePolicy');
  }

  protected allowCancel() {
    return this.appointment.cancelAllowed === 'true' && this.isOpen('cancelPolicy');
  }

  protected get isTimeToCheckIn() {
    return isCheckInTime(this.appointment, this.facility, this.features);
  }

  protected allowCheckIn() {
    return this.isTimeToCheckIn && isOnSite(this.facility, this.whereabouts);
  }

  /** All that is missing is that the patient arrives. */
  protected get awaitsPatient() {
    return this.isTimeToCheckIn && !this.allowCheckIn() && offersCheckIn(this.facility);
  }

  protected get dateText() {
    const { appointmentDateTime: time } = this.appointment;
    return `${this.resource.getDayPart(time)}\u00a0 ${this.resource.getDatePart(time)}\u00a0${this.resource.getMonthPart(time)}`;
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

  protected async confirmCancelAlert() {
    if (await this.questions.wantsToCancel()) await this.cancel();
  }

  private async cancel() {
    await this.appointments.cancel(this.appointment, async (reason) => {
      if (await this.questions.wantsAnotherTry(this.resource.labels.err_cancelnotallowed, reason)) return;
      // The back button may have led away from the question.
      if (await this.stack.isShown(this)) await this.navigation.pop();
    });
  }

  /** What checking in depends on beside the time. Each look redraws the page, so that it also keeps up with the clock. */
  private lookAround() {
    if (asksForNetwork(this.facility)) this.whereabouts.readNetworkName();
    // They may have come nearer, or their phone hadn't found out where it is.
    if (asksForPosition(this.facility) && this.isTimeToCheckIn && !this.allowCheckIn()) this.readPosition();
  }

  private readPosition() {
    if (this.facility?.facilityGeoLocation) void this.whereabouts.readPosition();
  }

  private isOpen(policy: 'changePolicy' | 'cancelPolicy') {
    const rules = this.facility?.facilityControls?.schedulingRules;
    return isWindowOpen(rules?.[policy], this.appointment.appointmentDateTime);
  }

  private get features() {
    return this.resource.appConfig?.features;
  }
}
