import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { LinkedPatient } from '../records/person';
import { withAge } from '../values/dates';
import { Avatar } from './avatar';

/** Says below the `patient-strip` whose records a page shows. */
@Component({
  selector: 'patient-card',
  template: `
    @if (patient().imageurl) {
      <app-avatar [name]="patient().personname" [picture]="patient().imageurl" />
    }
    <div class="text">
      <h2>{{ patient().personname }}</h2>
      <small>{{ withAge(patient().uhid, patient().dob) }}</small>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 14px;
    }
  `,
  imports: [Avatar],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'card' },
})
export class PatientCard {
  readonly patient = input.required<LinkedPatient>();
  protected readonly withAge = withAge;
}
