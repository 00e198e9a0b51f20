import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { LocalizedName, Practitioner, Speciality } from '../../records/content';
import { groupBy } from '../../services/group-by';
import { Navigation } from '../../services/navigation';
import { localizedName } from '../resource/lookups';
import { Resource } from '../resource/resource';
import { DoctorCard } from './doctor-card';

/** Few doctors are drawn at once, so that typing and scrolling stay smooth: at first as many as fill the screen. */
const SCREENFUL = Math.ceil(Math.max(screen.width, screen.height) / 100);
const FURTHER = 4;

/** The specialities and doctors of the facility chosen for booking. */
@Component({
  selector: 'page-schedule',
  templateUrl: 'schedule.html',
  styleUrl: 'schedule.css',
  imports: [UI, DoctorCard],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Schedule {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly content = viewChild.required(IonContent);
  private readonly specialities: Speciality[];
  /** Speciality by speciality. */
  private readonly doctors: Practitioner[];

  protected presShow: 'dept' | 'dr' = 'dept';
  protected searchDept = '';
  protected searchDr = '';
  protected deptlist: Speciality[];
  private drlist: Practitioner[];
  /** The part of `drlist` that has come near the screen. */
  protected drawn: Practitioner[];

  constructor() {
    const { resource } = this;
    const [first] = resource.serviceList;
    if (first && !(resource.practitionersList && resource.specialityList)) resource.chooseFacility(first);
    const { compare } = new Intl.Collator();
    this.specialities = (resource.specialityList ?? []).sort((one, other) => compare(firstName(one), firstName(other)));
    this.doctors = groupBy(resource.practitionersList ?? [], ({ specialityId }) => specialityId)
      .sort(([one], [other]) => compare(one.specialityDesc ?? '', other.specialityDesc ?? ''))
      .flat();
    this.deptlist = this.specialities;
    this.drlist = this.doctors;
    this.drawn = this.drlist.slice(0, SCREENFUL);
  }

  protected getItems() {
    this.deptlist = this.specialities.filter(({ specialityName }) => this.isFound(specialityName, this.searchDept));
    this.scrollToTop();
  }

  protected getDrItems() {
    this.showDoctors(this.doctors.filter(({ resourceName }) => this.isFound(resourceName, this.searchDr)));
  }

  /** Shows the doctors of a speciality. */
  protected searchDrs(specialityId: string) {
    const wanted = specialityId.toLowerCase();
    this.showDoctors(this.doctors.filter((doctor) => doctor.specialityId.toLowerCase() === wanted));
    this.searchDr = this.resource.getSpecialityName(specialityId);
    this.presShow = 'dr';
  }

  protected openProfile(resourceId: string) {
    void this.navigation.push('Testing', { resourceId, oldRef: null });
  }

  protected get isAllDrawn() {
    return this.drawn.length === this.drlist.length;
  }

  protected drawMore(scroll: HTMLIonInfiniteScrollElement) {
    this.drawn = this.drlist.slice(0, this.drawn.length + FURTHER);
    void scroll.complete();
  }

  protected scrollToTop() {
    void this.content().scrollToTop();
  }

  private showDoctors(doctors: Practitioner[]) {
    this.drlist = doctors;
    this.drawn = doctors.slice(0, SCREENFUL);
    this.scrollToTop();
  }

  private isFound(names: LocalizedName[] | undefined, query: string) {
    if (!query.trim()) return true;
    return localizedName(names, this.resource.lan, '').toLowerCase().includes(query.toLowerCase());
  }
}

const firstName = ({ specialityName }: Speciality) => specialityName?.[0]?.name ?? '';
