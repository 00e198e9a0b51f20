import { Injectable } from '@angular/core';
import { Navigation } from './navigation';

/** For what stands beside the pages, like the side menu: it leaves a page together with its tabs. */
@Injectable({ providedIn: 'root' })
export class MainNavigation extends Navigation {
  protected override get element() {
    return this.stack.main;
  }
}
