import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { MedicineList } from '../../components/medicines/medicine-list';
import { Page } from '../../components/page';
import type { DocumentKind } from '../../components/patient-records/document-kind';
import { PatientRecords, type Segment } from '../../components/patient-records/patient-records';
import { firstChoice } from '../../components/patient-strip';
import { UI } from '../../components/ui';
import { WhoseRecords } from '../../components/whose-records';
import type { LinkedPatient } from '../../records/person';
import { LatestRead } from '../../services/errands/latest-read';
import { ClinicalRepository } from '../../services/family/clinical-repository';
import { dateText } from '../../values/dates';
import { Resource } from '../resource/resource';

const DOCUMENTS: DocumentKind = {
  shows: (category) => category === 'PRE',
  newCategory: 'PRE',
  deleteQuestion: 'ttl_alert_pres',
  addedTitle: 'tab_meduser',
  noneAdded: 'msg_no_uploaded',
  noneShared: 'err_no_shared_rpt',
  onlyOthersShared: 'msg_no_prescriptions',
};

/** What a patient takes and took, what the doctors noted about it, and the prescriptions as documents. */
@Component({
  selector: 'page-prescriptions',
  templateUrl: 'prescriptions.html',
  styleUrl: 'prescriptions.css',
  imports: [UI, MedicineList, PatientRecords, WhoseRecords],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Prescriptions implements OnInit {
  /** The patient to begin with. */
  uhid?: string;

  protected readonly resource = inject(Resource);
  private readonly repository = inject(ClinicalRepository);

  protected readonly documents = DOCUMENTS;
  protected readonly getFormatDate = dateText('ddd, D MMM YY');
  protected presShow: Segment = 'HIS';
  protected selectedPerson?: LinkedPatient;
  protected readonly medication = new LatestRead((patientId: string) =>
    this.repository.medication({ patientId, patientClass: 'OP' }),
  );

  ngOnInit() {
    const patient = firstChoice(this.resource.linkedPatients, this.uhid);
    if (patient) this.pickPatient(patient);
  }

  protected pickPatient(patient: LinkedPatient) {
    this.selectedPerson = patient;
    this.presShow = 'HIS';
    void this.medication.read(patient.uhid);
  }
}
