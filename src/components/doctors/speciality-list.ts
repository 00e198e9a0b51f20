import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { Speciality } from '../../records/content';
import { Icon } from '../icon';

/** Specialities to choose from, each with its picture. */
@Component({
  selector: 'speciality-list',
  template: `
    @for (speciality of specialities(); track speciality.specialityId) {
      <button class="row" (click)="choose.emit(speciality.specialityId)">
        <span class="tile"><img [src]="'assets/img/specialities/' + speciality.icon + '.png'" alt="" /></span>
        <b class="text">{{ resource.getSpecialityName(speciality.specialityId) }}</b>
        <app-icon name="forward" />
      </button>
    }
  `,
  styles: `
    img {
      width: 1.625rem;
      height: 1.625rem;
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SpecialityList {
  readonly specialities = input.required<Speciality[]>();
  /** The `specialityId` of the tapped one. */
  readonly choose = output<string>();
  protected readonly resource = inject(Resource);
}
