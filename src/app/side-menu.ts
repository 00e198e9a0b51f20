import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Menu } from '../components/menu/menu';
import { Resource } from '../pages/resource/resource';
import { MainNavigation } from '../services/navigation/main-navigation';
import { Opener } from '../services/navigation/opener';

/** The ways that lead from everywhere, the language, and the hospital's terms. */
@Component({
  selector: 'side-menu',
  template: `
    <app-menu
      contentId="ion-view-container-root"
      [entries]="resource.pages"
      [policies]="['tos', 'pp']"
      (chosen)="navigation.gotoPage($event)"
      (opened)="opener.openPolicy($event)"
    >
      <p>V {{ resource.versionNumber }}</p>
    </app-menu>
  `,
  styles: `
    p {
      margin-top: auto;
      padding-top: 16px;
      text-align: center;
      font-size: 0.875rem;
      color: var(--ink-soft);
    }
  `,
  imports: [Menu],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SideMenu {
  protected readonly resource = inject(Resource);
  protected readonly opener = inject(Opener);
  protected readonly navigation = inject(MainNavigation);
}
