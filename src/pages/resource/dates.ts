import dayjs, { type Dayjs } from 'dayjs';

export type DateValue = string | Date | Dayjs | null | undefined;

/** Reads a date; a text without a zone, a date alone too, is the phone's local time. */
export function localDate(value: DateValue): Dayjs | undefined {
  if (!value || (typeof value === 'string' && !beginsWithDate(value))) return undefined;
  const date = dayjs(value);
  return date.isValid() ? date : undefined;
}

/** The date library would take the 31st of February for a day in March, and a word with a number for a year. */
function beginsWithDate(text: string) {
  const day = text.slice(0, 10);
  return dayjs(day).format('YYYY-MM-DD') === day;
}

/** A routine that writes dates by a pattern, always with English names; a missing or unreadable date as nothing. */
export function dateText(pattern: string) {
  return (value: DateValue) => localDate(value)?.format(pattern) ?? '';
}

/** As date fields and the back end have it, for the day here. */
export const calendarDate = dateText('YYYY-MM-DD');

const timeOfDay = dateText('h:mm A');

/** "14:05" as "2:05 PM"; on no day in particular, as an hour may be missing when the clocks change. */
export function clockTime(time: string | null | undefined) {
  return time ? timeOfDay(`2000-01-01T${time}`) : '';
}

/** Somebody's age, from the date of birth; none without a readable one. */
export const yearsSince = (value: DateValue) => {
  const date = localDate(value);
  return date && dayjs().diff(date, 'year');
};
