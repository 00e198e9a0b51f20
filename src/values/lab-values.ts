import type { LabEvent } from '../records/report';
import { readNumber, withLeadingZero } from './numbers';
import { writtenText } from './written-text';

type Result = LabEvent['Result_num'];

const LIMIT = /^\s*([<>≤≥])=?/;

/** A result as the laboratory wrote it: "4.0", "<0.5", "Positive". */
export const resultText = (result: Result) => withLeadingZero(writtenText(result));

/** Where a result stands on a scale, "<0.5" at 0.5. Undefined for "Positive", "3+" and "1:160". */
export const resultNumber = (result: Result) =>
  readNumber(typeof result === 'string' ? result.replace(LIMIT, '') : result);

/**
 * The laboratory's mark on a result: "L", "H", one of its own, or "" for normal. A word without a mark may be bad news
 * all the same, and so may a number outside its range.
 */
export function resultMark(result: Result, mark: string | null | undefined, range?: string): string | undefined {
  if (!resultText(result) || (mark === '' && !isWithin(result, range))) return undefined;
  return mark ?? undefined;
}

/** A mark that no icon tells, as "HH" or "critical"; nothing for a normal result. */
export const markText = (mark: string | null | undefined) =>
  ['N', 'Normal', '-'].includes(mark ?? '') ? '' : writtenText(mark);

/** Where the range can't be read, the laboratory's word counts. */
function isWithin(result: Result, range: string | undefined) {
  const pointed = decimalPoints([result, range]);
  const number = resultNumber(pointed(result));
  const { low = -Infinity, high = Infinity } = rangeBounds(pointed(range));
  if (number === undefined) return false;
  // "<60" may be next to nothing, ">200" any amount.
  const [, sign] = LIMIT.exec(String(result)) ?? [];
  const least = sign === '<' || sign === '≤' ? Math.min(0, number) : number;
  const most = sign === '>' || sign === '≥' ? Infinity : number;
  return least >= low && most <= high;
}

/**
 * Puts points for commas in values that belong together, where the laboratory writes decimals behind commas: "1,230" is
 * little more than one beside "0,27-4,20", and more than a thousand beside "800-1,200".
 */
export function decimalPoints(texts: unknown[]): <Value>(value: Value) => Value {
  const hasCommas = texts.some((text) => /(?:^|\D)0,\d|,\d\d?(?![\d,])/.test(String(text)));
  return (value) => (hasCommas && typeof value === 'string' ? (value.replaceAll(',', '.') as typeof value) : value);
}

/** What follows the numbers of "12.0-15.5 g/dL" and "0-5 (/HPF)", but no second range, nor the end of "10 000". */
const UNIT = /(?<=\d)(?![\s'’]\d{3}(?!\d))[^\d.,:<>–-][^:<>–-]*$/;

/** The bounds of "4.0-11.0", also below zero; "<5.0" and ">60" are open at one end. None for words. */
export function rangeBounds(range: unknown): { low?: number; high?: number } {
  const text = String(range ?? '')
    .trim()
    .replace(/^(?:up to|less than)/i, '<')
    .replace(/ to /gi, '-')
    .replace(UNIT, '');
  const [, first, last] = /^[([]?(-?[\d.,]+)\s*[-–]\s*(-?[\d.,]+)$/.exec(text) ?? [];
  const [low, high] = [readNumber(first), readNumber(last)];
  if (low !== undefined && high !== undefined && low <= high) return { low, high };
  const bound = LIMIT.test(text) ? resultNumber(text) : undefined;
  if (bound === undefined) return {};
  return /^[<≤]/.test(text) ? { high: bound } : { low: bound };
}
