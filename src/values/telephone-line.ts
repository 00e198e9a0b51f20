import { latinDigits } from './digits';
import { writtenText } from './written-text';

/**
 * A hospital's line as it was written. An international number may stand there without its plus: more than ten digits
 * that begin with the hospital's own country code. Anything shorter, like "800 4357911" and 998, is the country's own.
 */
export function telephoneLine(written: unknown, countryCode: string): string {
  const text = writtenText(written);
  const [, first = ''] = FIRST_NUMBER.exec(latinDigits(text).replace(HOURS, ' ')) ?? [];
  const digits = first.replace(/\D/g, '');
  const lacksPlus = !text.includes('+') && digits.length > 10 && digits.startsWith(countryCode);
  return lacksPlus ? text.replace(/\p{Nd}/u, '+$&') : text;
}

/** "800 DOCTOR (362867)": letters are meant for the keypad only where such a line has nothing else. */
const SPELLED = /^(\D*(?:(?:\+\d{1,3}|1)[\s\p{Pd}]*)?[68]00[\s\p{Pd}]*)(?!ext)([a-z][a-z\s\p{Pd}]{2,})(?:\(.*)?$/iu;
const KEYPAD = '22233344455566677778889999';
/** "24/7" or "24 hours", wherever it stands. */
const HOURS = /(?<!\d)24\s*(?:[/x×]\s*7(?!\d)|[\s\p{Pd}]*(?:h\p{L}*|ساعة))/giu;
/** Remarks like "(24 hours)", but not "(0)". */
const REMARK = /\([^)]*\p{L}[^)]*\)/gu;
/** "04/1234567" is one number, "04 1234567 / 04 1234568" are two. */
const AREA = /^(\D*0\d{0,2})\//;
const FIRST_NUMBER = /([+*]?\d(?:[\s().\p{Pd}]*\d)*)(?:[^\d\p{L}]*(?:ext\p{L}*|x|تحويلة)\P{Nd}*(\d+))?/iu;
/** Countries whose numbers begin with 0 also after the country's code. */
const KEEPS_ZERO = ['39', '225', '226', '227', '229', '241', '242', '992'];

/** What a phone can dial of a line: the first number in it, then, after a pause, its extension. Nothing without digits. */
export function dialledNumber(line: string, countryCode: string): string {
  const text = latinDigits(line)
    .replace(SPELLED, (_, number: string, word: string) => number + keys(word))
    .replace(HOURS, ' ')
    .replace(REMARK, ' ')
    .replace(AREA, '$1')
    .replace(/(\+[\d\s]+)\(0\)/, '$1');
  const [, written = '', extension] = FIRST_NUMBER.exec(text) ?? [];
  const number = written.replace(/[^\d+*]/g, '');
  const code = `+${countryCode}`;
  const hasZero = number.startsWith(`${code}0`) && !KEEPS_ZERO.includes(countryCode);
  const dialled = hasZero ? code + number.slice(code.length + 1) : number;
  return extension ? `${dialled},${extension}` : dialled;
}

const keys = (word: string) => word.toLowerCase().replace(/[a-z]/g, (letter) => KEYPAD[letter.charCodeAt(0) - 97]);
