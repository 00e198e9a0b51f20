import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { Navigation } from '../navigation/navigation';

/** The ways to the hospitals and clinics: an only one opens at once, of several the user chooses first. */
@Injectable({ providedIn: 'root' })
export class FacilityWays {
  private readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);

  /** To what a facility tells about itself. */
  openAbout(): Promise<void> {
    const { resource, navigation } = this;
    const [about, ...others] = resource.facilityProfiles;
    resource.isAbout = others.length > 0;
    return resource.isAbout ? navigation.push('MultiFacility') : navigation.push('About', { about });
  }

  /** To the doctors whom a facility has. */
  openBooking(): Promise<void> {
    const { resource, navigation } = this;
    resource.patientUhid = undefined;
    resource.isAbout = false;
    if (resource.serviceList.length > 1) return navigation.push('MultiFacility');
    resource.chooseFacility();
    return navigation.push('Schedule');
  }
}
