import { inject, Injectable } from '@angular/core';
import { Dialler } from '../../platform/dialler';
import { NativeToast } from '../../platform/native-toast';
import { SETTINGS } from '../../platform/settings';
import type {
  AlertMessage,
  AppConfig,
  DirectiveCatalogue,
  Facility,
  FacilityProfile,
  LabelSet,
  LocalizedCode,
  MasterDomain,
  Practitioner,
  PractitionerProfile,
  ServiceFacility,
  Speciality,
} from '../../records/content';
import { completeLabels, type Labels } from '../../records/labels';
import type { OlderCatalogue } from '../../records/older-catalogue';
import type { DeviceInfo, LinkedPatient, PersonContext, RepositoryAccess } from '../../records/person';
import { ServiceFailure, TurnedAway } from '../../records/service';
import type { MenuEntry } from '../../services/navigation/menu-entries';
import type { PageCode } from '../../services/navigation/page-codes';
import { datePart, dateText } from '../../values/dates';
import { initials } from '../../values/initials';
import { dialledNumber, telephoneLine } from '../../values/telephone-line';
import { codeName, type Id, listingsOf, localizedName, sameId } from '../../values/lookups';

/** What all pages share: build settings, the hospital's content, the language, the signed-in person. */
@Injectable({ providedIn: 'root' })
export class Resource {
  private readonly settings = inject(SETTINGS);
  private readonly dialler = inject(Dialler);
  private readonly toast = inject(NativeToast);

  readonly api_url = new URL(this.settings.api_url, document.baseURI).href;
  readonly entity_token = this.settings.entity_token;
  readonly appId = this.settings.appId;
  readonly app_version = this.settings.app_version;
  readonly versionCode = this.settings.versionCode;
  readonly versionNumber = this.settings.versionNumber;
  readonly appType = this.settings.appType;
  readonly home_version = this.settings.home_version;
  readonly payment_timeout = this.settings.payment_timeout;
  readonly entity_isd_code = this.settings.entity_isd_code;
  /** The dialling code chosen last, without "+", and its country; sent beside every number typed anew. */
  default_isd_code = this.settings.default_isd_code;
  default_isd_name = this.settings.default_isd_name;

  readonly method_content = 'api/content';
  readonly method_security = 'api/security';
  readonly method_persons = 'api/persons';
  readonly method_appointment = 'api/appointments';
  readonly method_visits = 'api/visits';
  readonly method_payments = 'api/payments';
  readonly method_services = 'api/services';
  readonly method_activity = 'api/activity';

  appConfig?: AppConfig;
  entity?: string;
  payment_url?: string;
  masters: MasterDomain[] = [];
  facilityList: Facility[] = [];
  serviceList: ServiceFacility[] = [];
  facilityProfiles: FacilityProfile[] = [];
  practitionerProfiles: PractitionerProfile[] = [];
  directives_api: DirectiveCatalogue = { sysDefined: [], userDefined: [], help: [] };
  labelCollection: LabelSet[] = [];
  /** Base address of the service that knows the doctors' free times. */
  repoUrl?: string;
  /** The realtime database with the hospital's alerts, and the token that opens it to everybody. */
  fbUrl?: string;
  unsignedFbToken?: string;
  /** The doctors whom the older pages show. No content fills it yet. */
  pratitioners_api?: OlderCatalogue;

  lan?: string;
  labels: Labels = completeLabels();
  dir: 'ltr' | 'rtl' = 'ltr';
  /** The side menu's entries; none before the first content has been applied. */
  pages: MenuEntry[] = [];
  help = false;
  /** True while the app runs for the first time on this phone and its user hasn't been past the number page. */
  firstTime = false;

  personId?: string | null;
  /** Missing until the person of the last run has been signed in; `null` once only they themselves can do that. */
  usr_token?: string | null;
  person_context: PersonContext = {};
  linkedPatients: LinkedPatient[] = [];
  repositoryAccess?: RepositoryAccess;
  deviceInfo?: DeviceInfo;

  /** The facility chosen for booking, with what it offers. */
  facilityId?: string;
  practitionersList: Practitioner[] = [];
  specialityList: Speciality[] = [];
  /**
   * For whom somebody is on the way to an appointment or an offer: the `uhid` of the patient whose name they have tapped
   * last. Whatever begins such a way sets it, to nobody if it names none.
   */
  patientUhid?: string;
  /** The facility chooser leads to information about the facility, not to booking there. */
  isAbout = false;

  /** The page that the home page opens by itself once the user is signed in, with that page's parameters. */
  activePage?: PageCode | null;
  sessionContext?: object | null;
  /** The page that sends the user to sign in wants them back; otherwise they return to the home page. */
  modal = false;

  /** The hospital's alerts that the user hasn't dismissed, and the ids of those that they have. */
  messages: AlertMessage[] = [];
  viewedMessageIds?: string[];

  readonly getFormattedDate = dateText('ddd, D MMM YYYY');
  readonly getFullFormattedDate = dateText('dddd D MMMM YYYY');
  readonly getFormattedDateTime = dateText('ddd, D MMM YYYY h:mm\u00a0a');
  readonly getDayPart = datePart('ddd');
  readonly getDatePart = datePart('D');
  readonly getMonthPart = datePart('MMM');
  readonly getYearPart = datePart('YYYY');
  readonly getTimePart = dateText('h:mm\u00a0a');
  readonly getMaterialLetter = initials;

