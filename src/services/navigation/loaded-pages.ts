import { inject, Injectable, InjectionToken, type Type } from '@angular/core';
import type { PageName } from './navigation';

/** The pages by name, as the root module lists them. */
export const PAGES = new InjectionToken<Record<PageName, () => Promise<Type<object>>>>('pages');

/** Loads each page once: asking the browser again for one that it has would cost the tap a frame. */
@Injectable({ providedIn: 'root' })
export class LoadedPages {
  private readonly pages = inject(PAGES);
  private readonly loaded: Partial<Record<PageName, Type<object>>> = {};

  async get(name: PageName): Promise<Type<object>> {
    return (this.loaded[name] ??= await this.pages[name]());
  }

  /** Gets pages ready, so that each opens at once. */
  async load(names: PageName[]) {
    try {
      await Promise.all(names.map((name) => this.get(name)));
    } catch (error) {
      console.warn('Some pages load only when they are opened.', error);
    }
  }
}
