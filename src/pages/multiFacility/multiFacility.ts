import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { Geolocation } from '../../platform/geolocation';
import type { FacilityProfile, ServiceFacility } from '../../records/content';
import { Navigation } from '../../services/navigation';
import { sameId } from '../resource/lookups';
import { Resource } from '../resource/resource';
import { nearestFirst } from './nearest-first';

/** The hospitals and clinics of the group: chooses where to book or, in `isAbout` mode, what to read about. */
@Component({
  selector: 'page-multi-facility',
  templateUrl: 'multiFacility.html',
  styleUrl: 'multiFacility.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MultiFacility {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly geolocation = inject(Geolocation);

  constructor() {
    void this.sortFacility();
  }

  protected open(facility: ServiceFacility) {
    this.resource.chooseFacility(facility);
    void this.navigation.push('Schedule');
  }

  protected openAbout(about: FacilityProfile) {
    void this.navigation.push('About', { about });
  }

  protected closePage() {
    void this.navigation.returnHome();
  }

  /** The first picture of the last slide show that the facility's profile has. */
  protected getFacilityImageUrl(facilityId: string) {
    const pictures = this.resource.facilityProfiles
      .filter((profile) => sameId(profile.facilityId, facilityId))
      .flatMap(({ profile }) => profile?.[0]?.sections ?? [])
      .map((section) => section.sectionType === 'slideShow' && section.content?.[0]?.imageUrl);
    return pictures.findLast((picture) => picture) || 'assets/img/hos.jpg';
  }

  /** The order is the whole app's: what is nearest is also what the home page offers first. */
  private async sortFacility() {
    const here = await this.geolocation.position().catch(() => undefined);
    if (!here) return;
    const { resource } = this;
    if (resource.isAbout) {
      resource.facilityProfiles = nearestFirst(resource.facilityProfiles, resource.facilityList, here);
    } else {
      resource.serviceList = nearestFirst(resource.serviceList, resource.facilityList, here);
    }
  }
}
