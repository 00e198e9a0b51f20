import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { Avatar } from './avatar';

/** A doctor with picture, name, title and speciality; a button may stand inside, at the end. */
@Component({
  selector: 'doctor-header',
  template: `
    <app-avatar [name]="resource.getPractitionerName(doctor())" [picture]="resource.getAvatarURLForDoctor(doctor())" />
    <div class="text">
      <b>{{ resource.getPractitionerName(doctor()) }}</b>
      @if (resource.getPractitionerTitle(doctor()); as title) {
        <small>{{ title }}</small>
      }
      <small>{{ resource.getSpecialityNameForPractitioner(doctor()) }}</small>
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 14px;
    }

    .text {
      flex: 1 1 6.5rem;
    }
  `,
  imports: [Avatar],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DoctorHeader {
  /** The doctor's `resourceId`. */
  readonly doctor = input.required<string | undefined>();
  protected readonly resource = inject(Resource);
}
