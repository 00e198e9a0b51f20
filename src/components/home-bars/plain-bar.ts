import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { Icon } from '../icon';

/** The bar of plainer home pages: the menu, the hospital's sign, and the news or what the page puts in their place. */
@Component({
  selector: 'plain-bar',
  template: `
    <button class="icon-button" [attr.aria-label]="resource.labels.ttl_menu" (click)="menu.emit()">
      <app-icon name="menu" />
    </button>
    <h1 class="logo">
      <img src="assets/img/meridane-logoV6.png" [alt]="resource.labels.hdr_entity_name" />
    </h1>
    <ng-content>
      <button class="icon-button" [attr.aria-label]="resource.labels.hdr_alerts" (click)="alerts.emit()">
        <app-icon name="bell" />
      </button>
    </ng-content>
  `,
  styleUrl: 'home-bar.css',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'page-bar' },
})
export class PlainBar {
  readonly menu = output();
  readonly alerts = output();
  protected readonly resource = inject(Resource);
}
