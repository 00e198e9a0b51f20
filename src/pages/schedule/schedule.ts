import { afterNextRender, ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { DoctorList } from '../../components/doctors/doctor-list';
import { SpecialityList } from '../../components/doctors/speciality-list';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { Practitioner, Speciality } from '../../records/content';
import { doctorsNamed, doctorsOf, sortByName, specialitiesNamed } from '../../services/content/directory';
import { Navigation } from '../../services/navigation/navigation';
import { groupBy } from '../../values/group-by';
import { Resource } from '../resource/resource';

/** The specialities and doctors of the facility chosen for booking. */
@Component({
  selector: 'page-schedule',
  templateUrl: 'schedule.html',
  styleUrl: 'schedule.css',
  imports: [UI, DoctorList, SpecialityList],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Schedule {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly content = viewChild.required(IonContent);
  protected scroller?: HTMLElement;
  private readonly specialities: Speciality[];
  /** Speciality by speciality. */
  private readonly doctors: Practitioner[];

  protected presShow: 'dept' | 'dr' = 'dept';
  protected searchDept = '';
  protected searchDr = '';
  protected deptlist: Speciality[];
  protected drlist: Practitioner[];

  constructor() {
    const { resource } = this;
    const { compare } = new Intl.Collator();
    this.specialities = sortByName(resource.specialityList);
    this.doctors = groupBy(resource.practitionersList, ({ specialityId }) => String(specialityId))
      .sort(([one], [other]) => compare(one.specialityDesc ?? '', other.specialityDesc ?? ''))
      .flat();
    this.deptlist = this.specialities;
    this.drlist = this.doctors;
    afterNextRender(async () => (this.scroller = await this.content().getScrollElement()));
  }

  protected getItems() {
    this.deptlist = specialitiesNamed(this.searchDept, this.specialities, this.resource.lan);
    this.scrollToTop();
  }

  protected getDrItems() {
    this.drlist = doctorsNamed(this.searchDr, this.doctors, this.resource.lan);
    this.scrollToTop();
  }

  /** Shows the doctors of a speciality. */
  protected searchDrs(specialityId: string) {
    this.drlist = doctorsOf(specialityId, this.doctors);
    this.searchDr = this.resource.getSpecialityName(specialityId);
    this.presShow = 'dr';
    this.scrollToTop();
  }

  protected openProfile(resourceId: string) {
    void this.navigation.push('Testing', { resourceId, oldRef: null });
  }

  protected scrollToTop() {
    if (this.scroller) this.scroller.scrollTop = 0;
  }
}
