import { ChangeDetectionStrategy, Component, ElementRef, inject, input, output } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import type { LinkedPatient } from '../records/person';
import { type Id, sameId } from '../values/lookups';
import { Avatar } from './avatar';

/** Whose records a page shows first: those that it was opened for, else the first; nobody's if none are linked. */
export const firstChoice = (patients: LinkedPatient[], uhid?: Id) =>
  patients.find((patient) => sameId(patient.uhid, uhid)) ?? patients.at(0);

/** The family's hospital records in one row, of which one is chosen. Further chips may stand inside, at the end. */
@Component({
  selector: 'patient-strip',
  template: `
    @for (patient of resource.linkedPatients; track patient.personid) {
      <button
        class="chip button-patient"
        role="radio"
        [id]="'patient' + $index"
        [class.button-patient1]="sameId(patient.uhid, selected())"
        [attr.aria-checked]="sameId(patient.uhid, selected())"
        (click)="choose.emit(patient)"
      >
        <app-avatar
          [class]="'small main-circle main-circle-' + ($index % 2)"
          [name]="patient.personname"
          [picture]="patient.imageurl"
        />
        <bdi>{{ patient.personname }}</bdi>
      </button>
    }
    <ng-content />
  `,
  styleUrl: 'patient-strip.css',
  imports: [Avatar],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'radiogroup', class: 'strip' },
})
export class PatientStrip {
  /** The `uhid` of the chosen record. */
  readonly selected = input<string | null>();
  readonly choose = output<LinkedPatient>();
  protected readonly resource = inject(Resource);
  protected readonly sameId = sameId;

  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    // The chosen one may stand far along the row, which has no size until its page is about to show.
    const row = new ResizeObserver(() => {
      row.disconnect();
      nativeElement.querySelector('.button-patient1')?.scrollIntoView({ block: 'nearest' });
    });
    row.observe(nativeElement);
  }
}
