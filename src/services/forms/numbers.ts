import type { FormSection } from '../../records/form';
import { latinDigits } from '../digits';
import { hasAnswer } from './fields';

/** What somebody has typed for a number: a comma stands before decimals unless it parts off thousands. */
export function typedNumber(text: string): number | string {
  const typed = latinDigits(text).trim();
  const plain = /^-?\d{1,3}(,\d{3})+$/.test(typed) ? typed.replaceAll(',', '') : typed.replace(',', '.');
  return plain === '' || Number.isNaN(Number(plain)) ? text : Number(plain);
}

/** A number as it is shown: with two decimals at most. */
export function getRoundedValue(value: unknown): number | string {
  if (value === undefined || value === null || value === '') return '';
  const rounded = Number(Number(value).toFixed(2));
  return Number.isNaN(rounded) ? String(value) : rounded;
}

/** Where the number lies from its normal range: above, below or in it (null). Undefined where nobody can tell. */
export function showHighLow(section: FormSection): 'H' | 'L' | null | undefined {
  const { normalLow, normalHigh } = section.domainControls ?? {};
  if (!normalLow || !normalHigh) return undefined;
  if (!hasAnswer(section)) return null;
  const value = Number(section.selected);
  if (Number.isNaN(value)) return undefined;
  if (value > Number(normalHigh)) return 'H';
  return value < Number(normalLow) ? 'L' : null;
}
