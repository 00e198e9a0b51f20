import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { FailedRead } from '../../components/failed-read';
import { LoadingRows } from '../../components/loading-rows';
import { MedicineRow } from '../../components/medicines/medicine-row';
import { showPres, splitMedicines } from '../../components/medicines/medicine-rules';
import type { PrescriptionItem } from '../../records/prescription';
import { LatestRead } from '../../services/errands/latest-read';
import { ClinicalRepository } from '../../services/family/clinical-repository';
import { Resource } from '../resource/resource';

/** What the patient takes at present, for those who are asked about it. */
@Component({
  selector: 'current-medicines',
  template: `
    <button class="button quiet" [attr.aria-expanded]="isOpen" (click)="getCurrentMedication()">
      {{ resource.labels.btn_form_medicines }}
    </button>
    @if (isOpen) {
      @if (medicines.failure) {
        <failed-read inline [reason]="medicines.failure" (again)="medicines.read()" />
      } @else if (medicines.data; as items) {
        @for (item of items; track item) {
          <medicine-row [item]="item" />
        } @empty {
          <p class="note info">{{ resource.labels.msg_no_prescriptions }}</p>
        }
      } @else {
        <loading-rows />
      }
    }
  `,
  styles: ':host { display: contents; }',
  imports: [FailedRead, LoadingRows, MedicineRow],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CurrentMedicines {
  /** UHID. */
  readonly patientId = input<string>();
  protected readonly resource = inject(Resource);
  private readonly repository = inject(ClinicalRepository);
  protected readonly medicines = new LatestRead(() => this.getCurrent());
  protected isOpen = false;

  protected getCurrentMedication() {
    this.isOpen = !this.isOpen;
    if (this.isOpen) void this.medicines.read();
  }

  private async getCurrent(): Promise<PrescriptionItem[]> {
    const { medicines } = await this.repository.medication({ patientId: this.patientId(), patientClass: 'OP' });
    return splitMedicines(medicines).recent.filter(showPres);
  }
}
