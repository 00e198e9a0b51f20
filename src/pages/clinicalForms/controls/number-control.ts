import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { numberKeys } from '../../../services/forms/numbers';
import { FieldControl } from './field-control';
import { NumberValue } from './number-value';

/** A number to be typed; the field's limits refuse none. */
@Component({
  selector: 'number-control',
  template: `
    <div class="field">
      <input
        numberValue
        [attr.inputmode]="numberKeys(section())"
        [placeholder]="resource.labels[section().type === 'numericInteger' ? 'frm_form_number' : 'frm_form_decimal']"
        [attr.aria-labelledby]="name()"
        [(ngModel)]="section().selected"
      />
    </div>
  `,
  imports: [FormsModule, NumberValue],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NumberControl extends FieldControl {
  protected readonly numberKeys = numberKeys;
}
