import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { DoctorHeader } from '../../components/doctor-header';
import { Page } from '../../components/page';
import { ProfileSections } from '../../components/profile-sections';
import { UI } from '../../components/ui';
import type { PractitionerProfile } from '../../records/content';
import { type Id, sameId } from '../../values/lookups';
import { Resource } from '../resource/resource';

/** What there is to know about a doctor. */
@Component({
  selector: 'page-dr-profile-modal',
  templateUrl: 'drProfileModal.html',
  imports: [UI, DoctorHeader, ProfileSections],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DrProfileModal implements OnInit {
  readonly modal!: HTMLIonModalElement;
  resourceId!: string;
  /** Finds the profile; a doctor who can't be booked has none. */
  personId: Id;

  protected readonly resource = inject(Resource);
  protected drProfile?: PractitionerProfile;

  ngOnInit() {
    this.drProfile = this.resource.practitionerProfiles.findLast((one) => sameId(one.personId, this.personId));
  }
}
