import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { Speciality } from '../../records/content';
import { Icon } from '../icon';
import { OutsidePicture } from '../outside-picture';

/** Specialities to choose from, each with its picture. */
@Component({
  selector: 'speciality-list',
  template: `
    @for (speciality of specialities(); track speciality.specialityId) {
      <button class="row" (click)="choose.emit(speciality.specialityId)">
        <outside-picture class="tile" icon="heart" [address]="'assets/img/specialities/' + speciality.icon + '.png'" />
        <b class="text">{{ resource.getSpecialityName(speciality.specialityId) }}</b>
        <app-icon name="forward" />
      </button>
    }
  `,
  imports: [Icon, OutsidePicture],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SpecialityList {
  readonly specialities = input.required<Speciality[]>();
  /** The `specialityId` of the tapped one. */
  readonly choose = output<string>();
  protected readonly resource = inject(Resource);
}
