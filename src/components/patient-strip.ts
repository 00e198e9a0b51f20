import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import type { LinkedPatient } from '../records/person';
import { Avatar } from './avatar';

/** The family's hospital records in one row, of which one is chosen. Further chips may stand inside, at the end. */
@Component({
  selector: 'patient-strip',
  template: `
    @for (patient of resource.linkedPatients; track patient.personid) {
      <button
        class="chip"
        role="radio"
        [attr.aria-checked]="patient.uhid === selected()"
        (click)="choose.emit(patient)"
      >
        <app-avatar class="small" [name]="patient.personname" [picture]="patient.imageurl" />
        {{ patient.personname }}
      </button>
    }
    <ng-content />
  `,
  styleUrl: 'patient-strip.css',
  imports: [Avatar],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'radiogroup' },
})
export class PatientStrip {
  /** The `uhid` of the chosen record. */
  readonly selected = input<string | null>();
  readonly choose = output<LinkedPatient>();
  protected readonly resource = inject(Resource);
}
