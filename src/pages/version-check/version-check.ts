import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { UpdateInfo } from '../../records/person';
import { Opener } from '../../services/navigation/opener';
import { dateText } from '../../values/dates';
import { Resource } from '../resource/resource';

/** Says that a newer app is there and what is new in it. */
@Component({
  selector: 'page-version-check',
  templateUrl: 'version-check.html',
  styleUrl: 'version-check.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class VersionCheckPage {
  updateInfo: UpdateInfo[] = [];
  readonly modal!: HTMLIonModalElement;

  protected readonly getPublishedDate = dateText('DD MMM YYYY');
  /** The entries whose notes are shown in full. */
  protected readonly open = new Set<UpdateInfo>();
  protected readonly resource = inject(Resource);
  private readonly opener = inject(Opener);

  protected close() {
    void this.modal.dismiss();
  }

  protected goTo(address: string | undefined) {
    this.opener.openStore(address);
  }

  protected notes({ updates }: UpdateInfo) {
    const { ttl_update_new, ttl_update_fixes } = this.resource.labels;
    return [
      { title: ttl_update_new, notes: updates.enhancements, areFixes: false },
      { title: ttl_update_fixes, notes: updates.bugs, areFixes: true },
    ].filter((part) => part.notes.length);
  }
}
