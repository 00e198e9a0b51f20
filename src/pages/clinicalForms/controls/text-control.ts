import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { FieldControl } from './field-control';

/** A line of text. */
@Component({
  selector: 'text-control',
  template: `
    <div class="field">
      <input
        type="text"
        [placeholder]="resource.labels.frm_form_text"
        [attr.aria-labelledby]="name()"
        [(ngModel)]="section().selected"
      />
    </div>
  `,
  imports: [FormsModule],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TextControl extends FieldControl {}
