import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { DoctorHeader } from '../../components/doctor-header';
import { emptyFields, MissingFields } from '../../components/missing-fields';
import { Page } from '../../components/page';
import { PatientChoice } from '../../components/patient-choice';
import { firstChoice } from '../../components/patient-strip';
import { UI } from '../../components/ui';
import type { RequestFormSelection } from '../../records/booking';
import type { RequestPatient } from '../../services/appointments/appointment-bodies';
import { choiceSubject, Appointments } from '../../services/appointments/appointments';
import { isOver } from '../../services/appointments/is-over';
import { Errands } from '../../services/errands/errands';
import { Navigation } from '../../services/navigation/navigation';
import { sameId } from '../../values/lookups';
import { Resource } from '../resource/resource';

/** Asks for an appointment with a doctor who takes requests, for a linked patient or a new one. */
@Component({
  selector: 'page-dr-request',
  templateUrl: 'drRequest.html',
  imports: [UI, DoctorHeader, PatientChoice, MissingFields],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DrRequest implements RequestFormSelection {
  resId!: string;
  fId!: string;
  dateId!: string;
  reqEmailId?: string;
  availDates: string[] = [];
  oldRef: string | null = null;

  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly appointments = inject(Appointments);
  private readonly errands = inject(Errands);
  private readonly missingFields = viewChild(MissingFields);

  /** The `uhid` of a linked patient, or "new". */
  protected patient = firstChoice(this.resource.linkedPatients, this.resource.patientUhid)?.uhid ?? 'new';
  protected patientName = '';
  protected gender = 'M';
  protected readonly nationalityList = this.resource.getLocalizedMasterList('NATIONALITY');
  protected nationality = this.resource.getDefaultMasterCodeForDomain('NATIONALITY');
  protected showError = false;

  get subject() {
    return choiceSubject(this);
  }

  protected get isSending() {
    return this.errands.isRunning(this.subject);
  }

  protected checkForm() {
    this.showError = this.missing.length > 0;
    if (this.showError) this.missingFields()?.show();
    else void this.request();
  }

  /** The days that the calendar has offered, as far as they aren't over. */
  protected get dates() {
    return this.availDates.filter((dateId) => !isOver({ dateId, timeId: null }));
  }

  protected get missing() {
    const isNamed = this.patient !== 'new' || this.patientName;
    return emptyFields({ frm_name: isNamed, frm_preferreddate: this.dates.includes(this.dateId) });
  }

  private async request() {
    const sent = await this.appointments.request(this, this.requestPatient, this.resId);
    if (sent) await this.navigation.returnHome();
  }

  private get requestPatient(): RequestPatient {
    const linked = this.resource.linkedPatients.findLast(({ uhid }) => sameId(uhid, this.patient));
    return linked ?? { personid: '', personname: this.patientName, uhid: '', dob: '', gender: this.gender };
  }
}
