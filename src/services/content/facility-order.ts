import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { Position } from '../../platform/geolocation';
import { nearestFirst } from './nearest-first';

/** The order of the facilities is the whole app's: what is nearest is also what the home page offers first. */
@Injectable({ providedIn: 'root' })
export class FacilityOrder {
  private readonly resource = inject(Resource);
  /** Where the phone was when each list was put in order. */
  private readonly positions: { serviceList?: Position; facilityProfiles?: Position } = {};

  /** Puts the facilities that the chooser shows in the order of their distance, for as long as the app runs. */
  sortFrom(here: Position) {
    this.positions[this.resource.isAbout ? 'facilityProfiles' : 'serviceList'] = here;
    this.sortAgain();
  }

  /** New content comes in an order of its own. */
  sortAgain() {
    const { resource, positions } = this;
    const { facilityList, serviceList, facilityProfiles } = resource;
    if (positions.serviceList) resource.serviceList = nearestFirst(serviceList, facilityList, positions.serviceList);
    if (positions.facilityProfiles)
      resource.facilityProfiles = nearestFirst(facilityProfiles, facilityList, positions.facilityProfiles);
  }
}
