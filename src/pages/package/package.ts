import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MoreBelow } from '../../components/more-below';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { Directive } from '../../records/content';
import { Offers } from '../../services/requests/offers';
import { OfferCard } from './offer-card';

/** The offers of one group. */
@Component({
  selector: 'page-package',
  templateUrl: 'package.html',
  imports: [UI, MoreBelow, OfferCard],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Package {
  directive?: Directive;

  protected readonly offers = inject(Offers);
}
