import { latinDigits } from './digits';

/** "250,000", "1,250.5" and, in India, "2,50,000". Thousands never begin with 0: "0,125" is an eighth. */
const WITH_THOUSANDS = /^[-+]?[1-9](\d{0,2}(,\d{3})+|\d?(,\d\d)+,\d{3})(\.\d*)?$/;
const PLAIN = /^[-+]?(\d+[.,]?\d*|[.,]\d+)$/;

/**
 * The one way to read a number that people or laboratories have written; a comma stands before decimals unless it parts
 * off thousands. Undefined where the text says more than a number, or something else.
 */
export function readNumber(value: unknown): number | undefined {
  if (typeof value === 'number') return Number.isFinite(value) ? value : undefined;
  if (typeof value !== 'string') return undefined;
  const text = latinDigits(value).trim();
  if (WITH_THOUSANDS.test(text)) return Number(text.replaceAll(',', ''));
  return PLAIN.test(text) ? Number(text.replace(',', '.')) : undefined;
}

/** Machines leave out the zero before the point, and ".5" is soon taken for 5. */
export const withLeadingZero = (text: string) => text.replace(/^([<>≤≥=\s]*[-+]?)(?=\.\d)/, '$10');

/** Rounded, as 0.1 + 0.2 is a little more than 0.3 in binary. */
export const sumOf = (numbers: number[]) => Number(numbers.reduce((total, number) => total + number, 0).toFixed(6));

/** The whole units of a price or balance, 1500 for "1,500.75 AED"; NaN where there are none. */
export const wholeAmount = (amount: unknown) =>
  Math.trunc(readNumber(/^\s*[-+]?[\d.,]+/.exec(String(amount))?.[0]) ?? NaN);
