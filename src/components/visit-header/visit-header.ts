import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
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

  protected get time() {
    return visitTime(this.visit(), this.openEnd());
  }
}
