import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { Icon } from '../../components/icon';
import { OutsideHtml } from '../../components/outside-html';
import type { LabEvent } from '../../records/report';
import { resultText } from '../../values/lab-values';
import { writtenText } from '../../values/written-text';
import { flagOf, hasRange, warningOf } from './lab-result';
import { keepColumns } from './report-content';

/** A card for each result: the value, and whether it is normal; earlier values are one tap away. */
@Component({
  selector: 'lab-results',
  templateUrl: 'lab-results.html',
  styleUrl: 'lab-results.css',
  imports: [Icon, OutsideHtml],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LabResults {
  readonly events = input.required<LabEvent[]>();
  /** What the hospital calls the range of a healthy person. */
  readonly rangeName = input.required<string>();
  readonly trend = output<LabEvent>();

  protected readonly resultText = resultText;
  protected readonly writtenText = writtenText;
  protected readonly hasRange = hasRange;
  protected readonly flagOf = flagOf;
  protected readonly keepColumns = keepColumns;
  protected readonly warningOf = warningOf;
  protected readonly has = (event: LabEvent, key: keyof LabEvent) => Object.hasOwn(event, key);
  protected readonly flags = {
    low: { icon: 'arrowDown', name: 'Below the range' },
    high: { icon: 'arrowUp', name: 'Above the range' },
    normal: { icon: 'check', name: 'Within the range' },
  } as const;
}
