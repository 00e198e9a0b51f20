import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { UI } from '../../components/ui';
import type { Directive, DirectiveConcept, OfferFacility } from '../../records/content';
import { Navigation } from '../../services/navigation/navigation';
import { currentFacilities, hasContent, Offers } from '../../services/requests/offers';
import { Resource } from '../resource/resource';

/** One offer: what it includes and, unless it is insurance, the way to ask for it at each facility that has it. */
@Component({
  selector: 'offer-card',
  templateUrl: 'offer-card.html',
  styleUrl: 'offer-card.css',
  imports: [UI],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OfferCard {
  readonly directive = input.required<Directive>();
  readonly concept = input.required<DirectiveConcept>();
  protected readonly resource = inject(Resource);
  protected readonly offers = inject(Offers);
  private readonly navigation = inject(Navigation);
  protected readonly currentFacilities = currentFacilities;

  /** The list of several facilities is open. */
  protected toggle = false;

  protected get isInsurance() {
    return this.directive().code === 'INSURANCE';
  }

  protected get facilities() {
    return this.concept().facilities;
  }

  /** The offer's pictures in the current language. */
  protected get pictures() {
    if (this.directive().expanded !== 'Y') return [];
    return this.ownDetails.map(({ imageURL }) => imageURL).filter(Boolean);
  }

  protected get price() {
    return this.isInsurance ? undefined : this.facilities[0]?.controls?.charge;
  }

  /** Whether there is more to read; in a language without texts, that is what others can read. */
  protected getPackage() {
    return this.ownDetails.every(hasContent);
  }

  protected openDetail() {
    void this.navigation.modal('DetailModal', { concept: this.concept(), title: this.directive().name });
  }

  protected openRequest({ facilityId }: OfferFacility) {
    const concept = this.concept();
    const { expanded: isExpand, name: title } = this.directive();
    const directiveName = this.offers.getTitle(concept.name);
    void this.offers.openRequest(this.directive(), facilityId, {
      concept,
      isExpand,
      showDefaultImg: true,
      directiveName,
      title,
    });
  }

  private get ownDetails() {
    return this.resource.inLanguage(this.concept().detail);
  }
}
