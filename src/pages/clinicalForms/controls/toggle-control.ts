import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { answerText } from '../../../services/forms/answer-text';
import { FieldNames } from '../../../services/forms/field-names';
import { hasAnswer, isSwitchedOn } from '../../../services/forms/fields';
import { FieldControl } from './field-control';

/** Yes or no. Until it is moved for the first time there is no answer, and the knob is hollow. */
@Component({
  selector: 'toggle-control',
  template: `
    <ion-toggle
      [class.unanswered]="!hasAnswer(section())"
      [checked]="isSwitchedOn(section())"
      (ionChange)="section().selected = $event.detail.checked"
    >
      <bdi>
        {{ names.of(section()) }}
        @if (section().mandatory === 'true') {
          <span class="star"> *</span>
        }
      </bdi>
      <span aria-hidden="true">{{ answerText(section(), resource.labels) }}</span>
    </ion-toggle>
  `,
  styles: `
    ion-toggle {
      display: flex;
      align-items: center;
      min-height: 2.75rem;
      font-weight: 600;
    }

    ion-toggle::part(label) {
      flex: 1;
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 8px;
    }

    ion-toggle > span {
      flex: none;
    }

    .unanswered {
      --handle-background: var(--card);
      --handle-box-shadow: inset 0 0 0 2px var(--ink-soft);
    }
  `,
  imports: [IonToggle],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ToggleControl extends FieldControl {
  protected readonly names = inject(FieldNames);
  protected readonly answerText = answerText;
  protected readonly hasAnswer = hasAnswer;
  protected readonly isSwitchedOn = isSwitchedOn;
}
