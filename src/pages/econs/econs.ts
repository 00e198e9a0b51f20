import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { OutsidePicture } from '../../components/outside-picture';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { SETTINGS } from '../../platform/settings';
import type { Directive, DirectiveConcept, OfferFacility } from '../../records/content';
import { currentFacilities, Offers } from '../../services/requests/offers';
import { Resource } from '../resource/resource';

/** Asking a doctor from afar, and two numbers to call. */
@Component({
  selector: 'page-econs',
  templateUrl: 'econs.html',
  imports: [UI, OutsidePicture],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Econs {
  protected readonly resource = inject(Resource);
  private readonly offers = inject(Offers);
  protected readonly queriesPhone = inject(SETTINGS).queries_phone;
  protected readonly currentFacilities = currentFacilities;

  protected readonly eCare = [...this.resource.directives_api.sysDefined];
  protected readonly emerNo = this.resource.facilityList[0]?.directory.findLast(({ type }) => type === 'EMR')?.number;

  protected getTitle({ name }: DirectiveConcept) {
    return this.firstReadable(name)?.name;
  }

  protected getSubTitle({ detail }: DirectiveConcept) {
    return this.firstReadable(detail)?.description;
  }

  protected openRequest({ facilityId }: OfferFacility, directive: Directive, concept: DirectiveConcept) {
    void this.offers.openRequest(directive, facilityId, {
      concept,
      isExpand: 'N',
      showDefaultImg: false,
      directiveName: this.getTitle(concept),
      directiveGroup: directive.directiveGroup,
    });
  }

  /** The order of the list decides here: English before the user's language wins. */
  private firstReadable<Entry extends { locale: string }>(entries: Entry[]) {
    return entries.find(({ locale }) => locale === this.resource.lan || locale === 'en');
  }
}
