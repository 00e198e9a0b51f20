import dayjs, { type Dayjs } from 'dayjs';

export type DateValue = string | Date | Dayjs | null | undefined;

const ISO_DATE = /^\d{4}-\d{2}-\d{2}/;

/** Reads a date; a text without a zone, a date alone too, is the phone's local time. */
export function localDate(value: DateValue): Dayjs | undefined {
  if (!value || (typeof value === 'string' && !ISO_DATE.test(value))) return undefined;
  const date = dayjs(value);
  return date.isValid() ? date : undefined;
}

/** A routine that writes dates by a pattern, always with English names; a missing or unreadable date as nothing. */
export function dateText(pattern: string) {
  return (value: DateValue) => localDate(value)?.format(pattern) ?? '';
}
