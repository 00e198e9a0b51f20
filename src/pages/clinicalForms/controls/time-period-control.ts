import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { controlsOf } from '../../../services/forms/fields';
import { Navigation } from '../../../services/navigation/navigation';
import { tidyList } from '../../../values/tidy-list';
import { FieldControl } from './field-control';
import { NumberValue } from './number-value';

/** How many of which unit of time; the number is typed or picked. */
@Component({
  selector: 'time-period-control',
  template: `
    <div class="field">
      <input
        class="chooser"
        numberValue
        inputmode="decimal"
        [attr.aria-labelledby]="name()"
        [(ngModel)]="section().selected"
      />
      <button class="icon-button" aria-label="Pick a number" (click)="openNumberSlider()"></button>
    </div>
    <ion-select
      aria-label="Unit"
      [cancelText]="resource.labels.btn_cancel"
      [okText]="resource.labels.btn_ok"
      [(ngModel)]="section().dropdownOptionSelected"
    >
      @for (unit of units; track unit) {
        <ion-select-option [value]="unit.name">{{ unit.name }}</ion-select-option>
      }
    </ion-select>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(8rem, 1fr));
      gap: 8px;
    }

    .field {
      position: relative;
    }

    .icon-button {
      position: absolute;
      inset-block: 0;
      inset-inline-end: 0;
      margin-block: auto;
    }
  `,
  imports: [FormsModule, IonSelect, IonSelectOption, NumberValue],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TimePeriodControl extends FieldControl {
  private readonly navigation = inject(Navigation);

  protected get units() {
    return tidyList(controlsOf(this.section()).dropdownOptions);
  }

  protected openNumberSlider() {
    return this.answerLater(async (section) => {
      const number = await this.navigation.popover('NumberSlider', { data: section });
      if (number !== undefined) section.selected = number;
    });
  }
}
