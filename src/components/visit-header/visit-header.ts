import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { Visit } from '../../records/visit';
import { CodedNames } from '../../services/content/coded-names';
import type { DateValue } from '../../values/dates';
import { DatedEntry } from '../dated-entry';
import { Icon } from '../icon';
import { visitTime } from './visit-time';

/** A visit with its date, its doctor and its time; more about it may stand inside. */
@Component({
  selector: 'visit-header',
  templateUrl: 'visit-header.html',
  styleUrl: 'visit-header.css',
  imports: [DatedEntry, Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class VisitHeader {
  readonly visit = input.required<Visit>();
  /** The day until which a stay is shown that isn't over. */
  readonly openEnd = input<DateValue>();
  protected readonly resource = inject(Resource);
  protected readonly names = inject(CodedNames);

  protected readonly time = computed(() => visitTime(this.visit(), this.openEnd()));
  protected readonly day = computed(() => {
    const { admnDate } = this.visit();
    const { getMonthPart, getDatePart, getYearPart } = this.resource;
    return { month: getMonthPart(admnDate), date: getDatePart(admnDate), year: getYearPart(admnDate) };
  });
}
