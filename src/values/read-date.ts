import dayjs, { type Dayjs } from 'dayjs';

const MONTHS = 'jan feb mar apr may jun jul aug sep oct nov dec'.split(' ');

/**
 * How hospitals write a day. Whether "05/03/2024" is in May, nobody knows, and "1445-08-25" is a year of another
 * calendar.
 */
const DAYS = [
  // "20240305"
  /^(?<year>\d{4})(?<month>\d\d)(?<day>\d\d)/,
  // "2024-03-05", "2024/3/5"
  /^(?<year>\d{4})(?<mark>[-/])(?<month>\d\d?)\k<mark>(?<day>\d\d?)/,
  // "05-Mar-2024", "5 March 2024"
  /^(?<day>\d\d?)(?<mark>[- ])(?<month>[a-z]{3})[a-z]*\k<mark>(?<year>\d{4})/i,
  // "Mar 5, 2024"
  /^(?<month>[a-z]{3})[a-z]* (?<day>\d\d?),? (?<year>\d{4})/i,
];
const FIRST_YEAR = 1800;

/** "Tue, ", before the day. */
const WEEKDAY = /^(?:sun|mon|tue|wed|thu|fri|sat)[a-z]*,? /i;

/** After the day: a time, and perhaps its zone. */
const TIME = /^(.*?)\s*(?:(Z|GMT|UTC)|(?:GMT)?([+-]\d\d):?(\d\d)?)?$/i;

/** Midnight somewhere is how some systems write a day: further west that is the day before. */
const MIDNIGHT = /^00:00(:00(\.0+)?)?\s*(Z|GMT|UTC|(GMT)?[+-]\d\d:?(\d\d)?)$/i;

/** "14:05", "1405" or "2:05 PM", with seconds or without. */
const CLOCK = /^(\d\d?(?=:)|\d\d):?([0-5]\d)(?::?([0-5]\d)(?:[.,]\d+)?)?\s*([ap]m)?$/i;

/** A moment on the phone's clock, or the calendar day that was written, wherever the phone is. */
export type Reading = 'moment' | 'day';

/** Undefined for whatever isn't clear, where the date library would guess. */
export function readDate(text: string, reading: Reading): Dayjs | undefined {
  // Milliseconds, as some servers write all moments.
  if (/^\d{13}$/.test(text)) return dayjs(Number(text));
  const { day, rest } = splitDate(text) ?? {};
  if (!day) return undefined;
  if (!rest || (reading === 'day' && MIDNIGHT.test(rest))) return dayjs(new Date(...day));
  const [, time = '', utc, hours, minutes = '0'] = TIME.exec(rest) ?? [];
  const clock = readClock(time.replace(/^\d\d$/, '$&:00'));
  if (!clock) return undefined;
  if (!utc && !hours) return dayjs(new Date(...day, ...clock));
  const ahead = utc ? 0 : Number(hours) * 60 + Number(hours[0] + minutes);
  return dayjs(Date.UTC(...day, ...clock) - ahead * 60_000);
}

export const isDayAlone = (text: string) => splitDate(text)?.rest === '';

/** The day, as the date library's `Date` counts it, and what else the text says. */
function splitDate(text: string) {
  const dated = text.replace(/\s+/g, ' ').replace(WEEKDAY, '');
  const found = DAYS.find((form) => form.test(dated))?.exec(dated);
  if (!found) return undefined;
  const { year, month, day } = found.groups!;
  const monthIndex = Number(month) ? Number(month) - 1 : MONTHS.indexOf(month.toLowerCase());
  const date = [Number(year), monthIndex, Number(day)] as const;
  // Some add the name of the zone: "GMT+0400 (Gulf Standard Time)".
  const rest = dated.slice(found[0].length).replace(/^[T,\s]+| \(.*\)$/gi, '');
  return isOnCalendar(...date) ? { day: date, rest } : undefined;
}

/** Not the 31st of February, which would be a day in March. */
function isOnCalendar(year: number, month: number, day: number) {
  const date = new Date(year, month, day);
  return year >= FIRST_YEAR && date.getFullYear() === year && date.getMonth() === month && date.getDate() === day;
}

/** Hour, minute and second. A day ends at 24:00, and nothing else has 24 hours. */
export function readClock(text: string): readonly [number, number, number] | undefined {
  const [, hours, minutes, seconds = '0', half] = CLOCK.exec(text) ?? [];
  const [hour, minute, second] = [hours, minutes, seconds].map(Number);
  if (half) {
    const isOnDial = hour >= 1 && hour <= 12;
    return isOnDial ? [(hour % 12) + (half.toLowerCase() === 'pm' ? 12 : 0), minute, second] : undefined;
  }
  return hour < 24 || (hour === 24 && !minute && !second) ? [hour, minute, second] : undefined;
}
