import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import type { MedicalReport } from '../records/report';
import { dateText } from '../values/dates';
import { Icon } from './icon';
import { recordIcon } from './record-icon';

/** What a report is called: a written one by itself, any other by its group, as far as it has either name. */
export const reportTitle = ({ format, eventDesc, eventGroupDesc }: MedicalReport) =>
  (format === 'CLOBFORMAT' && eventDesc) || eventGroupDesc || eventDesc;

/** A card of the hospital's reports, each with its kind, title and date; `open` names the tapped one. */
@Component({
  selector: 'report-rows',
  template: `
    @for (report of reports(); track $index) {
      <button class="row" (click)="open.emit(report)">
        <span class="tile"><app-icon [name]="recordIcon(report.recordType)" /></span>
        <span class="text">
          <b>{{ reportTitle(report) || resource.labels.lbl_document }}</b>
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
  protected readonly resource = inject(Resource);
  protected readonly recordIcon = recordIcon;
  protected readonly reportTitle = reportTitle;
  protected readonly getReportsDate = dateText('DD-MMM-YYYY');
}
