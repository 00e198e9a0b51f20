import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DoctorHeader } from '../../components/doctor-header';
import { MissingFields } from '../../components/missing-fields';
import { Page } from '../../components/page';
import { PatientStrip } from '../../components/patient-strip';
import { UI } from '../../components/ui';
import type { RequestFormSelection } from '../../records/booking';
import type { LabelKey } from '../../records/labels';
import { AppointmentRequests, type RequestPatient } from '../../services/appointment-requests';
import { Dialogs } from '../../services/dialogs';
import { Navigation } from '../../services/navigation';
import { PageTask } from '../../services/page-task';
import { Resource } from '../resource/resource';

/** Asks for an appointment with a doctor who takes requests, for a linked patient or a new one. */
@Component({
  selector: 'page-dr-request',
  templateUrl: 'drRequest.html',
  styleUrl: 'drRequest.css',
  imports: [UI, DoctorHeader, PatientStrip, MissingFields],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DrRequest implements RequestFormSelection {
  resId!: string;
  fId!: string;
  dateId!: string;
  reqEmailId?: string;
  availDates!: string[];
  oldRef: string | null = null;

  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly requests = inject(AppointmentRequests);
  protected readonly sending = new PageTask(this);

  /** The `uhid` of a linked patient, or "new". */
  protected patient = this.resource.linkedPatients[0]?.uhid ?? 'new';
  protected patientName = '';
  protected gender = 'M';
  protected readonly nationalityList = this.resource.getLocalizedMasterList('NATIONALITY');
  protected nationality = this.resource.getDefaultMasterCodeForDomain('NATIONALITY');
  protected showError = false;
  protected isSent = false;

  protected checkForm() {
    this.showError = this.missing.length > 0;
    if (!this.showError) void this.sending.run(() => this.request());
  }

  /** What a new patient still has to fill in. */
  protected get missing(): LabelKey[] {
    if (this.patient !== 'new') return [];
    return [...(this.patientName ? [] : ['frm_name' as const]), ...(this.dateId ? [] : ['frm_preferreddate' as const])];
  }

  private async request() {
    await this.requests.send(this, this.requestPatient, this.resId);
    this.isSent = true;
    void this.thankAndLeave();
  }

  private async thankAndLeave() {
    await this.dialogs.toast(this.resource.labels.msg_request_alert);
    if (this.navigation.isOnTop(this)) await this.navigation.returnHome();
  }

  private get requestPatient(): RequestPatient {
    const linked = this.resource.linkedPatients.findLast(({ uhid }) => uhid === this.patient);
    return linked ?? { personid: '', personname: this.patientName, uhid: '', dob: '', gender: this.gender };
  }
}
