import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { PictureCard } from '../../components/picture-card';
import { UI } from '../../components/ui';
import type { Directive } from '../../records/content';
import { Navigation } from '../../services/navigation/navigation';
import { Offers } from '../../services/requests/offers';
import { Resource } from '../resource/resource';

/** The groups of offers, each a picture that leads to its offers. */
@Component({
  selector: 'page-services',
  templateUrl: 'services.html',
  imports: [UI, PictureCard],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Services implements OnInit {
  /** "INS" shows insurance, anything else what the hospital itself offers. */
  cat?: string;

  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  protected readonly offers = inject(Offers);
  /** Stays while the page is open, whatever news the content service has. */
  protected packages: Directive[] = [];

  ngOnInit() {
    const { sysDefined, userDefined } = this.resource.directives_api;
    this.packages = this.cat === 'INS' ? sysDefined : userDefined;
  }

  protected open(directive: Directive) {
    void this.navigation.push('Package', { directive });
  }
}
