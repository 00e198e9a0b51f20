import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { LinkedPatient } from '../records/person';
import { withAge } from '../values/dates';
import { Avatar } from './avatar';
import { NoLinkedPatients } from './no-linked-patients';
import { PatientStrip } from './patient-strip';

/** Says whose records a page shows, and lets another one of the family be chosen; or tells that there is nobody yet. */
@Component({
  selector: 'whose-records',
  template: `
    @if (patient(); as patient) {
      <patient-strip [selected]="patient.uhid" (choose)="choose.emit($event)" />
      <div class="card">
        @if (patient.imageurl) {
          <app-avatar [name]="patient.personname" [picture]="patient.imageurl" />
        }
        <div class="text">
          <h2>{{ patient.personname }}</h2>
          <small>{{ withAge(patient.uhid, patient.dob) }}</small>
        </div>
      </div>
    } @else {
      <no-linked-patients (known)="known.emit()" />
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .card {
      display: flex;
      align-items: center;
      gap: 14px;
    }
  `,
  imports: [Avatar, NoLinkedPatients, PatientStrip],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class WhoseRecords {
  /** A page begins with `firstChoice`. */
  readonly patient = input<LinkedPatient>();
  readonly choose = output<LinkedPatient>();
  /** There may be somebody now: begin anew. */
  readonly known = output();
  protected readonly withAge = withAge;
}
