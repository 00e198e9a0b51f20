import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { PatientBar } from '../../components/patient-bar';
import { UI } from '../../components/ui';
import type { VisitStatus } from '../../records/appointment';
import { Resource } from '../resource/resource';

/** The receipt of a check-in. It is left only towards home, which lists the appointments again. */
@Component({
  selector: 'page-appointment-check-in',
  templateUrl: 'appointmentCheckIn.html',
  imports: [UI, PatientBar],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AppointmentCheckIn implements VisitStatus {
  /** The phone's back button does what the close button does. */
  readonly noBack = true;
  patientUhid?: string;
  patientName?: string;
  billNo?: string;
  receiptNo?: string;
  receiptAmount?: string | number;
  encounterId?: string | number | null;

  protected readonly resource = inject(Resource);
}
