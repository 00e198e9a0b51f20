import { ChangeDetectionStrategy, Component } from '@angular/core';
import { optionsOf, optionText } from '../../../services/forms/fields';
import { checkBoxEv } from '../../../services/forms/ticks';
import { FieldControl } from './field-control';

/** Any number of a few options, each on a line of its own. */
@Component({
  selector: 'check-control',
  template: `
    @for (option of optionsOf(section()); track option) {
      <label class="row">
        <input
          type="checkbox"
          [checked]="option.selected === true"
          (change)="checkBoxEv(box.checked, section(), option)"
          #box
        />
        <span class="text">
          <bdi>{{ optionText(option) }}</bdi>
        </span>
      </label>
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CheckControl extends FieldControl {
  protected readonly checkBoxEv = checkBoxEv;
  protected readonly optionsOf = optionsOf;
  protected readonly optionText = optionText;
}
