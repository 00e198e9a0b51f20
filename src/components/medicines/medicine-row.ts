import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { PrescriptionItem } from '../../records/prescription';
import { timeAgo } from '../../values/time-ago';
import { endOf, getDifference, medicineTexts } from './medicine-rules';

/** A medicine: how to take it and for how long still or, once it is past, what it was. */
@Component({
  selector: 'medicine-row',
  templateUrl: 'medicine-row.html',
  styleUrl: 'medicine-row.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'card', '[class.past]': 'past()' },
})
export class MedicineRow {
  readonly item = input.required<PrescriptionItem>();
  readonly past = input(false, { transform: booleanAttribute });
  protected readonly resource = inject(Resource);
  protected readonly texts = computed(() => medicineTexts(this.item()));
  protected readonly ago = computed(() => timeAgo(endOf(this.item())));
  protected readonly getDifference = getDifference;
}
