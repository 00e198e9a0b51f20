import dayjs, { type Dayjs } from 'dayjs';
import { isDayAlone, readClock, readDate, type Reading } from './read-date';
import { writtenText } from './written-text';

export type DateValue = string | Date | Dayjs | null | undefined;

/**
 * The one way to read a date: ISO 8601 with a month and a day, and what else is clear. A text without a zone, a date
 * alone too, is the phone's local time. Undefined for anything else, where the date library would guess.
 */
export const localDate = (value: DateValue) => read(value, 'moment');

/**
 * The moment from which on something is over: a last day without a time lasts until its end. Systems write "9999-12-31",
 * "2099-12-31" or "1900-01-01" where there is none.
 */
export function endMoment(value: DateValue): Dayjs | undefined {
  const isDay = typeof value === 'string' && isDayAlone(value.trim());
  const end = isDay ? localDate(value)?.endOf('day') : localDate(value);
  return end && Math.abs(end.year() - dayjs().year()) < 50 ? end : undefined;
}

function read(value: DateValue, reading: Reading): Dayjs | undefined {
  if (!value) return undefined;
  const date = typeof value === 'object' ? dayjs(value) : readDate(String(value).trim(), reading);
  // The library's own check writes the date down first, which long lists feel.
  return Number.isNaN(Number(date)) ? undefined : date;
}

const texts = (reading: Reading) => (pattern: string) => (value: DateValue) =>
  read(value, reading)?.format(pattern) ?? writtenText(value);

/**
 * A routine that writes dates by a pattern, always with English names. A date that can't be read shows as it was
 * written, a missing one as nothing.
 */
export const dateText = texts('moment');
/** The same for days. */
export const dayText = texts('day');

/** A routine for a part of a date, as the month on a calendar's leaf: nothing without a readable date. */
export function datePart(pattern: string) {
  return (value: DateValue) => localDate(value)?.format(pattern) ?? '';
}

/** As date fields and the back end have it, for the day here. */
export const calendarDate = (value: DateValue) => read(value, 'day')?.format('YYYY-MM-DD') ?? '';

const timeOfDay = dateText('h:mm A');

/** "14:05" as "2:05 PM"; what isn't clear, as "830", "8.30" or "24:00", stays as it was written. */
export function clockTime(time: string | null | undefined) {
  const text = writtenText(time);
  const [hour = 24, minute = 0] = readClock(text) ?? [];
  return hour < 24 ? timeOfDay(new Date(2000, 0, 1, hour, minute)) : text;
}

/** Somebody's age, from the date of birth; none without a readable one. */
export const yearsSince = (value: DateValue) => {
  const date = read(value, 'day');
  return date && dayjs().diff(date, 'year');
};

/** "Female,41Y": what else there is to say about a person, and their age. Either may be missing. */
export function withAge(text: string | undefined, dateOfBirth: DateValue): string {
  const age = yearsSince(dateOfBirth);
  return [text, age !== undefined && `${age}Y`].filter(Boolean).join();
}
