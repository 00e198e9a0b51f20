import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { IconName } from '../../components/icon';
import { Page } from '../../components/page';
import { ProfileSections } from '../../components/profile-sections';
import { UI } from '../../components/ui';
import type { FacilityProfile } from '../../records/content';
import { Opener } from '../../services/navigation/opener';
import { Resource } from '../resource/resource';

const NETWORKS: Record<string, { name: string; icon: IconName }> = {
  FB: { name: 'Facebook', icon: 'facebook' },
  LI: { name: 'LinkedIn', icon: 'linkedIn' },
  TW: { name: 'Twitter', icon: 'twitter' },
  YT: { name: 'YouTube', icon: 'youTube' },
};

/** What a hospital or clinic tells about itself, and where else to read of it. */
@Component({
  selector: 'page-about',
  templateUrl: 'about.html',
  styleUrl: 'about.css',
  imports: [UI, ProfileSections],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class About {
  /** Missing where the hospital tells nothing. */
  about?: FacilityProfile;

  protected readonly resource = inject(Resource);
  private readonly opener = inject(Opener);

  /** Each in its place, also one of a network that the app doesn't know. */
  protected get socialMedia() {
    return this.about?.socialMedia.map(({ type, URL }) => ({ URL, network: NETWORKS[type] }));
  }

  protected openWeb(link: string) {
    this.opener.openWeb(link);
  }
}
