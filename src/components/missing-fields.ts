import { afterNextRender, ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import type { LabelKey } from '../records/labels';

/** The labels of the fields in which nothing stands. */
export const emptyFields = (fields: Partial<Record<LabelKey, unknown>>) =>
  (Object.keys(fields) as LabelKey[]).filter((label) => !fields[label]);

/** Names the fields that a form still needs; nothing once it is complete. */
@Component({
  selector: 'missing-fields',
  template: `
    @if (fields().length || further()) {
      <div class="note bad" role="alert">
        <b>{{ resource.labels.err_fields_required }}</b>
        @for (field of fields(); track field) {
          <div>* {{ resource.labels[field] }}</div>
        }
        @if (further()) {
          <div>* {{ further() }}</div>
        }
      </div>
    }
  `,
  styles: `
    :host(:empty) {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MissingFields {
  readonly fields = input.required<LabelKey[]>();
  /** Something missing that has no label. */
  readonly further = input<string>();
  protected readonly resource = inject(Resource);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    afterNextRender(() => this.show());
  }

  /** Comes into sight. A form whose button stands in the footer, far from it, asks for that at every further try. */
  show() {
    this.element.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }
}
