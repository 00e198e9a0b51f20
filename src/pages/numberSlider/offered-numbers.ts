import type { FormSection } from '../../records/form';
import { controlsOf } from '../../services/forms/fields';

/** Nobody scrolls further, and a phone can't show a list without end. */
const MOST = 1000;

/** The numbers from a field's lower limit to its upper one; 0 to 100 unless both are set, and 0 isn't. */
export function offeredNumbers(section: FormSection): number[] {
  const { minValue, maxValue } = controlsOf(section);
  const isSet = Number(minValue) && Number(maxValue);
  const [first, last] = isSet ? [Number(minValue), Number(maxValue)] : [0, 100];
  const length = Math.min(MOST, Math.floor(last - first) + 1);
  return Array.from({ length }, (_, index) => first + index);
}
