import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Platform } from '@ionic/angular/platform';
import { Resource } from '../pages/resource/resource';
import { Navigation } from '../services/navigation/navigation';
import type { PageCode } from '../services/navigation/page-codes';
import { Icon } from './icon';

/** The bar on top of a page: the way back, the title, and whatever buttons the page puts into it. */
@Component({
  selector: 'page-header',
  template: `
    <ion-header>
      <ion-toolbar>
        <div class="page-bar">
          @if (modal(); as modal) {
            <button class="icon-button" [attr.aria-label]="resource.labels.btn_dismiss" (click)="modal.dismiss()">
              <app-icon name="close" />
            </button>
          } @else if (closesToHome() !== undefined) {
            <button
              class="icon-button"
              [attr.aria-label]="resource.labels.btn_dismiss"
              (click)="navigation.returnHome(closesToHome() || undefined)"
            >
              <app-icon [name]="isIos && !closesToHome() ? 'back' : 'close'" />
            </button>
          } @else {
            <button class="icon-button" [attr.aria-label]="resource.labels.btn_dismiss" (click)="navigation.pop()">
              <app-icon name="back" />
            </button>
          }
          <h1>{{ heading() }}</h1>
          <ng-content />
        </div>
      </ion-toolbar>
    </ion-header>
  `,
  styles: ':host { display: contents; }',
  imports: [IonHeader, IonToolbar, Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PageHeader {
  readonly heading = input<string>();
  /** The page closes to the home page, whatever lies between; with a code, that opens the page of the code. */
  readonly closesToHome = input<PageCode | ''>();
  /** The modal in which the page shows, if it does: it is closed instead of going back. */
  readonly modal = input<HTMLIonModalElement>();
  protected readonly resource = inject(Resource);
  protected readonly navigation = inject(Navigation);
  protected readonly isIos = inject(Platform).is('ios');
}
