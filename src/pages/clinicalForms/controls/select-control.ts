import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import type { FormAnswer, FormSection } from '../../../records/form';
import { FieldNames } from '../../../services/forms/field-names';
import { standsFor } from '../../../services/forms/chosen-options';
import { controlsOf, optionsOf, optionText } from '../../../services/forms/fields';
import { FieldControl } from './field-control';

/** One of many options, or several, chosen from a list of their own. */
@Component({
  selector: 'select-control',
  template: `
    <ion-select
      [attr.aria-label]="names.of(section())"
      [cancelText]="resource.labels.btn_cancel"
      [okText]="resource.labels.btn_ok"
      [multiple]="takesSeveral(section())"
      [ngModel]="chosen"
      (ngModelChange)="choose($event)"
    >
      @for (option of optionsOf(section()); track option) {
        <ion-select-option [value]="answerFor(option)">{{ optionText(option) }}</ion-select-option>
      }
    </ion-select>
  `,
  imports: [FormsModule, IonSelect, IonSelectOption],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SelectControl extends FieldControl {
  protected readonly names = inject(FieldNames);
  protected readonly optionsOf = optionsOf;
  protected readonly optionText = optionText;
  protected readonly takesSeveral = takesSeveral;
  private proposed: string[] = [];

  /** A proposed answer is one text, also where several can be chosen: without a list, its tick couldn't be taken away. */
  protected get chosen() {
    const { selected } = this.section();
    if (typeof selected !== 'string' || !selected || !takesSeveral(this.section())) return selected;
    if (this.proposed[0] !== selected) this.proposed = [selected];
    return this.proposed;
  }

  /** An option that is chosen already has the answer itself: confirmed once more, it stays as it is. */
  protected answerFor(option: FormAnswer) {
    const answers = [this.section().selected ?? []].flat();
    return answers.find((answer) => standsFor(answer, option, this.section())) ?? optionText(option);
  }
}

/** A coded list may say it outside its options as well. */
function takesSeveral(section: FormSection) {
  const flag = controlsOf(section).multiSelect || (section.type === 'select' && section.multiSelect);
  return String(flag) === 'true';
}
