import { Directive, ElementRef, inject } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { typedNumber } from '../../../services/forms/numbers';

/** Lets a text field have a number for its value; what is no number yet, as a lone minus, stays as it is typed. */
@Directive({
  selector: 'input[numberValue]',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: NumberValue, multi: true }],
  host: { type: 'text', '(input)': 'change(typedNumber(field.value))' },
})
export class NumberValue implements ControlValueAccessor {
  protected readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  protected readonly typedNumber = typedNumber;
  protected change: (value: number | string) => void = () => undefined;

  writeValue(value: unknown) {
    // "7.0" is the number 7 already, and on its way to 7.05.
    if (typedNumber(this.field.value) !== value) this.field.value = String(value ?? '');
  }

  registerOnChange(change: (value: number | string) => void) {
    this.change = change;
  }

  registerOnTouched() {
    // Nobody asks for it.
  }
}
