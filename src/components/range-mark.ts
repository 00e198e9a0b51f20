import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { markText } from '../values/lab-values';
import { Icon, type IconName } from './icon';

const MARKS: Record<string, { icon: IconName; text: string }> = {
  H: { icon: 'arrowUp', text: 'High' },
  L: { icon: 'arrowDown', text: 'Low' },
  '': { icon: 'check', text: 'Normal' },
};

/** Where a measured value lies from its normal range: "H" above, "L" below, "" in it; "HH" and the like as written. */
@Component({
  selector: 'range-mark',
  template: `
    @if (shown(); as shown) {
      <app-icon [name]="shown.icon" [class.good]="!mark()" />
      <span class="unseen">{{ shown.text }}</span>
    } @else if (markText(mark()); as text) {
      <b>{{ text }}</b>
    }
  `,
  styles: `
    app-icon {
      width: 1.25rem;
      height: 1.25rem;
      vertical-align: -0.25rem;
      color: var(--bad);
    }

    b {
      color: var(--bad);
    }

    .good {
      color: var(--good);
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RangeMark {
  readonly mark = input<string | null>();
  protected readonly markText = markText;
  protected readonly shown = computed(() => MARKS[this.mark() ?? 'none']);
}
