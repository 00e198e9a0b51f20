import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Avatar } from './avatar';

/** Something on a day at a doctor's: the day as on a calendar's leaf, the text that stands inside, and the doctor's picture. */
@Component({
  selector: 'dated-entry',
  template: `
    <span class="columns">
      <span class="date">
        <span>{{ above() }}</span>
        <b>{{ date() }}</b>
        <span>{{ below() }}</span>
      </span>
      <span class="text"><ng-content /></span>
      <app-avatar [name]="doctor()" [picture]="picture()" />
    </span>
  `,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }

    .columns {
      display: grid;
      grid-template-columns: min(3.75rem, 18vw) 1fr auto;
      gap: 14px;
      align-items: start;
    }

    .date {
      display: grid;
      justify-items: center;
      padding: 8px 0;
      border-radius: 12px;
      background: var(--accent-soft);
      color: var(--accent);
      font-size: 0.875rem;
      font-weight: 600;
    }

    :host(.strong) .date {
      background: var(--accent);
      color: var(--on-accent);
    }

    :host(.pale) .date {
      background: var(--paper);
      color: var(--ink-soft);
    }

    .date b {
      font-size: 1.5rem;
      line-height: 1.1;
    }

    /* Nothing is known of the day. */
    .date:has(b:empty) {
      visibility: hidden;
    }

    /* Large text needs the room more than the picture does. */
    @container (width < 17rem) {
      app-avatar {
        display: none;
      }

      .text {
        grid-column: span 2;
      }
    }
  `,
  imports: [Avatar],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DatedEntry {
  readonly date = input<string>();
  /** What stands above and below the date, such as the weekday and the month. */
  readonly above = input<string>();
  readonly below = input<string>();
  readonly doctor = input<string>();
  readonly picture = input<string>();
}
