import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { Avatar } from './avatar';

/** A doctor with picture, name and title; a button may stand inside, at the end. */
@Component({
  selector: 'doctor-header',
  template: `
    <app-avatar [name]="resource.getPractitionerName(doctor())" [picture]="resource.getAvatarURLForDoctor(doctor())" />
    <div class="text">
      <b>{{ resource.getPractitionerName(doctor()) }}</b>
      <small>{{
        resource.getPractitionerTitle(doctor()) || resource.getSpecialityNameForPractitioner(doctor())
      }}</small>
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 14px;
    }

    .text {
      flex: 1;
      min-width: 0;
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
