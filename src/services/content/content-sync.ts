import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { Queue } from '../../platform/queue';
import type { ContentBodies, ContentHeader, ContentItem, ContentType } from '../../records/content';
import { isSameContent } from '../../values/same-content';
import { isOn } from '../../values/switches';
import { tidyList } from '../../values/tidy-list';
import { BackEnd, refusal } from '../calls/back-end';
import { ContentContext, type DirectiveUses } from './content-context';
import { StoredContent } from './stored-content';
import { isBroken, tidyContent } from './tidy-content';

const FIRST_VERSIONS: ContentHeader[] = [
  'configuration',
  'masters',
  'facilities',
  'facilityServices',
  'facilityProfiles',
  'practitionerProfiles',
  'directives',
  'labels',
].map((type) => ({ type, version: '0' }));

/** Brings what the hospital group tells of itself, from the phone and from the content service, and puts it in force. */
@Injectable({ providedIn: 'root' })
export class ContentSync {
  private readonly resource = inject(Resource);
  private readonly stored = inject(StoredContent);
  private readonly backEnd = inject(BackEnd);
  private readonly context = inject(ContentContext);
  /** Whoever read while a change is being stored would hold the old content for the new one. */
  private readonly steps = new Queue();
  /** The content in force; right after a start, only what the home page shows. */
  private content: ContentItem[] = [];
  private versions = FIRST_VERSIONS;
  private whole?: Promise<unknown>;
  /** The content service has been asked in this run; once is enough. */
  asked = false;

  /** Takes the language and what the phone holds for the home page; answers false when it holds no content. */
  restore(): Promise<boolean> {
    return this.steps.run(async () => {
      const { stored } = this;
      const [language, versions, home] = await Promise.all([stored.language(), stored.versions(), stored.forHome()]);
      const content = isUsable(home) ? home : await stored.whole();
      // A phone that has run out of room may have dropped the content, but not the versions.
      this.resource.firstTime = !versions && !content.length;
      this.resource.lan = this.resource.firstTime ? undefined : language;
      if (!isUsable(content)) return false;
      if (Array.isArray(versions)) this.versions = versions;
      this.begin(content);
      // Where only the whole was there, the next start finds the part for the home page too.
      this.whole = content === home ? undefined : this.storeContent();
      return true;
    });
  }

  /** Takes all that the phone holds, unless it is there. */
  restoreWhole(): Promise<unknown> {
    return (this.whole ??= this.takeWhole());
  }

  /** Downloads all content. Fails when nothing usable comes. */
  download(): Promise<void> {
    return this.steps.run(async () => {
      const { items } = await this.ask(FIRST_VERSIONS);
      if (!isUsable(items)) throw new Error('The content service answered without content.');
      this.whole = Promise.resolve();
      this.begin(items);
      await this.keep(items);
      if (this.resource.appConfig?.languages.some(({ isDefault }) => isOn(isDefault))) {
        await this.stored.keepLanguage(this.resource.lan);
      }
    });
  }

  /** Asks for what has changed since the stored versions, and puts it in force. */
  update(): Promise<void> {
    return this.steps.run(async () => {
      await this.restoreWhole();
      // What the phone has lost comes again.
      const isHeld = ({ type }: ContentHeader) => this.content.some(({ header, body }) => body && header.type === type);
      const { items, isWhole } = await this.ask(
        this.versions.map((one) => (isHeld(one) ? one : { ...one, version: '0' })),
      );
      const changes = items.filter((item) => item.body && !this.holds(item));
      const merged = merge(this.content, changes);
      if (!isUsable(merged)) throw brokenContent();
      if (changes.length) this.begin(merged, changes);
      if (items.length) await this.keep(items, changes.length > 0);
      if (!isWhole) throw brokenContent();
    });
  }

  /** Puts all content in force once more, for pages that use the directives in a way of their own. */
  applyAgain(uses?: DirectiveUses) {
    this.context.setContentIntoContext(this.content, uses);
  }

  /** Changes the language of everything at once, and of the next start. */
  async switchLanguage(locale: string) {
    this.resource.lan = locale;
    this.context.getLocalData();
    await this.stored.keepLanguage(locale);
    await this.restoreWhole();
    await this.stored.keepForHome(this.content, this.context.languagesInUse);
  }

  private async takeWhole() {
    const whole = await this.stored.whole();
    // Only now it is known whether the menu offers help.
    if (isUsable(whole)) this.begin(whole);
    // The phone has lost it. All comes again; until then, the app goes on with what the home page shows.
    else this.versions = FIRST_VERSIONS;
  }

  /** What is broken in the answer isn't among its items. */
  private async ask(versions: ContentHeader[]): Promise<{ items: ContentItem[]; isWhole: boolean }> {
    this.asked = true;
    const { method_content, app_version: appVersion } = this.resource;
    const path = `${method_content}/updateCheck`;
    const reply = await this.backEnd.call<ContentItem[] | null>('entity', path, { appVersion, versions }, 'large');
    if (reply && !Array.isArray(reply)) throw refusal(reply);
    const isWhole = !tidyList(reply).some(isBroken);
    const items = tidyContent(reply);
    // This token is new in each answer and has no place in readable storage.
    const credentials = bodyOf(items, 'fbcredentials');
    if (credentials) this.resource.unsignedFbToken = credentials.authToken;
    delete credentials?.authToken;
    return { items, isWhole };
  }

  private holds({ header, body }: ContentItem) {
    return isSameContent(bodyOf(this.content, header.type), body);
  }

  /** The content goes first: versions without their content would keep it away for good. */
  private async keep(reply: ContentItem[], hasChanged = true) {
    if (hasChanged && !(await this.storeContent())) return;
    const told = reply.map((item) => item.header).filter((header) => header.type !== 'fbcredentials');
    // What the answer has left out, or brought broken, is asked for again.
    const untold = this.versions.filter(({ type }) => !told.some((header) => header.type === type));
    this.versions = [...told, ...untold];
    await this.stored.keepVersions(this.versions);
  }

  private storeContent() {
    return this.stored.keepWhole(this.content, this.context.languagesInUse);
  }

  private begin(content: ContentItem[], changes = content) {
    this.content = content;
    this.context.setContentIntoContext(changes);
    this.context.chooseOfferedLanguage();
    this.context.getLocalData();
  }
}

const brokenContent = () => new Error('The content service answered with broken content.');

/** Content that the app can start with: it needs a language and the texts. */
function isUsable(items: ContentItem[]): boolean {
  return !!bodyOf(items, 'configuration')?.languages.length && !!bodyOf(items, 'labels')?.localization.length;
}

function bodyOf<Type extends ContentType>(items: ContentItem[], type: Type) {
  return items.find(({ header }) => header.type === type)?.body as ContentBodies[Type] | undefined;
}

/** Puts each changed item in the place of the one held of its type; a new type comes at the end. */
function merge(held: ContentItem[], changes: ContentItem[]): ContentItem[] {
  const merged = [...held];
  for (const item of changes) {
    const place = merged.findIndex((one) => one.header.type === item.header.type);
    merged.splice(place < 0 ? merged.length : place, 1, item);
  }
  return merged;
}
