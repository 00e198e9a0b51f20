import { afterNextRender, ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { LocalizedName, Practitioner, Speciality } from '../../records/content';
import { groupBy } from '../../services/group-by';
import { Navigation } from '../../services/navigation';
import { found } from '../../services/search';
import { type Id, localizedName } from '../resource/lookups';
import { Resource } from '../resource/resource';
import { DoctorList } from './doctor-list';

/** The specialities and doctors of the facility chosen for booking. */
@Component({
  selector: 'page-schedule',
  templateUrl: 'schedule.html',
  styleUrl: 'schedule.css',
  imports: [UI, DoctorList],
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
    this.specialities = (resource.specialityList ?? []).sort((one, other) => compare(firstName(one), firstName(other)));
    this.doctors = groupBy(resource.practitionersList ?? [], ({ specialityId }) => String(specialityId))
      .sort(([one], [other]) => compare(one.specialityDesc ?? '', other.specialityDesc ?? ''))
      .flat();
    this.deptlist = this.specialities;
    this.drlist = this.doctors;
    afterNextRender(async () => (this.scroller = await this.content().getScrollElement()));
  }

  protected getItems() {
    this.deptlist = this.specialities.filter(({ specialityName }) => this.isFound(specialityName, this.searchDept));
    this.scrollToTop();
  }

  protected getDrItems() {
    this.drlist = this.doctors.filter(({ resourceName }) => this.isFound(resourceName, this.searchDr));
    this.scrollToTop();
  }

  /** Shows the doctors of a speciality. */
  protected searchDrs(specialityId: string) {
    const wanted = idText(specialityId);
    this.drlist = this.doctors.filter((doctor) => idText(doctor.specialityId) === wanted);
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

  private isFound(names: LocalizedName[] | undefined, query: string) {
    return found(localizedName(names, this.resource.lan, ''), query);
  }
}

/** A speciality's id, whether it came as a text or a number, in large letters or small ones; a doctor may have none. */
const idText = (id: Id) => String(id).toLowerCase();

const firstName = ({ specialityName }: Speciality) => specialityName?.[0]?.name ?? '';
