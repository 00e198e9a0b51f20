import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Icon, type IconName } from './icon';

/** What a page shows where there is nothing to list; a way on may stand inside. */
@Component({
  selector: 'empty-state',
  template: `
    <span class="tile"><app-icon [name]="icon()" /></span>
    @if (text()) {
      <p>{{ text() }}</p>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      gap: 14px;
      justify-items: center;
      max-width: 300px;
      margin: 18vh auto 0;
      text-align: center;
    }

    .tile {
      width: 72px;
      height: 72px;
      border-radius: 24px;
    }

    app-icon {
      width: 34px;
      height: 34px;
    }

    p {
      font-size: 17px;
      color: var(--ink-soft);
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EmptyState {
  readonly icon = input.required<IconName>();
  readonly text = input<string>();
}
