import type { FormSection } from '../../records/form';
import { readNumber } from '../../values/numbers';
import { controlsOf, hasAnswer } from './fields';

const NUMBER_TYPES = ['numericInteger', 'numericDecimal', 'numericIntegerRange', 'numericDecimalRange'];

/**
 * What somebody has typed for a number; what is none yet, or never will be, stays as it is. In German and many other
 * languages the keypad has nothing but a comma for the point: there a baby of "3,250" kg has no three thousand.
 */
export function typedNumber(text: string, language?: string): number | string {
  const hasCommas = new Intl.NumberFormat(language).format(0.5).includes(',');
  return readAmount(hasCommas ? text.replace(/^([-+\d]*),(\d*)$/, '$1.$2') : text) ?? text;
}

/** Telephone numbers and ids are no amounts: they would lose their first 0, or their last digits. */
function readAmount(value: unknown): number | undefined {
  const isId = typeof value === 'string' && (/^0\d{4}/.test(value) || value.replace(/\D/g, '').length > 15);
  return isId ? undefined : readNumber(value);
}

/** A number as it is shown: with two decimals at most, but a dose of 0.125 mg stays what it is. */
export function getRoundedValue(value: unknown): number | string {
  const number = readAmount(value);
  if (number === undefined) return String(value ?? '');
  return Number(Math.abs(number) < 1 ? number.toPrecision(3) : number.toFixed(2));
}

/** The bounds between which a number is normal. A range may begin at 0; one that ends there isn't set. */
export function normalRange({ codify, type, domainControls }: FormSection): (number | string)[] | undefined {
  const { normalLow = '', normalHigh } = (codify === 'Y' && domainControls) || {};
  return normalHigh && (normalLow ?? '') !== '' && NUMBER_TYPES.includes(type) ? [normalLow, normalHigh] : undefined;
}

const BODY: unknown[] = ['SYSHEIGHT', 'SYSWEIGHT'];

/**
 * The keys that a phone shows for a number. On iPhones those for numbers alone have no minus, which a decimal without a
 * lower limit may need.
 */
export function numberKeys(section: FormSection): 'decimal' | 'text' {
  const { type, domainCode, ioType } = section;
  const { minValue, maxValue } = controlsOf(section);
  const [normalLow, normalHigh] = normalRange(section) ?? [];
  const limits = [minValue, maxValue, normalLow, normalHigh].map((limit) => readNumber(limit) ?? 0);
  const hasLower = [minValue, normalLow].some((limit) => readNumber(limit) !== undefined);
  const isAmount =
    !!ioType || type === 'numericInteger' || BODY.includes(domainCode) || (hasLower && Math.max(...limits) > 0);
  return isAmount && Math.min(...limits) >= 0 ? 'decimal' : 'text';
}

/** Where a number lies from its normal range: above, below or in it (null). Undefined where nobody can tell. */
export function showHighLow(section: FormSection): 'H' | 'L' | null | undefined {
  const range = normalRange(section);
  if (!range) return undefined;
  if (!hasAnswer(section)) return null;
  const [value, low, high] = [section.selected, ...range].map(readNumber);
  if (value === undefined || low === undefined || high === undefined) return undefined;
  if (value > high) return 'H';
  return value < low ? 'L' : null;
}
