import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { UpdateInfo } from '../../records/person';
import { Opener } from '../../services/navigation/opener';
import { dateText } from '../../values/dates';

/** Says that a newer app is there and what is new in it. Its texts are English in every language. */
@Component({
  selector: 'page-version-check',
  templateUrl: 'version-check.html',
  styleUrl: 'version-check.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { dir: 'ltr', lang: 'en' },
})
export class VersionCheckPage {
  updateInfo: UpdateInfo[] = [];
  readonly modal!: HTMLIonModalElement;

  protected readonly getPublishedDate = dateText('DD MMM YYYY');
  /** The entries whose notes are shown in full. */
  protected readonly open = new Set<UpdateInfo>();
  private readonly opener = inject(Opener);

  protected close() {
    void this.modal.dismiss();
  }

  protected goTo(address: string | undefined) {
    this.opener.openStore(address);
  }

  protected notes({ updates }: UpdateInfo) {
    return [
      { title: 'New features', notes: updates.enhancements },
      { title: 'Fixes', notes: updates.bugs },
    ].filter((part) => part.notes.length);
  }
}
