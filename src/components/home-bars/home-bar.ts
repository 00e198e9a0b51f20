import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { Icon } from '../icon';

/** The bar on top of the home page: the menu, the hospital's sign and the news that nobody has read yet. */
@Component({
  selector: 'home-bar',
  template: `
    <button class="icon-button" [attr.aria-label]="resource.labels.ttl_menu" (click)="menu.emit()">
      <app-icon name="menu" />
    </button>
    <h1>
      <button class="logo" (click)="hospital.emit()">
        <img src="assets/img/meridane-logoV6.png" [alt]="resource.labels.hdr_entity_name" />
      </button>
    </h1>
    <button
      class="icon-button"
      [attr.aria-label]="resource.labels.hdr_alerts + ': ' + resource.messageCount"
      (click)="alerts.emit()"
    >
      <app-icon name="bell" />
      @if (resource.messageCount) {
        <span class="badge">{{ resource.messageCount }}</span>
      }
    </button>
  `,
  styleUrl: 'home-bar.css',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'page-bar' },
})
export class HomeBar {
  readonly menu = output();
  readonly hospital = output();
  readonly alerts = output();
  protected readonly resource = inject(Resource);
}
