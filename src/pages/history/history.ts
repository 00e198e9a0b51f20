import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { MoreBelow } from '../../components/more-below';
import { Page } from '../../components/page';
import { firstChoice } from '../../components/patient-strip';
import { UI } from '../../components/ui';
import { VisitHeader } from '../../components/visit-header/visit-header';
import { WhoseRecords } from '../../components/whose-records';
import type { LinkedPatient } from '../../records/person';
import type { Visit } from '../../records/visit';
import { CodedNames } from '../../services/content/coded-names';
import { LatestRead } from '../../services/errands/latest-read';
import { PageTask } from '../../services/errands/page-task';
import { ClinicalRepository } from '../../services/family/clinical-repository';
import { VisitFeedbacks } from '../../services/family/visit-feedback';
import { Navigation } from '../../services/navigation/navigation';
import { PageStack } from '../../services/navigation/page-stack';
import { Resource } from '../resource/resource';
import { CurrentStay } from './current-stay';
import { RecordMarks } from './record-marks';
import { currentStay } from './stay';

/** The visits of one patient at a time: what came of each, and what the patient thinks of it. */
@Component({
  selector: 'page-history',
  templateUrl: 'history.html',
  styleUrl: 'history.css',
  imports: [UI, CurrentStay, MoreBelow, RecordMarks, VisitHeader, WhoseRecords],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class History implements OnInit {
  /** The patient to begin with. */
  uhid?: string;

  protected readonly resource = inject(Resource);
  protected readonly feedbacks = inject(VisitFeedbacks);
  private readonly repository = inject(ClinicalRepository);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly names = inject(CodedNames);

  protected readonly currentDate = new Date();
  protected selectedPerson?: LinkedPatient;
  protected readonly visits = new LatestRead((uhid: string) => this.repository.visits(uhid));
  protected readonly currentStay = currentStay;
  private readonly feedback = new PageTask();

  ngOnInit() {
    const patient = firstChoice(this.resource.linkedPatients, this.uhid);
    if (patient) this.pickPatient(patient);
  }

  protected pickPatient(patient: LinkedPatient) {
    this.selectedPerson = patient;
    void this.visits.read(patient.uhid);
  }

  protected nameOf({ practitionerId, admnDate }: Visit) {
    return `${this.names.getDrNameLocal(practitionerId)}, ${this.resource.getFormattedDateTime(admnDate)}`;
  }

  protected isReportPage(visitData: Visit, person: LinkedPatient) {
    void this.navigation.push('Reports', { person, visitData });
  }

  /** Lets the patient say what they think of the visit, or read what they have said. */
  protected async chkFeedback(visit: Visit, person: LinkedPatient) {
    if (this.feedbacks.isSending(visit)) return;
    await this.feedback.run(async () => {
      const { isComplete, feedbackForm, recordedDttm } = await this.feedbacks.read(visit);
      if (!(await this.stack.isShown(this))) return;
      const { personname: patientName, dob, gender: sex } = person;
      const patient = { ...visit, patientInfo: { patientName, location: null, dob, sex } };
      const { ttl_feedback: title, err_no_feedback } = this.resource.labels;
      if (isComplete && !feedbackForm) return;
      if (!feedbackForm || !(isComplete || feedbackForm.topics)) return this.resource.showError(err_no_feedback);
      const form = [{ noteContent: feedbackForm }];
      if (isComplete) {
        const fields = { formDetails: form, masterCodes: [], patientData: patient, isUnsent: false, recordedDttm };
        await this.navigation.modal('formDisplay', { ...fields, visit, title });
      } else {
        const keep = () => this.feedbacks.keep(visit, feedbackForm);
        const fields = { concept: form, patient, hidePreview: true, visit, title, keep };
        const result = await this.navigation.modal('ClinicalForms', fields);
        if (result?.type === 'submit') await this.feedbacks.send(patient, result);
      }
    });
  }
}
