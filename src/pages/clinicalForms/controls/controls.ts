import type { Type } from '@angular/core';
import type { FormSection } from '../../../records/form';
import { CheckControl } from './check-control';
import { DateControl } from './date-control';
import { DateTimeSegmentControl } from './date-time-segment-control';
import { DrawControl } from './draw-control';
import type { FieldControl } from './field-control';
import { FileControl } from './file-control';
import { LongTextControl } from './long-text-control';
import { NumberControl } from './number-control';
import { PhotoControl } from './photo-control';
import { RadioControl } from './radio-control';
import { RangeControl } from './range-control';
import { RatingControl } from './rating-control';
import { ResultsControl } from './results-control';
import { SegmentControl } from './segment-control';
import { SelectControl } from './select-control';
import { SelectInputControl } from './select-input-control';
import { TextControl } from './text-control';
import { TimePeriodControl } from './time-period-control';
import { ToggleControl } from './toggle-control';

/** The control for each type of field. */
export const CONTROLS: Partial<Record<FormSection['type'], Type<FieldControl>>> = {
  '': TextControl,
  check: CheckControl,
  date: DateControl,
  dateAndTime: DateControl,
  dateTimeSegment: DateTimeSegmentControl,
  draw: DrawControl,
  file: FileControl,
  longText: LongTextControl,
  numericDecimal: NumberControl,
  numericDecimalRange: RangeControl,
  numericInteger: NumberControl,
  numericIntegerRange: RangeControl,
  photo: PhotoControl,
  radio: RadioControl,
  range: RangeControl,
  rating: RatingControl,
  resultLinked: ResultsControl,
  segment: SegmentControl,
  select: SelectControl,
  selectInputComposite: SelectInputControl,
  text: TextControl,
  time: DateControl,
  timePeriod: TimePeriodControl,
  toggle: ToggleControl,
};
