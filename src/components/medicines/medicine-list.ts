import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { PrescriptionItem } from '../../records/prescription';
import { MoreBelow } from '../more-below';
import { MedicineRow } from './medicine-row';
import { showPres, splitMedicines } from './medicine-rules';

/** A patient's medicines: those to take now, then those taken earlier. */
@Component({
  selector: 'medicine-list',
  template: `
    @if (lists().recent.length) {
      <h2 class="section-title">{{ resource.labels.tab_medcurrent }}</h2>
    }
    @for (item of current().slice(0, more.drawn()); track $index) {
      <medicine-row [item]="item" />
    }
    @let room = more.drawn() - current().length;
    @if (room >= 0) {
      @if (lists().history.length) {
        <h2 class="section-title">{{ resource.labels.tab_medhistory }}</h2>
      }
      @for (item of past().slice(0, room); track $index) {
        <medicine-row past [item]="item" />
      }
    }
    <more-below #more [total]="total()" />
  `,
  styles: ':host { display: contents; }',
  imports: [MedicineRow, MoreBelow],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MedicineList {
  readonly items = input.required<PrescriptionItem[]>();
  protected readonly resource = inject(Resource);
  protected readonly lists = computed(() => splitMedicines(this.items()));
  protected readonly current = computed(() => this.lists().recent.filter(showPres));
  protected readonly past = computed(() => this.lists().history.filter(showPres));
  protected readonly total = computed(() => this.current().length + this.past().length);
  private readonly more = viewChild(MoreBelow);
  /** All are drawn: what stands below the list would seem to be its end before. */
  readonly isWhole = computed(() => (this.more()?.drawn() ?? 0) >= this.total());
}
