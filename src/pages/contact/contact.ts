import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { OutsidePicture } from '../../components/outside-picture';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { Directions } from '../../platform/directions';
import { Geolocation, type Position } from '../../platform/geolocation';
import { FacilityWays } from '../../services/content/facility-ways';
import { Navigation } from '../../services/navigation/navigation';
import { Opener } from '../../services/navigation/opener';
import { PageStack } from '../../services/navigation/page-stack';
import { readPosition } from '../../values/distance';
import { Resource } from '../resource/resource';
import { CallButton } from './call-button';
import { FacilityCard } from './facility-card';

/** How long the map waits for the phone's position, in milliseconds. */
const PATIENCE = 5000;

/** How to reach the hospital: a card for each of several facilities, or all that the only one offers. */
@Component({
  selector: 'page-contact',
  templateUrl: 'contact.html',
  styleUrl: 'contact.css',
  imports: [UI, CallButton, FacilityCard, OutsidePicture],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Contact {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly facilities = inject(FacilityWays);
  private readonly opener = inject(Opener);
  private readonly stack = inject(PageStack);
  private readonly geolocation = inject(Geolocation);
  private readonly directions = inject(Directions);

  /** Stays as it was when the page opened: new content must not fold up what somebody reads. */
  protected readonly about = this.resource.facilityList;
  protected isLocating = false;

  protected get hospitalTour() {
    const tour = this.resource.appConfig?.profile?.hospitalTour;
    return tour?.enabled === 'true' ? tour : undefined;
  }

  /** Where the only facility is, if anybody has said so. */
  protected get place(): Position | undefined {
    return readPosition(this.about[0].facilityGeoLocation);
  }

  protected async navigate(place: Position) {
    this.isLocating = true;
    try {
      // The map app finds out by itself where the phone is, if this one doesn't.
      const here = await this.geolocation.position(PATIENCE).catch(() => undefined);
      if (await this.stack.isShown(this)) await this.directions.navigate(place, here);
    } catch (refusal) {
      this.resource.showError(refusal);
    } finally {
      this.isLocating = false;
    }
  }

  protected openAbout() {
    void this.facilities.openAbout();
  }

  protected openVR(address: string) {
    this.opener.openWeb(address);
  }

  protected openEnquiry(facilityId: string) {
    void this.navigation.push('EnquiryForm', { facilityId });
  }
}
