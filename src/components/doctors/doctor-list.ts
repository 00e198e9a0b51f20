import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  viewChildren,
} from '@angular/core';
import { injectVirtualizer } from '@tanstack/angular-virtual';
import { Resource } from '../../pages/resource/resource';
import type { Practitioner } from '../../records/content';
import { sameId } from '../../values/lookups';
import { DoctorCard } from './doctor-card';

/** Doctors under the names of their specialities. Only those near the screen are drawn. */
@Component({
  selector: 'doctor-list',
  templateUrl: 'doctor-list.html',
  styleUrl: 'doctor-list.css',
  imports: [DoctorCard],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DoctorList {
  readonly doctors = input.required<Practitioner[]>();
  readonly hidesDays = input(false, { transform: booleanAttribute });
  /** What the list scrolls in. */
  readonly scroller = input<HTMLElement>();
  /** The `resourceId` of the tapped doctor. */
  readonly choose = output<string>();
  protected readonly resource = inject(Resource);
  private readonly rows = viewChildren<ElementRef<HTMLElement>>('row');

  protected readonly virtual = injectVirtualizer<HTMLElement, HTMLElement>(() => ({
    count: this.doctors().length,
    scrollElement: this.scroller(),
    estimateSize: () => 118,
    initialRect: { width: innerWidth, height: innerHeight },
    overscan: 2,
    // A covered page has no heights; what is known of them stays.
    measureElement: (row, _entry, list) => row.offsetHeight || list.measurementsCache[list.indexFromElement(row)].size,
  }));

  protected startsSpeciality(index: number) {
    const doctors = this.doctors();
    return !index || !sameId(doctors[index - 1].specialityId, doctors[index].specialityId);
  }

  constructor() {
    effect(() => {
      for (const row of this.rows()) this.virtual.measureElement(row.nativeElement);
    });
  }
}
