import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../../components/page';
import { UI } from '../../../components/ui';
import type { LocalizedName } from '../../../records/content';
import type { PractitionerEntry } from '../../../records/older-catalogue';
import { Navigation } from '../../../services/navigation/navigation';
import { PageStack } from '../../../services/navigation/page-stack';
import { type Id, sameId } from '../../../values/lookups';
import { Resource } from '../../resource/resource';

/** A doctor of the older catalogue, in the current language alone. */
@Component({
  selector: 'page-dr-profile',
  templateUrl: 'drProfile.html',
  styleUrl: 'drProfile.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DrProfile implements OnInit {
  resourceId?: string | number;

  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  protected drProfile?: PractitionerEntry;

  ngOnInit() {
    const doctors = this.resource.pratitioners_api?.practitioners;
    this.drProfile = doctors?.findLast((doctor) => sameId(doctor.resourceId, this.resourceId));
  }

  /** Whoever comes back from the sign-in that this page has asked for goes on to the times. */
  async ionViewWillEnter() {
    const { resource } = this;
    if (!resource.modal || !resource.checkLoginStatus()) return;
    if (await this.stack.isShown(this)) this.openAvailability(this.resourceId);
  }

  protected openAvailability(availId: Id) {
    if (this.resource.checkLoginStatus()) void this.navigation.push('DrAvailability', { availId, oldRef: null });
    else void this.navigation.signInHere();
  }

  protected inLanguage(names: LocalizedName[] | undefined) {
    const own = this.resource.inLanguage(names);
    return own.map(({ name }) => name).join(', ');
  }

  protected get sections() {
    return this.resource.inLanguage(this.drProfile?.profile).flatMap(({ sections }) => sections ?? []);
  }
}
