import { ChangeDetectionStrategy, Component } from '@angular/core';
import { dateWords } from '../../../services/forms/answer-text';
import { FieldControl } from './field-control';
import { pick, pickerOf, pickerValue } from './picked-dates';

/** A date, a time of day or both, from the phone's own picker. */
@Component({
  selector: 'date-control',
  template: `
    <div class="field">
      <input
        [type]="pickerOf(section())"
        [value]="pickerValue(section())"
        [attr.aria-labelledby]="name()"
        (click)="picker.showPicker()"
        [class.typed]="isTyped"
        (keydown)="isTyped = true"
        (keyup)="isTyped = true"
        (change)="isTyped || take(picker)"
        (blur)="take(picker); isTyped = false"
        #picker
      />
      <span class="chooser" aria-hidden="true">
        <bdi>{{ dateWords(section()) }}</bdi>
      </span>
    </div>
  `,
  styles: `
    .field {
      position: relative;
    }

    /* The browser writes dates in its own way: it shows only to those who type them. */
    span {
      position: absolute;
      inset: 1px;
      display: flex;
      align-items: center;
      padding-inline: 14px;
      border-radius: 11px;
      font-size: 1.0625rem;
      font-weight: 400;
      pointer-events: none;
    }

    .typed + span {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DateControl extends FieldControl {
  protected readonly dateWords = dateWords;
  protected readonly pickerOf = pickerOf;
  protected readonly pickerValue = pickerValue;
  /** The year 2026 is the year 2 first: what is typed counts when the user goes on. */
  protected isTyped = false;

  protected take(picker: HTMLInputElement) {
    const section = this.section();
    if (picker.value !== pickerValue(section)) pick(section, picker.value);
    picker.value = pickerValue(section);
  }
}
