import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Resource } from '../pages/resource/resource';
import type { LinkedPatient } from '../records/person';
import { Icon } from './icon';
import { PatientStrip } from './patient-strip';

/** Asks whom a request is for: a linked patient, or somebody new, who then needs a name. */
@Component({
  selector: 'patient-choice',
  template: `
    @if (resource.linkedPatients.length) {
      <patient-strip [selected]="patient()" (choose)="choose($event)">
        <button class="chip" role="radio" [attr.aria-checked]="patient() === 'new'" (click)="patient.set('new')">
          <app-icon name="add" />{{ resource.labels.lst_new_patient }}
        </button>
      </patient-strip>
    }
    @if (patient() === 'new') {
      <div class="field">
        <input
          required
          [(ngModel)]="name"
          [placeholder]="resource.labels.frm_patientname"
          [attr.aria-label]="resource.labels.frm_patientname"
        />
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .chip app-icon {
      width: 2.5rem;
      height: 2.5rem;
      padding: 10px;
      border-radius: 50%;
      background: var(--accent-soft);
      color: var(--accent);
    }
  `,
  imports: [FormsModule, Icon, PatientStrip],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PatientChoice {
  /** The `uhid` of a linked patient, or "new". */
  readonly patient = model.required<string>();
  readonly name = model.required<string>();
  protected readonly resource = inject(Resource);

  /** Whoever goes back for another offer or doctor finds them chosen there too. */
  protected choose({ uhid }: LinkedPatient) {
    this.patient.set(uhid);
    this.resource.patientUhid = uhid;
  }
}
