import { ChangeDetectionStrategy, Component } from '@angular/core';
import { standsFor } from '../../../services/forms/chosen-options';
import { optionsOf, optionText } from '../../../services/forms/fields';
import { FieldControl } from './field-control';

/** One of a few options, each on a line of its own. */
@Component({
  selector: 'radio-control',
  template: `
    @for (option of optionsOf(section()); track option) {
      @let text = optionText(option);
      <label class="row">
        <input
          type="radio"
          [name]="name()"
          [checked]="standsFor(section().selected, option, section())"
          (change)="section().selected = text"
        />
        <span class="text">
          <bdi>{{ text }}</bdi>
        </span>
      </label>
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RadioControl extends FieldControl {
  protected readonly optionsOf = optionsOf;
  protected readonly optionText = optionText;
  protected readonly standsFor = standsFor;
}
