import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../../platform/key-value-store';
import { LargeRecords } from '../../platform/large-records';
import type { ContentHeader, ContentItem } from '../../records/content';
import { homeContent } from './home-content';
import { tidyContent } from './tidy-content';

const CONTENT = 'content';
/** The small part of it that the home page shows; the start of the app reads it ahead. */
export const HOME_CONTENT = 'homeContent';
const VERSIONS = 'contentHeaders';
const LANGUAGE = 'lan';

/** What each run leaves on the phone, whoever signs in or out. */
export const TRACES = [LANGUAGE, VERSIONS];

/** What the phone holds from one run of the app to the next: the content, its versions, and the language. */
@Injectable({ providedIn: 'root' })
export class StoredContent {
  private readonly records = inject(LargeRecords);
  private readonly store = inject(KeyValueStore);

  async whole(): Promise<ContentItem[]> {
    return tidyContent(await this.records.get(CONTENT));
  }

  async forHome(): Promise<ContentItem[]> {
    return tidyContent(await this.records.get(HOME_CONTENT));
  }

  versions(): Promise<ContentHeader[] | undefined> {
    return this.read(VERSIONS);
  }

  async language(): Promise<string | undefined> {
    return (await this.read<{ userLocale?: string }>(LANGUAGE))?.userLocale;
  }

  /** Answers false if the phone has no room for it. */
  keepWhole(content: ContentItem[], languages: string[]): Promise<boolean> {
    return this.keep({ [CONTENT]: content, [HOME_CONTENT]: homeContent(content, languages) });
  }

  /** What the home page shows of it in these languages. */
  keepForHome(content: ContentItem[], languages: string[]): Promise<boolean> {
    return this.keep({ [HOME_CONTENT]: homeContent(content, languages) });
  }

  keepVersions(versions: ContentHeader[]): Promise<void> {
    return this.store.set(VERSIONS, JSON.stringify(versions));
  }

  keepLanguage(userLocale: string | undefined): Promise<void> {
    return this.store.set(LANGUAGE, JSON.stringify({ userLocale }));
  }

  private async keep(records: Record<string, ContentItem[]>): Promise<boolean> {
    try {
      await this.records.set(records);
      return true;
    } catch (error) {
      console.warn('The content can’t be stored; it lasts until the app ends.', error);
      return false;
    }
  }

  private async read<Value>(key: string): Promise<Value | undefined> {
    try {
      return JSON.parse((await this.store.get(key)) ?? 'null') ?? undefined;
    } catch (error) {
      console.warn(`What was stored as ${key} can’t be read.`, error);
      return undefined;
    }
  }
}