  get messageCount() {
    return this.messages.length;
  }

  /** Makes the facility the one to book at; without one given, the first. */
  chooseFacility(facility: ServiceFacility | undefined = this.serviceList[0]) {
    if (!facility) return;
    this.facilityId = facility.facilityId;
    this.practitionersList = facility.practitioners;
    this.specialityList = facility.specialities;
  }

  /** Whether it is known who uses the app. The hospital may not have been reached yet: see `Session.isWaiting`. */
  checkLoginStatus() {
    return !!this.personId && this.usr_token !== null;
  }

  getPatientName(uhid: Id) {
    return this.linkedPatients.find((patient) => sameId(patient.uhid, uhid))?.personname;
  }

  getPersonIdForResource(id: Id) {
    return this.practitioner(id)?.personId;
  }

  getPractitionerName(id: Id) {
    return localizedName(this.practitioner(id)?.resourceName, this.lan, this.labels.lbl_doctor);
  }

  getPractitionerTitle(id: Id) {
    return localizedName(this.practitioner(id)?.additionalInfo.info, this.lan, '');
  }

  getSpecialityNameForPractitioner(id: Id) {
    return this.getSpecialityName(this.practitioner(id)?.specialityId);
  }

  getAvatarURLForDoctor(id: Id) {
    for (const { resourceAvatarURL } of listingsOf(id, this.serviceList)) {
      if (resourceAvatarURL) return resourceAvatarURL;
    }
    return 'assets/img/Doctor/doctor.png';
  }

  getSpecialityName(id: Id) {
    for (const { specialities } of this.serviceList) {
      const found = specialities.find((one) => sameId(one.specialityId, id));
      if (found) return localizedName(found.specialityName, this.lan, this.labels.lbl_speciality);
    }
    return this.labels.lbl_speciality;
  }

  getFacility(id: Id) {
    return this.facilityList.find((one) => sameId(one.facilityId, id));
  }

  getFacilityName(id: Id) {
    return localizedName(this.getFacility(id)?.facilityName, this.lan, this.labels.lbl_hospital);
  }

  /** What is there in the current language and in no other: nothing, one or several. */
  inLanguage<Entry extends { locale: string }>(entries: Entry[] = []): Entry[] {
    return entries.filter(({ locale }) => locale === this.lan);
  }

  getMasterCodeList(domain: string) {
    return this.masters.find((one) => one.domain === domain)?.codes;
  }

  /** Codes are texts, also where the content has numbers: a chooser takes 0 for nothing chosen. */
  getLocalizedMasterList(domain: string): LocalizedCode[] {
    return (this.getMasterCodeList(domain) ?? []).map((one) => ({
      code: String(one.code),
      name: codeName(one, this.lan),
    }));
  }

  getLocalizedNameForMasterCode(domain: string, code: Id) {
    const found = this.masterCode(domain, code);
    return found ? codeName(found, this.lan) : 'value';
  }

  /** What kind of document it is, as far as anybody knows. */
  getReportTypeName(category: Id): string {
    return codeName(this.masterCode('REPORT_TYPE', category), this.lan) || this.labels.lbl_document;
  }

  getDefaultMasterCodeForDomain(domain: string) {
    const codes = this.getMasterCodeList(domain);
    const code = (codes?.find((one) => one.isDefault === 'true') ?? codes?.[0])?.code;
    return code === undefined ? undefined : String(code);
  }

  /** Tells the user what went wrong: the text, or what the back end said of a failed call. */
  showError(error: unknown) {
    void this.toast.show(this.failureText(error));
  }

  failureText(error: unknown): string {
    const { err_default_msg, err_refused, msg_signin_again } = this.labels;
    const text = error instanceof ServiceFailure ? error.message : typeof error === 'string' ? error : '';
    const ownText = error instanceof TurnedAway ? msg_signin_again : err_default_msg;
    const isForeign = error instanceof ServiceFailure && this.lan === 'ar' && /^\P{Script=Arabic}+$/u.test(text);
    // Who reads only Arabic knows at least that it hasn't been done, and what to do or to show to somebody else.
    if (isForeign) return error instanceof TurnedAway ? ownText : `${err_refused}\n\u2068${text}\u2069`;
    return text || ownText || 'Something went wrong. Please try again.';
  }

  /** A line that the hospital gives, as every page shows and dials it. */
  telephoneLine(number: string | undefined) {
    return telephoneLine(number, this.entity_isd_code);
  }

  /** Where this phone can't call, the user reads the number and takes another. */
  callNumber(number: string | undefined) {
    const line = this.telephoneLine(number);
    if (!line) return this.showError('');
    this.dialler.call(dialledNumber(line, this.entity_isd_code)).catch((refusal) => {
      console.warn('The call was not placed.', refusal);
      // The number runs from left to right in every language, and stays long enough to be dialled.
      void this.toast.show(`${this.labels.msg_doc_appt_request_call}: \u2066${line}\u2069`, 20_000);
    });
  }

  private masterCode(domain: string, code: Id) {
    return this.getMasterCodeList(domain)?.find((one) => sameId(one.code, code));
  }

  private practitioner(id: Id): Practitioner | undefined {
    return listingsOf(id, this.serviceList)[0];
  }
}
