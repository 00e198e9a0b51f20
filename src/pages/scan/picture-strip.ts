import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Icon } from '../../components/icon';
import { Resource } from '../resource/resource';

/** The pages of a document that is being photographed, in their order, and the way to add one. */
@Component({
  selector: 'picture-strip',
  template: `
    @if (pictures().length) {
      <div class="pages">
        @for (picture of pictures(); track picture) {
          <div class="page" #page>
            <img [src]="picture" alt="" (load)="page.scrollIntoView({ block: 'nearest' })" />
            <button
              class="icon-button"
              [attr.aria-label]="resource.labels.btn_remove + ' ' + ($index + 1)"
              (click)="remove.emit($index)"
            >
              <app-icon name="trash" />
            </button>
          </div>
        }
      </div>
    }
    <button class="add" (click)="add.emit()"><app-icon name="add" />{{ resource.labels.btn_add_page }}</button>
  `,
  styleUrl: 'picture-strip.css',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'card' },
})
export class PictureStrip {
  /** Data addresses. */
  readonly pictures = input.required<string[]>();
  readonly add = output();
  /** The position of the picture to take away. */
  readonly remove = output<number>();
  protected readonly resource = inject(Resource);
}
