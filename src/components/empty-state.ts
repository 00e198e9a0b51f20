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
      max-width: 18.75rem;
      margin: auto;
      text-align: center;
    }

    .tile {
      width: 4.5rem;
      height: 4.5rem;
      border-radius: 24px;
    }

    app-icon {
      width: 2.125rem;
      height: 2.125rem;
    }

    p {
      font-size: 1.0625rem;
      color: var(--ink-soft);
      unicode-bidi: plaintext;
      white-space: pre-line;
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EmptyState {
  readonly icon = input.required<IconName>();
  readonly text = input<string>();
}
