import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Icon } from './icon';

/** Tells that something has worked which the user was waiting for. */
@Component({
  selector: 'good-news',
  template: `
    <app-icon name="check" />
    @if (title()) {
      <b>{{ title() }}</b>
    }
    @if (text()) {
      <p>{{ text() }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 4px;
      justify-items: center;
      padding: 16px 16px 12px;
      text-align: center;
    }

    app-icon {
      width: 4.5rem;
      height: 4.5rem;
      margin-bottom: 8px;
      padding: 1rem;
      border-radius: 50%;
      background: var(--good);
      color: #fff;
    }

    b {
      font-size: 1.25rem;
      font-weight: 700;
    }

    p {
      color: var(--ink-soft);
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status' },
})
export class GoodNews {
  readonly title = input<string>();
  readonly text = input<string>();
}
