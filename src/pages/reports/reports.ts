import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { MedicineList } from '../../components/medicines/medicine-list';
import { Page } from '../../components/page';
import { PatientBar } from '../../components/patient-bar';
import { ReportRows } from '../../components/report-rows';
import { UI } from '../../components/ui';
import { VisitHeader } from '../../components/visit-header/visit-header';
import type { LinkedPatient } from '../../records/person';
import type { PrescriptionItem } from '../../records/prescription';
import type { MedicalReport } from '../../records/report';
import type { Visit } from '../../records/visit';
import { LatestRead } from '../../services/errands/latest-read';
import { ClinicalRepository } from '../../services/family/clinical-repository';
import { Navigation } from '../../services/navigation/navigation';
import { Resource } from '../resource/resource';

/** A visit, and what came of it: the reports and the medicines. */
@Component({
  selector: 'page-reports',
  templateUrl: 'reports.html',
  imports: [UI, MedicineList, PatientBar, ReportRows, VisitHeader],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Reports implements OnInit {
  person!: LinkedPatient;
  visitData!: Visit;

  protected readonly resource = inject(Resource);
  private readonly repository = inject(ClinicalRepository);
  private readonly navigation = inject(Navigation);

  protected repShow: 'RPT' | 'PRE' = 'RPT';
  protected readonly reports = new LatestRead(() => this.repository.reports({ ...this.visit, limit: 50 }));
  protected readonly medicines = new LatestRead(() => this.getThinkPrescriptions());

  ngOnInit() {
    void this.reports.read();
    void this.medicines.read();
  }

  protected fullBloodCount(resultData: MedicalReport, resultArray: MedicalReport[]) {
    const index = resultArray.indexOf(resultData);
    void this.navigation.push('FullBloodCount', { resultData, person: this.person, resultArray, index });
  }

  private async getThinkPrescriptions(): Promise<PrescriptionItem[]> {
    return (await this.repository.medication(this.visit)).medicines;
  }

  private get visit() {
    return { patientId: this.person.uhid, visitId: this.visitData.encounterId };
  }
}
