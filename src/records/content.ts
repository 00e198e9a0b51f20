/**
 * What the hospital group tells the app about itself, exactly as the content service sends it. Only the lists are tidied
 * when it comes in: each is there, if empty, and has no empty entries.
 */

import type { Labels } from './labels';

/** A yes/no setting that travels as a text. */
export type StringFlag = 'true' | 'false';
export type YesNoFlag = 'Y' | 'N';

export interface LocalizedName {
  locale: string;
  name: string;
}

export interface ContentHeader {
  type: string;
  /** "0" asks for everything; any other value is the content service's own. */
  version: string;
}

export interface ContentBodies {
  configuration: AppConfig;
  masters: { list: MasterDomain[] };
  facilities: { facilities: Facility[] };
  facilityServices: { facilities: ServiceFacility[] };
  facilityProfiles: { profiles: FacilityProfile[] };
  practitionerProfiles: { profiles: PractitionerProfile[] };
  directives: { userDefined: Directive[] };
  labels: { localization: LabelSet[] };
  fbcredentials: FbCredentials;
}

export type ContentType = keyof ContentBodies;

export interface ContentItem<Type extends ContentType = ContentType> {
  header: ContentHeader & { type: Type };
  /** Absent where the version that the app holds is still the current one. */
  body?: ContentBodies[Type] | null;
}

export interface AppConfig {
  entityId: string;
  languages: LanguageOption[];
  profile: AppProfile;
  features: FeatureFlags;
  identityRules: IdentityRules;
  facilities: { facilityId: string; facilityName: LocalizedName[] }[];
}

export interface LanguageOption {
  localeCode: string;
  localName: string;
  isDefault: StringFlag | boolean;
  rtl: StringFlag | boolean | number;
}

export interface AppProfile {
  slides: Slide[];
  hospitalTour?: { enabled: StringFlag; text: string; url: string };
}

export interface Slide {
  imageUrl: string;
  text: string;
  hyperlink?: string;
}

export interface FeatureFlags {
  appEnabled?: boolean;
  patientsTasks?: boolean;
  depositWallet?: boolean | string;
  paymentGateway?: { enabled?: boolean; paymentGatewayUrl?: string };
  payableServices?: { appointments?: boolean; services?: boolean; registration?: boolean };
  documents?: { upload?: boolean; download?: boolean; linkshare?: boolean };
  clinicalDocuments?: boolean;
  onlineRegistration?: boolean | string;
  appointmentCheckIn?: boolean;
  medicalRecords_enabled?: StringFlag;
  sos?: boolean;
}

export interface IdentityRules {
  registration?: { max?: string };
  newRegistration?: { chargeApplicable?: boolean | string; charges?: string | number };
}

export interface MasterDomain {
  domain: string;
  codes: MasterCode[];
}

export interface MasterCode {
  code: string;
  value: LocalizedName[];
  isDefault?: string;
}

export interface LocalizedCode {
  code: string;
  name?: string;
}

export interface LabelSet {
  locale: string;
  labels: Partial<Labels>;
}

export interface FbCredentials {
  firebaseURL?: string;
  authToken?: string;
  repoUrl?: string;
}

export interface Facility {
  facilityId: string;
  sourceFacilityId: string;
  facilityName: LocalizedName[];
  facilityAddress: { locale: string; text: string }[];
  /** Latitude and longitude in one text, a comma between them. */
  facilityGeoLocation?: string;
  facilityMapsURL?: string;
  directory: DirectoryEntry[];
  facilityControls?: { schedulingRules?: SchedulingRules };
}

export interface DirectoryEntry {
  type: string;
  icon: string;
  contact: LocalizedName[];
  number: string;
}

export interface SchedulingRules {
  /** Days. */
  requestTimeAhead?: string | number;
  /** Hours. */
  offsetTimeForDirectBooking?: string | number;
  registrationRequiredForRequest?: boolean | string;
  checkInPolicy?: TimeWindowPolicy & { restrictions?: CheckInRestrictions };
  changePolicy?: TimeWindowPolicy;
  cancelPolicy?: TimeWindowPolicy;
}

