import type { DirectiveConcept, DirectiveFacility, LocalizedName, YesNoFlag } from './content';

/** One offer at one facility: what the page gets on which it is requested or bought. */
export interface OfferSelection {
  fId: string;
  concept: DirectiveConcept;
  /** The code of the offer's own group: another one may have an offer with the same code. */
  groupCode?: string;
  /** The group's own entry for the facility; none if it has none. */
  notify?: DirectiveFacility['controls'];
  /** "Y" shows the offer's picture. */
  isExpand?: YesNoFlag;
  /** True for packages, false for consultations from afar. */
  showDefaultImg?: boolean;
  /** The offer's name in the user's language. */
  directiveName?: string;
  /** The names of the offer's group. */
  title?: LocalizedName[];
  directiveGroup?: string;
}

/** A request for an offer, as the back end gets it, alone or with the payment that it waits for. */
export interface ServiceRequestBody {
  payment: boolean;
  description?: string;
  personId?: string | null;
  mobile?: string;
  email?: string;
  /** "YYYY-MM-DD". */
  preferredDate?: string;
  facilityName: string;
  /** Null, as the currency, where the offer isn't paid online. */
  charge?: string | number | null;
  chargeCurrency?: string | null;
  patientName: string;
  /** UHID; null for a patient whom the hospital doesn't know yet. */
  patientId: string | null;
  notify?: DirectiveFacility['controls']['notification'];
  locale?: string;
  directiveName?: string;
  packComment?: string;
}
