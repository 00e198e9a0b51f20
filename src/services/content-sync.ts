import { inject, Injectable } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { KeyValueStore } from '../platform/key-value-store';
import type { ContentBodies, ContentHeader, ContentItem, ContentType, Directive } from '../records/content';
import { completeLabels } from '../records/labels';
import { BackEnd } from './back-end';
import { groupBy } from './group-by';
import { menuEntries } from './menu-entries';

const CONTENT = 'content';
const HEADERS = 'contentHeaders';

const FIRST_HEADERS: ContentHeader[] = [
  'configuration',
  'masters',
  'facilities',
  'facilityServices',
  'facilityProfiles',
  'practitionerProfiles',
  'directives',
  'labels',
].map((type) => ({ type, version: '0' }));

/** Keeps what the hospital group tells of itself on the phone and in `Resource`. */
@Injectable({ providedIn: 'root' })
export class ContentSync {
  private readonly resource = inject(Resource);
  private readonly store = inject(KeyValueStore);
  private readonly backEnd = inject(BackEnd);
  /** The content service has been asked in this run; once is enough. */
  asked = false;

  /** Takes the language and the content that the phone holds; answers false when it holds no content. */
  async restore(): Promise<boolean> {
    const [language, content] = await Promise.all([this.read<{ userLocale?: string }>('lan'), this.storedContent()]);
    this.resource.lan = (content && language?.userLocale) || 'en';
    if (content) this.setContentIntoContext(content);
    return !!content;
  }

  /** The first download of all content. Fails when nothing usable comes. */
  async download(): Promise<void> {
    this.asked = true;
    this.resource.firstTime = true;
    const items = await this.ask(FIRST_HEADERS);
    if (!isUsable(items)) throw new Error('The content service answered without content.');
    this.setContentIntoContext(items);
    await this.keep(items, items);
    if (this.resource.appConfig?.languages.some((language) => language.isDefault === 'true')) {
      await this.storeLanguage();
    }
  }

  /** Asks for what has changed since the stored versions, merges and applies it. Answers false if it can't ask. */
  async update(): Promise<boolean> {
    this.asked = true;
    const headers = await this.read<ContentHeader[]>(HEADERS);
    if (!Array.isArray(headers)) return false;
    const changes = await this.ask(headers);
    if (changes) {
      const merged = merge((await this.storedContent()) ?? [], changes);
      if (!isUsable(merged)) throw new Error('The content service answered with broken content.');
      this.setContentIntoContext(merged);
      await this.keep(merged, changes);
    }
    return true;
  }

  /** Changes the language of everything at once, and of the next start. */
  async switchLanguage(locale: string) {
    this.resource.lan = locale;
    this.getLocalData();
    await this.storeLanguage();
  }

  private storeLanguage() {
    return this.store.set('lan', JSON.stringify({ userLocale: this.resource.lan }));
  }

  private ask(versions: ContentHeader[]) {
    const { method_content, app_version } = this.resource;
    return this.backEnd.call<ContentItem[] | null>('entity', `${method_content}/updateCheck`, {
      appVersion: app_version,
      versions,
    });
  }

  /** The content goes first: versions without their content would keep it away for good. */
  private async keep(content: ContentItem[], reply: ContentItem[]) {
    await this.store.set(CONTENT, JSON.stringify(content));
    const headers = reply.map((item) => item.header).filter((header) => header.type !== 'fbcredentials');
    await this.store.set(HEADERS, JSON.stringify(headers));
  }

  private async storedContent() {
    const content = await this.read<ContentItem[]>(CONTENT);
    return isUsable(content) ? content : undefined;
  }

  private async read<Value>(key: string): Promise<Value | undefined> {
    try {
      return JSON.parse((await this.store.get(key)) ?? 'null') ?? undefined;
    } catch (error) {
      console.warn(`What the phone stored as ${key} can’t be read.`, error);
      return undefined;
    }
  }

  private setContentIntoContext(items: ContentItem[]) {
    for (const { header, body } of items) {
      if (body) this.appliers[header.type]?.(body as never);
    }
    this.getLocalData();
  }

  private readonly appliers: { [Type in ContentType]: (body: ContentBodies[Type]) => void } = {
    configuration: (body) => {
      this.resource.appConfig = body;
      this.resource.entity = body.entityId;
      const gateway = body.features?.paymentGateway;
      if (gateway?.enabled) this.resource.payment_url = gateway.paymentGatewayUrl;
    },
    masters: (body) => (this.resource.masters = body.list ?? []),
    facilities: (body) => (this.resource.facilityList = body.facilities ?? []),
    facilityServices: (body) => (this.resource.serviceList = body.facilities ?? []),
    facilityProfiles: (body) => (this.resource.facilityProfiles = body.profiles ?? []),
    practitionerProfiles: (body) => (this.resource.practitionerProfiles = body.profiles ?? []),
    directives: (body) => (this.resource.directives_api = catalogue(body.userDefined ?? [])),
    labels: (body) => (this.resource.labelCollection = body.localization ?? []),
    fbcredentials: (body) => (this.resource.repoUrl = body.repoUrl),
  };

  /** Puts the texts, the direction and the menu of the current language in force. */
  private getLocalData() {
    const { resource } = this;
    const languages = resource.appConfig?.languages ?? [];
    const texts = () => resource.labelCollection.findLast((set) => set.locale === resource.lan)?.labels;
    if (!texts() && !resource.pages.length) {
      const fallback = languages.find((language) => language.isDefault === 'true') ?? languages[0];
      resource.lan = fallback?.localeCode ?? 'en';
    }
    const chosen = texts();
    if (chosen) resource.labels = completeLabels(chosen);
    const language = languages.findLast((one) => one.localeCode === resource.lan);
    if (language) resource.dir = language.rtl?.trim() === 'true' ? 'rtl' : 'ltr';
    document.documentElement.dir = resource.dir;
    document.documentElement.lang = resource.lan ?? 'en';
    resource.pages = menuEntries(resource.labels, resource.appConfig?.features);
    resource.help ||= resource.directives_api.help.length > 0;
  }
}

/** Content that the app can start with: it needs a language and the texts. */
function isUsable(items: ContentItem[] | null | undefined): items is ContentItem[] {
  if (!Array.isArray(items)) return false;
  const body = <Type extends ContentType>(type: Type) =>
    items.find((item) => item?.header?.type === type)?.body as ContentBodies[Type] | undefined;
  return !!body('configuration')?.languages?.length && !!body('labels')?.localization?.length;
}

/** Puts each changed item in the place of the stored one of its type; a new type comes at the end. */
function merge(stored: ContentItem[], reply: ContentItem[]): ContentItem[] {
  const merged = [...stored];
  for (const item of reply.filter((one) => one.body)) {
    const place = merged.findIndex((one) => one.header.type === item.header.type);
    merged.splice(place < 0 ? merged.length : place, 1, item);
  }
  return merged;
}

function catalogue(directives: Directive[]) {
  const places: Record<string, 'sysDefined' | 'userDefined' | 'help'> = {
    ECONSULT: 'sysDefined',
    INSURANCE: 'sysDefined',
    HOSPSERV: 'userDefined',
    FAQ: 'help',
  };
  const result = { sysDefined: [] as Directive[], userDefined: [] as Directive[], help: [] as Directive[] };
  for (const group of groupBy(directives, (directive) => directive.directiveGroup)) {
    const place = places[group[0].directiveGroup];
    if (place) result[place] = group;
  }
  return result;
}
