import type { FormSection } from '../../../records/form';
import { controlsOf } from '../../../services/forms/fields';
import { readNumber, sumOf } from '../../../values/numbers';

/** Where a slider begins and ends, and how far a tap moves it. Limits that leave no room are none. */
export function rangeOf(section: FormSection) {
  const { minValue, maxValue, stepCounter } = controlsOf(section);
  const min = numberOr(0, minValue);
  const max = numberOr(min, maxValue);
  const usualStep = section.type === 'numericIntegerRange' ? 1 : 0.1;
  return { min, max: max > min ? max : min + 100, step: numberOr(0, stepCounter) || usualStep };
}

export function decreaseStep(section: FormSection) {
  const { min, step } = rangeOf(section);
  const { selected } = section;
  if (isEmpty(selected, min)) section.selected = min;
  else if (Number(selected) > min) section.selected = sumOf([Number(selected), -step]);
}

export function increaseStep(section: FormSection) {
  const { min, max, step } = rangeOf(section);
  const { selected } = section;
  if (isEmpty(selected, min)) section.selected = sumOf([min, step]);
  else if (Number(selected) < max) section.selected = sumOf([Number(selected), step]);
}

/** 0 is a step like any other only where the range goes below it. */
const isEmpty = (selected: FormSection['selected'], min: number) => !selected && !(selected === 0 && min < 0);

function numberOr(otherwise: number, value: unknown) {
  // "100 ml" begins with a number, too.
  const number = readNumber(value) ?? Number.parseFloat(String(value));
  return Number.isNaN(number) ? otherwise : number;
}
