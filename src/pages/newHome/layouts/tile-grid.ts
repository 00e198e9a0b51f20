import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Icon } from '../../../components/icon';
import { Resource } from '../../resource/resource';
import type { Entry, EntryCode } from './entry';

/** Entries side by side; large text gets fewer of them in a row. */
@Component({
  selector: 'tile-grid',
  template: `
    @for (entry of entries(); track entry.code) {
      <button
        [attr.aria-expanded]="entry.code === 'SWTSUB' ? opened() : null"
        [class.urgent]="entry.code === 'EMR'"
        (click)="chosen.emit(entry.code)"
      >
        <span class="tile"><app-icon [name]="entry.icon" /></span>
        <span>
          @for (label of entry.labels; track label) {
            <span class="line">{{ resource.labels[label] }} </span>
          }
        </span>
      </button>
    }
  `,
  styleUrl: 'tile-grid.css',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[style.--columns]': 'columns()', '[class.large]': 'columns() < 3' },
})
export class TileGrid {
  readonly entries = input.required<Entry[]>();
  readonly columns = input.required<number>();
  /** The health records show below their tile. */
  readonly opened = input(false);
  readonly chosen = output<EntryCode>();
  protected readonly resource = inject(Resource);
}
