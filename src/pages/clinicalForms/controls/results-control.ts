import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RangeMark } from '../../../components/range-mark';
import type { LinkedResult } from '../../../records/form';
import { resultMark, resultText } from '../../../values/lab-values';
import { FieldControl } from './field-control';

/** Earlier results of the patient that came with the form. */
@Component({
  selector: 'results-control',
  template: `
    @if (results?.length) {
      <table>
        <tr>
          @if (heading !== undefined) {
            <th scope="row">
              <bdi>{{ heading }}</bdi>
            </th>
          }
          @for (result of results; track $index) {
            <td>
              <bdi>{{ resultText(result?.resultNum) }}</bdi>&ngsp;<range-mark
                [mark]="resultMark(result?.resultNum, result?.normalcyInd)"
              />
            </td>
          }
        </tr>
      </table>
    } @else if (results) {
      <p>{{ resource.labels.msg_form_no_results }}</p>
    }
  `,
  styles: `
    /* None of them hides beyond the edge. */
    tr {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 20px;
    }

    th,
    td {
      padding: 0;
      text-align: start;
    }

    th {
      font-weight: 400;
      color: var(--ink-soft);
    }
  `,
  imports: [RangeMark],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ResultsControl extends FieldControl {
  protected readonly resultMark = resultMark;
  protected readonly resultText = resultText;

  protected get results() {
    const { selected } = this.section();
    return Array.isArray(selected) ? (selected as LinkedResult[]) : undefined;
  }

  /** Plain fields, too, say here what the results are of. */
  protected get heading() {
    const { typeOfResult, selectedDomainCode, previousResultCareElement } = this.section().domainControls ?? {};
    if (typeOfResult === 'D') return selectedDomainCode ?? '';
    return typeOfResult === 'C' ? (previousResultCareElement?.conceptName ?? '') : undefined;
  }
}
