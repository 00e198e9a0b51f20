import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { MedicalReport, ReportFormat } from '../records/report';
import { dateText } from '../values/dates';
import { Icon } from './icon';
import { recordIcon } from './record-icon';

const TITLES: Record<ReportFormat, 'eventDesc' | 'eventGroupDesc'> = {
  CLOBFORMAT: 'eventDesc',
  JSONFORMAT: 'eventGroupDesc',
  OBJFORMAT: 'eventGroupDesc',
  PDFFORMAT: 'eventGroupDesc',
  URLFORMAT: 'eventGroupDesc',
};

/** What a report is called; nothing in a format that the app doesn't know. */
export const reportTitle = (report: MedicalReport) => report[TITLES[report.format]];

/** A card of the hospital's reports, each with its kind, title and date; `open` names the tapped one. */
@Component({
  selector: 'report-rows',
  template: `
    @for (report of reports(); track $index) {
      <button class="row" (click)="open.emit(report)">
        <span class="tile"><app-icon [name]="recordIcon(report.recordType)" /></span>
        <span class="text">
          <b>{{ reportTitle(report) }}</b>
          <small>{{ getReportsDate(report.reportDateTime) }}</small>
        </span>
      </button>
    }
  `,
  styles: `
    /* The date goes below the title where there is no room beside it. */
    .text {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      column-gap: 12px;
    }

    b {
      flex: 1 1 9rem;
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'card rows' },
})
export class ReportRows {
  readonly reports = input.required<MedicalReport[]>();
  readonly open = output<MedicalReport>();
  protected readonly recordIcon = recordIcon;
  protected readonly reportTitle = reportTitle;
  protected readonly getReportsDate = dateText('DD-MMM-YYYY');
}
