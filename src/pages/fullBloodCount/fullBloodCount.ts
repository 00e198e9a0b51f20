import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { ObjFormatComponent } from '../../components/obj-format/obj-format';
import { OutsideHtml } from '../../components/outside-html';
import { OutsidePage } from '../../components/outside-page';
import { Page } from '../../components/page';
import { PdfView } from '../../components/pdf-view/pdf-view';
import { reportTitle } from '../../components/report-rows';
import { UI } from '../../components/ui';
import type { LinkedPatient } from '../../records/person';
import type { LabEvent, MedicalReport } from '../../records/report';
import { ServiceFailure } from '../../records/service';
import { BackEnd } from '../../services/calls/back-end';
import { Navigation } from '../../services/navigation/navigation';
import { isWebAddress } from '../../services/navigation/opener';
import { yearsSince } from '../../values/dates';
import { Resource } from '../resource/resource';
import { LabResults } from './lab-results';
import { genderText, type Printout, reportDate } from './printout';
import { ReportAttachments } from './report-attachments';
import { isFetched, readContent, type ReportContent } from './report-content';
import { ReportPrinter } from './report-printer';

const TITLES = { CLNT: 'Clinical Note', RDIN: 'Radiology', LBIN: 'Laboratory' };

/** What there is to show of a report, or why there is nothing. */
interface Reading {
  isRunning: boolean;
  content?: ReportContent;
  failure?: unknown;
}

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
  /** Opens the contents of these reports. */
  reportToken?: string;

  protected readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly navigation = inject(Navigation);
  protected readonly printer = inject(ReportPrinter);
  protected readonly reportTitle = reportTitle;
  protected readonly reportDate = reportDate;
  protected readonly hasFiles = ({ attachments }: MedicalReport) => !!attachments?.some(({ files }) => files.length);
  protected reading!: Reading;

  ngOnInit() {
    void this.read();
  }

  protected get title(): string | undefined {
    return TITLES[this.resultData.recordType];
  }

  /** "Female,38Y" */
  protected get genderAndAge() {
    const age = yearsSince(this.person.dob);
    return [genderText(this.person), age !== undefined && `${age}Y`].filter(Boolean).join();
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

  /** A late answer fills the reading of the report that was asked for, which shows no more after a step. */
  protected async read() {
    const { format, url } = this.resultData;
    const reading: Reading = (this.reading = { isRunning: isFetched(this.resultData) });
    if (!reading.isRunning) return;
    try {
      if (!isWebAddress(url)) throw new ServiceFailure();
      reading.content = readContent(format, await this.backEnd.read(url, this.reportToken));
    } catch (failure) {
      reading.failure = failure;
    } finally {
      reading.isRunning = false;
    }
  }

  private get printout(): Printout {
    const { resultData: report, person, reading } = this;
    const isKnown = isFetched(report) && !reading.isRunning;
    return { report, person, content: isKnown ? (reading.content?.text ?? '') : undefined };
  }

  private show(index: number) {
    this.index = index;
    this.resultData = this.resultArray[index];
    void this.read();
  }
}
