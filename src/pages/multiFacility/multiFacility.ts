import { ChangeDetectionStrategy, Component, type DoCheck, inject } from '@angular/core';
import { Page } from '../../components/page';
import { PictureCard } from '../../components/picture-card';
import { UI } from '../../components/ui';
import { Geolocation } from '../../platform/geolocation';
import type { FacilityProfile, ServiceFacility } from '../../records/content';
import { FacilityOrder } from '../../services/facility-order';
import { Navigation } from '../../services/navigation';
import { tidyList } from '../../services/tidy-list';
import { sameId } from '../resource/lookups';
import { Resource } from '../resource/resource';

/** After the cards have changed places, a tap still means the one that stood there before; milliseconds. */
const TIME_TO_LOOK = 500;

/** The hospitals and clinics of the group: chooses where to book or, in `isAbout` mode, what to read about. */
@Component({
  selector: 'page-multi-facility',
  templateUrl: 'multiFacility.html',
  styleUrl: 'multiFacility.css',
  imports: [UI, PictureCard],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MultiFacility implements DoCheck {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly geolocation = inject(Geolocation);
  private readonly order = inject(FacilityOrder);
  private places = this.currentPlaces();
  protected hasMoved = false;

  constructor() {
    void this.sortFacility();
  }

  ngDoCheck() {
    const places = this.currentPlaces();
    if (places === this.places) return;
    this.places = places;
    this.hasMoved = true;
    setTimeout(() => (this.hasMoved = this.places !== places), TIME_TO_LOOK);
  }

  protected open(facility: ServiceFacility) {
    if (this.hasMoved) return;
    this.resource.chooseFacility(facility);
    void this.navigation.push('Schedule');
  }

  protected openAbout(about: FacilityProfile) {
    if (this.hasMoved) return;
    void this.navigation.push('About', { about });
  }

  protected closePage() {
    void this.navigation.returnHome();
  }

  /** The first picture of the last slide show that the facility's profile has. */
  protected getFacilityImageUrl(facilityId: string) {
    const pictures = this.resource.facilityProfiles
      .filter((profile) => sameId(profile.facilityId, facilityId))
      .flatMap(({ profile }) => tidyList(profile?.[0]?.sections))
      .map((section) => section.sectionType === 'slideShow' && section.content?.[0]?.imageUrl);
    return pictures.findLast((picture) => picture) || 'assets/img/hos.jpg';
  }

  private async sortFacility() {
    const here = await this.geolocation.position().catch(() => undefined);
    if (here) this.order.sortFrom(here);
  }

  private currentPlaces() {
    const { isAbout, facilityProfiles, serviceList } = this.resource;
    return (isAbout ? facilityProfiles : serviceList).map(({ facilityId }) => facilityId).join();
  }
}
