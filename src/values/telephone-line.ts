import { latinDigits } from './digits';
import { writtenText } from './written-text';

/**
 * A hospital's line as it was written. An international number may stand there without its plus: more than ten digits
 * that begin with the hospital's own country code. Anything shorter, like "800 4357911" and 998, is the country's own.
 */
export function telephoneLine(written: unknown, countryCode: string): string {
  const text = writtenText(written);
  const digits = latinDigits(text).replace(/\D/g, '');
  const lacksPlus = !text.includes('+') && digits.length > 10 && digits.startsWith(countryCode);
  return lacksPlus ? `+${text}` : text;
}
