import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { LinkedPatient } from '../records/person';
import { yearsSince } from '../values/dates';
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
      <small>{{ numberAndAge }}</small>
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

  /** "MR203,41Y" */
  protected get numberAndAge() {
    const { uhid, dob } = this.patient();
    const age = yearsSince(dob);
    return [uhid, age !== undefined && `${age}Y`].filter(Boolean).join();
  }
}
