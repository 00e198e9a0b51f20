import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { Resource } from '../../pages/resource/resource';
import type { Directive, DirectiveConcept, LocalizedName, OfferDetail, OfferFacility } from '../../records/content';
import type { OfferSelection } from '../../records/offer';
import { localDate } from '../../values/dates';
import { localizedName, sameId } from '../../values/lookups';
import { FamilyPages } from '../errands/family-pages';
import { takesPaymentFor } from '../payment/online-payment';
import { payableAmount } from '../payment/transactions';

/** What stands in the place of a text that nobody has written. */
const EMPTY: unknown[] = ['', 'undefined', '<html></html>'];

/** What the hospital offers besides appointments: packages, insurance, care at home. */
@Injectable({ providedIn: 'root' })
export class Offers {
  private readonly resource = inject(Resource);
  private readonly pages = inject(FamilyPages);

  /** The first name in the current language, else the last English one. */
  getTitle(names: LocalizedName[] | undefined): string | undefined {
    return localizedName(names, this.resource.lan, '') || undefined;
  }

  /** The texts and the picture, chosen as a name is. */
  getDetail({ detail }: DirectiveConcept): OfferDetail | undefined {
    return (
      detail.find(({ locale }) => locale === this.resource.lan) ?? detail.findLast(({ locale }) => locale === 'en')
    );
  }

  /** Where there is nothing to pay, the offer is only asked for. */
  isPaidOnline({ controls }: Partial<OfferFacility> = {}): boolean {
    const hasPrice = !!controls?.payableOnline && !!payableAmount(controls.charge);
    return hasPrice && takesPaymentFor('services', this.resource.appConfig?.features);
  }

  /** Opens the page that asks for the offer at the facility. */
  openRequest(directive: Directive, fId: string, offer: Omit<OfferSelection, 'fId' | 'notify' | 'groupCode'>) {
    const notify = directive.facilities.findLast(({ facilityId }) => sameId(facilityId, fId))?.controls;
    return this.pages.open('PCK', { ...offer, groupCode: directive.code, fId, notify });
  }
}

export const hasContent = ({ packageContent }: OfferDetail) => !EMPTY.includes(packageContent);

/** Where the offer can still be had. */
export const currentFacilities = ({ facilities }: DirectiveConcept) =>
  facilities.filter(({ expires }) => checkExpire(expires));

/** Whether an offer can still be had. On the day that it expires it can't. */
export function checkExpire(expires: string | undefined): boolean {
  const end = localDate(expires);
  return !!end && dayjs().isBefore(end);
}
