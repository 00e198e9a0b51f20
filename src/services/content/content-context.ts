import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { ContentBodies, ContentItem, ContentType, Directive, DirectiveCatalogue } from '../../records/content';
import { completeLabels } from '../../records/labels';
import { groupBy } from '../../values/group-by';
import { isOn } from '../../values/switches';
import { menuEntries } from '../navigation/menu-entries';
import { FacilityOrder } from './facility-order';

/** What the directives of each group are for. Those of any other group are for nothing. */
export type DirectiveUses = Partial<Record<string, keyof DirectiveCatalogue>>;

const USES: DirectiveUses = {
  ECONSULT: 'sysDefined',
  INSURANCE: 'sysDefined',
  HOSPSERV: 'userDefined',
  FAQ: 'help',
};

/** Puts content in force: it fills `Resource` and turns the app to the language. */
@Injectable({ providedIn: 'root' })
export class ContentContext {
  private readonly resource = inject(Resource);
  private readonly facilityOrder = inject(FacilityOrder);

  /** Takes what the items bring; whatever else there is stays. */
  setContentIntoContext(items: ContentItem[], uses = USES) {
    for (const { header, body } of items) {
      if (body) this.appliers[header.type]?.(body as never, uses);
    }
    this.facilityOrder.sortAgain();
    // There is always a facility to book at, and what the user has chosen stays.
    if (!this.resource.facilityId) this.resource.chooseFacility();
  }

  /** Puts the texts, the direction and the menu of the current language in force. */
  getLocalData() {
    const { resource } = this;
    resource.labels = completeLabels(this.textsIn(resource.lan), this.textsIn(this.defaultLanguage), resource.lan);
    const language = this.offeredLanguage;
    if (language) resource.dir = isOn(language.rtl) ? 'rtl' : 'ltr';
    document.documentElement.dir = resource.dir;
    document.documentElement.lang = resource.lan ?? 'en';
    resource.help ||= resource.directives_api.help.length > 0;
    resource.pages = menuEntries(resource.labels, resource.appConfig?.features, resource.help);
  }

  /** The first start has no language yet, and a hospital may have given up the one in which the app ran last. */
  chooseOfferedLanguage() {
    if (!this.offeredLanguage) this.resource.lan = this.defaultLanguage;
  }

  /** Those whose texts `getLocalData` takes. */
  get languagesInUse(): string[] {
    return [this.resource.lan ?? this.defaultLanguage, this.defaultLanguage];
  }

  /** The current language, as the hospital lists it; it may have no texts for it, or only some. */
  private get offeredLanguage() {
    return this.resource.appConfig?.languages.findLast(({ localeCode }) => localeCode === this.resource.lan);
  }

  private get defaultLanguage(): string {
    const languages = this.resource.appConfig?.languages ?? [];
    const marked = languages.find(({ isDefault }) => isOn(isDefault));
    return (marked ?? languages.find(({ localeCode }) => localeCode === 'en') ?? languages[0])?.localeCode ?? 'en';
  }

  private textsIn(language: string | undefined) {
    return this.resource.labelCollection.findLast(({ locale }) => locale === language)?.labels;
  }

  private readonly appliers: { [Type in ContentType]: (body: ContentBodies[Type], uses: DirectiveUses) => void } = {
    configuration: (body) => {
      this.resource.appConfig = body;
      this.resource.entity = body.entityId;
      const gateway = body.features?.paymentGateway;
      if (gateway?.enabled) this.resource.payment_url = gateway.paymentGatewayUrl;
    },
    masters: (body) => (this.resource.masters = body.list),
    facilities: (body) => (this.resource.facilityList = body.facilities),
    facilityServices: (body) => (this.resource.serviceList = body.facilities),
    facilityProfiles: (body) => (this.resource.facilityProfiles = body.profiles),
    practitionerProfiles: (body) => (this.resource.practitionerProfiles = body.profiles),
    directives: (body, uses) => (this.resource.directives_api = catalogue(body.userDefined, uses)),
    labels: (body) => (this.resource.labelCollection = body.localization),
    fbcredentials: (body) => {
      this.resource.repoUrl = body.repoUrl;
      this.resource.fbUrl = body.firebaseURL;
    },
  };
}

function catalogue(directives: Directive[], uses: DirectiveUses): DirectiveCatalogue {
  const result: DirectiveCatalogue = { sysDefined: [], userDefined: [], help: [] };
  for (const group of groupBy(directives, (directive) => directive.directiveGroup)) {
    const use = uses[group[0].directiveGroup];
    if (use) result[use] = group;
  }
  return result;
}
