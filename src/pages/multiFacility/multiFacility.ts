import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { PictureCard } from '../../components/picture-card';
import { Settling } from '../../components/settling';
import { UI } from '../../components/ui';
import { Geolocation } from '../../platform/geolocation';
import type { FacilityProfile, ServiceFacility } from '../../records/content';
import { FacilityOrder } from '../../services/content/facility-order';
import { Navigation } from '../../services/navigation/navigation';
import { sameId } from '../../values/lookups';
import { Resource } from '../resource/resource';

/** The hospitals and clinics of the group: chooses where to book or, in `isAbout` mode, what to read about. */
@Component({
  selector: 'page-multi-facility',
  templateUrl: 'multiFacility.html',
  styleUrl: 'multiFacility.css',
  imports: [UI, PictureCard, Settling],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MultiFacility {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly geolocation = inject(Geolocation);
  private readonly order = inject(FacilityOrder);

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

  /** The first picture of the last slide show that the facility's profile has. */
  protected getFacilityImageUrl(facilityId: string) {
    const pictures = this.resource.facilityProfiles
      .filter((profile) => sameId(profile.facilityId, facilityId))
      .flatMap(({ profile }) => profile[0]?.sections ?? [])
      .map((section) => section.sectionType === 'slideShow' && section.content[0]?.imageUrl);
    return pictures.findLast((picture) => picture) || 'assets/img/hos.jpg';
  }

  private async sortFacility() {
    const here = await this.geolocation.position().catch(() => undefined);
    if (here) this.order.sortFrom(here);
  }
}
