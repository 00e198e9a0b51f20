import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SpecialityList } from '../../../components/doctors/speciality-list';
import { Page } from '../../../components/page';
import { UI } from '../../../components/ui';
import { sortByName, specialitiesNamed } from '../../../services/content/directory';
import { Navigation } from '../../../services/navigation/navigation';
import { Resource } from '../../resource/resource';

/** The specialities of the facility chosen for booking; each leads to its doctors. */
@Component({
  selector: 'page-dept',
  templateUrl: 'dept.html',
  imports: [UI, SpecialityList],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Dept {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly scheduledata = sortByName(this.resource.specialityList);
  protected deptlist = this.scheduledata;
  protected search = '';

  protected getItems() {
    this.deptlist = specialitiesNamed(this.search, this.scheduledata, this.resource.lan);
  }

  protected searchDr(specialityId: string) {
    void this.navigation.push('Dr', { specialityId });
  }
}
