import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { FieldNames } from '../../../services/forms/field-names';
import { FieldControl } from './field-control';

/** Yes or no. Until it is moved for the first time there is no answer. */
@Component({
  selector: 'toggle-control',
  template: `
    <ion-toggle [checked]="isOn" (ionChange)="section().selected = $event.detail.checked">
      <bdi>
        {{ names.of(section()) }}
        @if (section().mandatory === 'true') {
          <span class="star"> *</span>
        }
      </bdi>
    </ion-toggle>
  `,
  styles: `
    ion-toggle {
      display: flex;
      align-items: center;
      min-height: 2.75rem;
      font-weight: 600;
    }
  `,
  imports: [IonToggle],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ToggleControl extends FieldControl {
  protected readonly names = inject(FieldNames);

  /** A proposed answer is the text of an option. */
  protected get isOn() {
    const { selected } = this.section();
    return !!selected && !/^(no|n|off|false|0|لا)$/i.test(String(selected));
  }
}
