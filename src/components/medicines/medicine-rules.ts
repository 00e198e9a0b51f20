import dayjs, { type Dayjs } from 'dayjs';
import { clockTime, dateText, localDate } from '../../pages/resource/dates';
import type { PrescriptionItem } from '../../records/prescription';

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

const day = dateText('ddd, D MMM YY');

/** The moment after which a medicine is past; a last day without a time counts until it is over. */
export function endOf({ endDateTime }: PrescriptionItem): Dayjs | undefined {
  const end = localDate(endDateTime);
  return endDateTime?.length === 'YYYY-MM-DD'.length ? end?.endOf('day') : end;
}

/** The medicines that are still to be taken, and those whose end has passed. */
export function splitMedicines(items: PrescriptionItem[], now = dayjs()): MedicationList {
  const isPast = (item: PrescriptionItem) => !!endOf(item)?.isBefore(now);
  return { recent: items.filter((item) => !isPast(item)), history: items.filter(isPast) };
}

/** Whether it is, or was, really taken: not cancelled, stopped, discontinued or on hold. */
export function showPres({ cancelled, stopped, discontinuedDateTime, onHoldDate }: PrescriptionItem): boolean {
  return cancelled !== 'Y' && stopped !== 'Y' && discontinuedDateTime == null && onHoldDate == null;
}

export function medicineTexts(item: PrescriptionItem): MedicineTexts {
  const quantity = [text(item.dosage), text(item.dosageUomDesc)].filter((part) => part).join('\u00a0');
  // "3 X DAILY", but not "SIX HOURLY"
  const frequency = text(item.frequencyText).replace(/(^|\P{L})X/u, '$1TIMES');
  const [start, end] = [day(item.startDateTime), day(item.endDateTime)];
  const breakdown = text(item.dosageBreakdown);
  const hasTimes = breakdown.includes(';');
  return {
    drug: text(item.drugText),
    route: text(item.routeText).toUpperCase(),
    dose: quantity && frequency ? [`${quantity},`, frequency] : [quantity || frequency],
    period: start || end ? [start, '-', end] : [],
    doses: hasTimes ? getDosage(breakdown) : [],
    advice: hasTimes ? '' : breakdown,
  };
}

/** Today counts. */
export function getDifference(item: PrescriptionItem, now = dayjs()): number | undefined {
  const end = endOf(item);
  return end && end.diff(now, 'day') + 1;
}

/** The last two characters only end the list. */
function getDosage(breakdown: string) {
  return breakdown
    .slice(0, -2)
    .split(';')
    .map((entry) => {
      const [time, quantity = ''] = entry.split('-');
      return { time: clockTime(time) || time, quantity };
    });
}

const text = (value: string | number | null | undefined) => String(value ?? '');