export type PeriodUnit = 'H' | 'M' | 'D';
export type PeriodFactor = 'BEFORE' | 'AFTER';

/** The window around an appointment in which something is allowed; an empty period leaves that side open. */
export interface TimeWindowPolicy {
  minPeriod?: string;
  minPeriodUnit?: PeriodUnit;
  minPeriodFactor?: PeriodFactor;
  maxPeriod?: string;
  maxPeriodUnit?: PeriodUnit;
  maxPeriodFactor?: PeriodFactor;
}

export interface CheckInRestrictions {
  wifi?: { enabled?: boolean | string; ssid?: string };
  geolocation?: { enabled?: boolean | string; distance?: string | number; unit?: string };
}

export interface ServiceFacility {
  facilityId: string;
  practitioners: Practitioner[];
  specialities: Speciality[];
}

export interface Practitioner {
  resourceId: string;
  personId: string;
  resourceName: LocalizedName[];
  additionalInfo: { info: LocalizedName[] };
  specialityId: string;
  specialityDesc?: string;
  resourceAvatarURL?: string;
  schedulerControls: SchedulerControls;
}

export type Weekday = 'sun' | 'mon' | 'tue' | 'wed' | 'thu' | 'fri' | 'sat';
export type OpenDays = Partial<Record<Weekday, boolean | string | number>>;

export interface SchedulerControls {
  daysAvailable: OpenDays;
  directBooking?: string;
  bookingRequestEmail?: string;
  payableOnline?: string;
  practChargesLoc?: string;
  locationCharges: { locationCode: string; charges: string }[];
  charge?: string;
}

export interface Speciality {
  specialityId: string;
  specialityName: LocalizedName[];
  icon: string;
}

export interface FacilityProfile {
  facilityId: string;
  profile: LocalizedProfile[];
  socialMedia: SocialLink[];
}

export interface SocialLink {
  /** Facebook, LinkedIn, Twitter, YouTube. */
  type: 'FB' | 'LI' | 'TW' | 'YT';
  URL: string;
}

export interface PractitionerProfile {
  personId: string;
  profile: LocalizedProfile[];
}

export interface LocalizedProfile {
  locale: string;
  sections: ProfileSection[];
}

export type ProfileSection =
  | { sectionType: 'slideShow' | 'gallery'; title: string; content: { imageUrl: string }[] }
  | { sectionType: 'text'; title: string; content: string }
  | {
      sectionType: 'detailedlist';
      title: string;
      content: { avatarURL: string; title: string; description: string }[];
    }
  | { sectionType: 'hyperlink'; title: string; url: string };

export interface Directive {
  code: string;
  directiveGroup: string;
  name: LocalizedName[];
  imageUrl?: string;
  expanded?: YesNoFlag;
  facilities: DirectiveFacility[];
  concepts: DirectiveConcept[];
}

export interface DirectiveFacility {
  facilityId: string;
  /** Who is to hear of a request there. */
  controls: { notification?: { email: string; mobile: string } };
}

/** An offer, or a question with its answer. */
export interface DirectiveConcept {
  code: string;
  name: LocalizedName[];
  detail: OfferDetail[];
  facilities: OfferFacility[];
}

export interface OfferDetail {
  locale: string;
  description: string;
  imageURL: string;
  /** HTML. */
  packageContent: string;
}

/** Where an offer can be had, on which days and for how much. */
export interface OfferFacility {
  facilityId: string;
  starts: string;
  /** From this day on the offer is over. */
  expires: string;
  controls: OfferControls;
}

export interface OfferControls {
  daysAvailable: OpenDays;
  /** Counts today. */
  maxRequestDaysAhead: string | number;
  payableOnline: boolean | string;
  charge: string | number;
  chargeCurrency: string;
}

/** The directives regrouped by what they are for; a group that the content doesn't have is empty. */
export interface DirectiveCatalogue {
  sysDefined: Directive[];
  userDefined: Directive[];
  help: Directive[];
}

export interface AlertMessage {
  id: number | string;
  title: string;
  body: string;
  locale: string;
  image?: string;
  startDate: string;
}
