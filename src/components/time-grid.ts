import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** Free times to choose from; grey ones while they are on their way. */
@Component({
  selector: 'time-grid',
  template: `
    @for (time of times(); track time) {
      <button (click)="choose.emit(time)">
        <bdi>{{ text()(time) }}</bdi>
      </button>
    }
    @if (!times()) {
      @for (time of [1, 2, 3, 4, 5, 6]; track time) {
        <span class="bone"></span>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(5rem, 1fr));
      gap: 8px;
      padding: 14px 0;
    }

    :host(:last-child) {
      padding-bottom: 0;
    }

    :host:not(:first-of-type) {
      border-top: 1px solid var(--line);
    }

    button,
    span {
      min-height: 3rem;
    }

    button {
      border: 1px solid var(--line);
      border-radius: 12px;
      font-size: 0.9375rem;
      font-weight: 600;
      color: var(--accent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'times', '[attr.role]': "times() ? null : 'status'", '[attr.aria-busy]': '!times()' },
})
export class TimeGrid {
  readonly times = input<string[]>();
  /** Writes a time as people read it. */
  readonly text = input((time: string) => time);
  readonly choose = output<string>();
}
