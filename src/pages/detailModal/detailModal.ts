import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { OutsideHtml } from '../../components/outside-html';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { DirectiveConcept, LocalizedName } from '../../records/content';
import { hasContent, Offers } from '../../services/requests/offers';

/** All that there is to read about an offer. */
@Component({
  selector: 'page-detail-modal',
  templateUrl: 'detailModal.html',
  styleUrl: 'detailModal.css',
  imports: [UI, OutsideHtml],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DetailModal {
  readonly modal!: HTMLIonModalElement;
  concept!: DirectiveConcept;
  /** The names of the offer's group. */
  title?: LocalizedName[];

  protected readonly offers = inject(Offers);
  protected readonly hasContent = hasContent;
}
