import { Injectable } from '@angular/core';
import type { MenuEntry } from './menu-entries';
import { Navigation } from './navigation';

/** For what stands beside the pages, like the side menu: it leaves a page together with its tabs. */
@Injectable({ providedIn: 'root' })
export class MainNavigation extends Navigation {
  protected override get element() {
    return this.stack.main;
  }

  /** Where a tap on an entry of the side menu leads. */
  async gotoPage({ page, signInFor }: MenuEntry) {
    if (page === 'NewHome') await this.returnHome();
    else if (!signInFor || this.resource.checkLoginStatus()) await this.push(page);
    else await this.signInFirst(signInFor === 'home' ? undefined : signInFor);
  }
}
