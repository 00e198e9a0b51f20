import type { Type } from '@angular/core';
import type { FormSection } from '../../../records/form';
import type { FieldControl } from './field-control';
import { NumberControl } from './number-control';
import { RadioControl } from './radio-control';
import { TextControl } from './text-control';

/** The control for each type of field. */
export const CONTROLS: Partial<Record<FormSection['type'], Type<FieldControl>>> = {
  '': TextControl,
  numericDecimal: NumberControl,
  numericInteger: NumberControl,
  radio: RadioControl,
  text: TextControl,
};
