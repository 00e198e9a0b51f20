import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import type { InfiniteScrollCustomEvent } from '@ionic/angular';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { Page } from '../../components/page';
import type { DocumentKind } from '../../components/patient-records/document-kind';
import { PatientRecords, type Segment } from '../../components/patient-records/patient-records';
import { firstChoice } from '../../components/patient-strip';
import { ReportRows } from '../../components/report-rows';
import { UI } from '../../components/ui';
import { WhoseRecords } from '../../components/whose-records';
import type { LinkedPatient } from '../../records/person';
import type { MedicalReport } from '../../records/report';
import { ClinicalRepository } from '../../services/family/clinical-repository';
import { Navigation } from '../../services/navigation/navigation';
import { PageStack } from '../../services/navigation/page-stack';
import { pause } from '../../values/pause';
import { Resource } from '../resource/resource';
import { documentKind } from './document-kinds';
import { PatientReports } from './patient-reports';

const TYPES = { RPT: 'LBIN,RDIN', CLH: 'CLNT' };

/** The hospital's reports or clinical notes of one patient at a time, and the documents beside them. */
@Component({
  selector: 'page-recent-reports',
  templateUrl: 'recentReports.html',
  styleUrl: 'recentReports.css',
  imports: [UI, IonInfiniteScroll, IonInfiniteScrollContent, PatientRecords, ReportRows, WhoseRecords],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RecentReports implements OnInit {
  /** Laboratory and radiology reports, or clinical notes. */
  source: 'RPT' | 'CLH' = 'RPT';
  /** The patient to begin with. */
  uhid?: string;

  protected readonly resource = inject(Resource);
  private readonly repository = inject(ClinicalRepository);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);

  protected kind!: DocumentKind;
  protected selectedPerson?: LinkedPatient;
  protected repShow: Segment = 'HIS';
  /** By hospital number. */
  private readonly reports = new Map<string, PatientReports>();

  ngOnInit() {
    this.kind = documentKind(this.source, this.resource.home_version);
    const patient = firstChoice(this.resource.linkedPatients, this.uhid);
    if (patient) this.pickPatient(patient);
  }

  protected pickPatient(patient: LinkedPatient) {
    this.selectedPerson = patient;
    this.repShow = 'HIS';
    void this.read(patient, 0);
  }

  protected reportsOf({ uhid }: LinkedPatient): PatientReports {
    let reports = this.reports.get(uhid);
    if (!reports) this.reports.set(uhid, (reports = new PatientReports((page) => this.getReports(uhid, page))));
    return reports;
  }

  protected async read(patient: LinkedPatient, page?: number) {
    const isEnd = await this.reportsOf(patient).read(page);
    const isAsked = patient === this.selectedPerson && this.repShow === 'HIS';
    if (isEnd && isAsked && (await this.stack.isShown(this)))
      this.resource.showError(this.resource.labels.msg_no_more_reports);
  }

  protected async doInfinite({ target }: InfiniteScrollCustomEvent, patient: LinkedPatient) {
    await pause(500);
    const isIdle = this.reportsOf(patient).reading === undefined;
    if (patient === this.selectedPerson && isIdle) await this.read(patient);
    await target.complete();
  }

  protected fullBloodCount(resultData: MedicalReport, person: LinkedPatient) {
    const { reports: resultArray } = this.reportsOf(person);
    const index = resultArray.indexOf(resultData);
    void this.navigation.push('FullBloodCount', { resultData, person, resultArray, index });
  }

  private getReports(patientId: string, page: number) {
    return this.repository.reports({ patientId, type: TYPES[this.source], page });
  }
}
