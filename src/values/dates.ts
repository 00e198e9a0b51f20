import dayjs, { type Dayjs } from 'dayjs';
import { writtenText } from './written-text';

export type DateValue = string | Date | Dayjs | null | undefined;

/**
 * How hospitals write a day: "2024-03-05", "20240305" or "05-Mar-2024". Whether "05/03/2024" is in May, nobody knows,
 * and "1445-08-25" is a year of another calendar.
 */
const DAY = /^(?:((?:1[89]|[2-9]\d)\d\d)(-?)(\d\d)\2(\d\d)|(\d\d?)-([a-z]{3})-(\d{4}))/i;
const MONTHS = 'jan feb mar apr may jun jul aug sep oct nov dec'.split(' ');

/** After the day: a time, and perhaps its zone. */
const TIME = /^(?:T|\s+)?(.*?)\s*(?:(Z)|([+-]\d\d):?(\d\d)?)?$/i;

/** What else a text says than its day. Midnight at the hospital is how some systems write a day alone. */
const afterDay = (text: string) => text.replace(DAY, '').replace(/^T00:00(:00(\.0+)?)?[+-]\d\d:?\d\d$/i, '');

/** "14:05", "1405" or "2:05 PM", with seconds or without. */
const CLOCK = /^(\d\d?(?=:)|\d\d):?([0-5]\d)(?::?([0-5]\d)(?:[.,]\d+)?)?\s*([ap]m)?$/i;

/**
 * The one way to read a date: ISO 8601 with a month and a day, and what else is clear. A text without a zone, a date
 * alone too, is the phone's local time. Undefined for anything else, where the date library would guess.
 */
export const localDate = (value: DateValue) => read(value);

/**
 * The same for what shows: "11:00+04:00" is eleven o'clock at the hospital, wherever the phone is. Only "Z" is a moment
 * for the phone's own clock.
 */
const shownDate = (value: DateValue) => read(value, { asWritten: true });

/**
 * The moment from which on something is over: a last day without a time lasts until its end. Systems write "9999-12-31",
 * "2099-12-31" or "1900-01-01" where there is none.
 */
export function endMoment(value: DateValue): Dayjs | undefined {
  const isDay = typeof value === 'string' && !afterDay(value.trim());
  const end = isDay ? localDate(value)?.endOf('day') : localDate(value);
  return end && Math.abs(end.diff(dayjs(), 'year')) < 50 ? end : undefined;
}

function read(value: DateValue, { asWritten = false } = {}): Dayjs | undefined {
  if (!value) return undefined;
  const date = typeof value === 'object' ? dayjs(value) : readDate(String(value).trim(), asWritten);
  return date?.isValid() ? date : undefined;
}

function readDate(text: string, asWritten: boolean): Dayjs | undefined {
  // Milliseconds, as some servers write all moments.
  if (/^\d{13}$/.test(text)) return dayjs(Number(text));
  const [start, isoYear, , isoMonth, isoDay, day, monthName = '', year] = DAY.exec(text) ?? [];
  if (!start) return undefined;
  const month = isoMonth ? Number(isoMonth) - 1 : MONTHS.indexOf(monthName.toLowerCase());
  const date = [Number(isoYear ?? year), month, Number(isoDay ?? day)] as const;
  if (!isOnCalendar(...date)) return undefined;
  const rest = afterDay(text);
  if (!rest) return dayjs(new Date(...date));
  const [, time = '', utc, hours, minutes = '0'] = TIME.exec(rest) ?? [];
  const clock = readClock(time.replace(/^\d\d$/, '$&:00'));
  if (!clock) return undefined;
  if (!utc && (!hours || asWritten)) return dayjs(new Date(...date, ...clock));
  const ahead = utc ? 0 : Number(hours) * 60 + Number(hours[0] + minutes);
  return dayjs(Date.UTC(...date, ...clock) - ahead * 60_000);
}

/** Not the 31st of February, which would be a day in March. */
function isOnCalendar(year: number, month: number, day: number) {
  const date = new Date(year, month, day);
  return date.getFullYear() === year && date.getMonth() === month && date.getDate() === day;
}

/** Hour, minute and second. A day ends at 24:00, and nothing else has 24 hours. */
function readClock(text: string): readonly [number, number, number] | undefined {
  const [, hours, minutes, seconds = '0', half] = CLOCK.exec(text) ?? [];
  const [hour, minute, second] = [hours, minutes, seconds].map(Number);
  if (half) {
    const isOnDial = hour >= 1 && hour <= 12;
    return isOnDial ? [(hour % 12) + (half.toLowerCase() === 'pm' ? 12 : 0), minute, second] : undefined;
  }
  return hour < 24 || (hour === 24 && !minute && !second) ? [hour, minute, second] : undefined;
}

/**
 * A routine that writes dates by a pattern, always with English names. A date that can't be read shows as it was
 * written, a missing one as nothing.
 */
export function dateText(pattern: string) {
  return (value: DateValue) => shownDate(value)?.format(pattern) ?? writtenText(value);
}

/** The same for a part of a date, as the month on a calendar's leaf: nothing without a readable date. */
export function datePart(pattern: string) {
  return (value: DateValue) => shownDate(value)?.format(pattern) ?? '';
}

/** A day alone, as some servers write it: midnight in Greenwich, which is the day before in America. */
const dayAlone = (value: DateValue) =>
  typeof value === 'string' ? value.replace(/T00:00(:00(\.0+)?)?Z$/i, '') : value;

/** A routine that writes days by a pattern, as `dateText` does dates. */
export function dayText(pattern: string) {
  const text = dateText(pattern);
  return (value: DateValue) => text(dayAlone(value));
}

/** As date fields and the back end have it, for the day here. */
export const calendarDate = (value: DateValue) => shownDate(dayAlone(value))?.format('YYYY-MM-DD') ?? '';

const timeOfDay = dateText('h:mm A');

/** "14:05" as "2:05 PM"; what isn't clear, as "830", "8.30" or "24:00", stays as it was written. */
export function clockTime(time: string | null | undefined) {
  const text = writtenText(time);
  const [hour = 24, minute = 0] = readClock(text) ?? [];
  return hour < 24 ? timeOfDay(new Date(2000, 0, 1, hour, minute)) : text;
}

/** Somebody's age, from the date of birth; none without a readable one. */
export const yearsSince = (value: DateValue) => {
  const date = shownDate(dayAlone(value));
  return date && dayjs().diff(date, 'year');
};

/** "Female,41Y": what else there is to say about a person, and their age. Either may be missing. */
export function withAge(text: string | undefined, dateOfBirth: DateValue): string {
  const age = yearsSince(dateOfBirth);
  return [text, age !== undefined && `${age}Y`].filter(Boolean).join();
}
