import type { OpenDays, Weekday } from '../records/content';

const WEEKDAYS: Weekday[] = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];

/** For each weekday, Sunday first, whether something takes place then. */
export const openWeekdays = (days: OpenDays | undefined) =>
  WEEKDAYS.map((day) => ['true', '1'].includes(String(days?.[day])));
