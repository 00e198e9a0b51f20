import type { OpenDays, Weekday } from '../records/content';

const WEEKDAYS: Weekday[] = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];

const SWITCH: Partial<Record<string, boolean>> = { true: true, 1: true, false: false, 0: false };

/** Whether something takes place on the day; undefined where nothing is said of it. */
export const isOpenOn = (day: Weekday, days: OpenDays | undefined) => SWITCH[String(days?.[day])];

/** For each weekday, Sunday first, whether something takes place then. */
export const openWeekdays = (days: OpenDays | undefined) => WEEKDAYS.map((day) => isOpenOn(day, days) === true);
