import dayjs, { type Dayjs } from 'dayjs';
import type { PrescriptionItem } from '../../records/prescription';
import { clockTime, dayText, endMoment, localDate } from '../../values/dates';
import { withLeadingZero } from '../../values/numbers';
import { writtenText as text } from '../../values/written-text';

/** What the row of a medicine says; what the hospital left out is empty. */
export interface MedicineTexts {
  drug: string;
  route: string;
  /** Quantity and frequency. The pieces make one text without blanks, but have some room between them. */
  dose: string[];
  /** First and last day, in pieces as well. */
  period: string[];
  /** The doses of a day. */
  doses: { time: string; quantity: string }[];
  /** How to take it, where there are no times. */
  advice: string;
}

export interface MedicationList {
  recent: PrescriptionItem[];
  history: PrescriptionItem[];
}

const day = dayText('ddd, D MMM YY');

/** The moment after which a medicine is past, and to which its days are counted. */
export const endOf = ({ endDateTime }: PrescriptionItem): Dayjs | undefined => endMoment(endDateTime);

/** The medicines that are still to be taken, and those whose end has passed. */
export function splitMedicines(items: PrescriptionItem[], now = dayjs()): MedicationList {
  const history = new Set(items.filter((item) => endOf(item)?.isBefore(now)));
  return { recent: items.filter((item) => !history.has(item)), history: [...history] };
}

/** Whether it is, or was, really taken: not cancelled, stopped, discontinued or on hold. */
export function showPres({ cancelled, stopped, discontinuedDateTime, onHoldDate }: PrescriptionItem): boolean {
  return cancelled !== 'Y' && stopped !== 'Y' && discontinuedDateTime == null && onHoldDate == null;
}

export function medicineTexts(item: PrescriptionItem): MedicineTexts {
  const quantity = [withLeadingZero(text(item.dosage)), text(item.dosageUomDesc)].filter((part) => part).join('\u00a0');
  // "3 X DAILY" and "3XDAILY", but not "SIX HOURLY", "XR" or "DAILY X 7 DAYS"
  const frequency = text(item.frequencyText).replace(/(^|\P{L})X(?!\p{L}|-|\s*\d)|(\d)X/u, '$1$2TIMES');
  const isEndless = localDate(item.endDateTime) && !endOf(item);
  const [start, end] = [day(item.startDateTime), isEndless ? '' : day(item.endDateTime)];
  const breakdown = text(item.dosageBreakdown);
  const doses = getDosage(breakdown);
  return {
    drug: text(item.drugText),
    route: text(item.routeText).toUpperCase(),
    dose: quantity && frequency ? [`${quantity},`, frequency] : [quantity || frequency],
    period: start || end ? [start, '-', end] : [],
    doses: doses ?? [],
    advice: doses ? '' : breakdown,
  };
}

/** Today counts. */
export function getDifference(item: PrescriptionItem, now = dayjs()): number | undefined {
  const end = endOf(item);
  return end && end.diff(now, 'day') + 1;
}

/** A time of day or a word for one, and the quantity: "08:00-1", "MORNING-0.5 ml". */
const DOSE = /^(\d\d?:\d\d[^-]*|\P{N}+?(?=\s*-))(?:\s*-\s*(?!\d+:)([.,]?\p{N}.*))?$/u;

/**
 * The doses of "08:00-1;20:00-2; "; what ends the list varies. Undefined unless every one is clear: "1-0-1;" isn't a
 * dose of 0 at one o'clock, nor is "08:00-20:00;" one of 20 at eight.
 */
function getDosage(breakdown: string): MedicineTexts['doses'] | undefined {
  if (!breakdown.includes(';')) return undefined;
  const entries = breakdown.split(';').filter((entry) => /[\p{L}\p{N}]/u.test(entry));
  const doses = entries.flatMap((entry) => {
    const [, time, quantity = ''] = DOSE.exec(entry.trim()) ?? [];
    return time ? { time: clockTime(time), quantity: withLeadingZero(quantity) } : [];
  });
  return doses.length === entries.length ? doses : undefined;
}
