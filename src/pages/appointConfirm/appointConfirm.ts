import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DoctorHeader } from '../../components/doctor-header';
import { Page } from '../../components/page';
import { PatientBar } from '../../components/patient-bar';
import { UI } from '../../components/ui';
import type { BookingResult } from '../../records/booking';
import { Resource } from '../resource/resource';

/** The appointment that has just been booked. From here the way leads home and on to the list of appointments. */
@Component({
  selector: 'page-appoint-confirm',
  templateUrl: 'appointConfirm.html',
  imports: [UI, DoctorHeader, PatientBar],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AppointConfirm {
  /** The patient's picture. */
  avatar?: string;
  personname?: string;
  personUhid?: string;
  appointmentData?: BookingResult | null;
  /** The facility and the doctor. */
  fId?: string;
  rId?: string;
  /** The phone's back button does what the close button does. */
  readonly noBack = true;

  protected readonly resource = inject(Resource);
}
