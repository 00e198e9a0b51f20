import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { ObjFormatComponent } from '../../components/obj-format/obj-format';
import { OutsideHtml } from '../../components/outside-html';
import { OutsidePage } from '../../components/outside-page';
import { Page } from '../../components/page';
import { PdfView } from '../../components/pdf-view/pdf-view';
import { reportTitle } from '../../components/report-rows';
import { UI } from '../../components/ui';
import type { LabelKey } from '../../records/labels';
import type { LinkedPatient } from '../../records/person';
import type { LabEvent, MedicalReport } from '../../records/report';
import { LatestRead } from '../../services/errands/latest-read';
import { ClinicalRepository } from '../../services/family/clinical-repository';
import { Navigation } from '../../services/navigation/navigation';
import { withAge } from '../../values/dates';
import { Resource } from '../resource/resource';
import { LabResults } from './lab-results';
import { type Printout, reportDate } from './printout';
import { ReportAttachments } from './report-attachments';
import { isFetched, readContent, type ReportContent } from './report-content';
import { ReportPrinter } from './report-printer';

const GENDERS: Partial<Record<string, LabelKey>> = { M: 'lbl_male', F: 'lbl_female' };
const TITLES = { CLNT: 'ttl_clinical_note', RDIN: 'ttl_radiology', LBIN: 'ttl_laboratory' } as const;

/** One report out of a list, in whichever form the hospital has written it. */
@Component({
  selector: 'page-full-blood-count',
  templateUrl: 'fullBloodCount.html',
  styleUrl: 'fullBloodCount.css',
  imports: [UI, LabResults, ObjFormatComponent, OutsideHtml, OutsidePage, PdfView, ReportAttachments],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FullBloodCount implements OnInit {
  /** The report that shows; the user steps from it through the others. */
  resultData!: MedicalReport;
  resultArray: MedicalReport[] = [];
  /** Where it stands among them. */
  index = 0;
  person!: LinkedPatient;

  protected readonly resource = inject(Resource);
  private readonly repository = inject(ClinicalRepository);
  private readonly navigation = inject(Navigation);
  protected readonly printer = inject(ReportPrinter);
  protected readonly reportTitle = reportTitle;
  protected readonly reportDate = reportDate;
  protected readonly hasFiles = ({ attachments }: MedicalReport) => !!attachments?.some(({ files }) => files.length);
  protected readonly content = new LatestRead((report: MedicalReport) => this.fetch(report));

  ngOnInit() {
    this.read();
  }

  protected get title(): string | undefined {
    return this.resource.labels[TITLES[this.resultData.recordType]];
  }

  protected get genderAndAge() {
    const { gender, dob } = this.person;
    const label = GENDERS[gender ?? ''];
    return withAge(label && this.resource.labels[label], dob);
  }

  protected get documents() {
    return this.resource.appConfig?.features?.documents;
  }

  protected share() {
    void this.printer.share(this.printout, this);
  }

  protected download() {
    void this.printer.download(this.printout, this);
  }

  protected goPrevious() {
    this.show(this.index > 0 ? this.index - 1 : this.resultArray.length - 1);
  }

  protected goNext() {
    this.show(this.index < this.resultArray.length - 1 ? this.index + 1 : 0);
  }

  protected openGraph(eventData: LabEvent) {
    void this.navigation.modal('GraphModal', { eventData, date: this.resultData.reportDateTime });
  }

  protected read() {
    void this.content.read(this.resultData);
  }

  private async fetch(report: MedicalReport): Promise<ReportContent | undefined> {
    if (!isFetched(report)) return undefined;
    return readContent(report.format, await this.repository.reportText(report, this.person.uhid));
  }

  private get printout(): Printout {
    const { resultData: report, person, content } = this;
    const isKnown = isFetched(report) && !content.isReading;
    return { report, person, content: isKnown ? (content.data?.text ?? '') : undefined };
  }

  private show(index: number) {
    this.index = index;
    this.resultData = this.resultArray[index];
    this.read();
  }
}
