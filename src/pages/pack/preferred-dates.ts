import dayjs from 'dayjs';
import type { OfferFacility } from '../../records/content';
import { localDate } from '../../values/dates';
import { openWeekdays } from '../../values/weekdays';

/**
 * The days on which an offer can be had, the first one first. `maxRequestDaysAhead` counts all days from today on, also
 * those on which it can't. A missing end counts as now.
 */
export function preferredDates({ starts, expires, controls }: Partial<OfferFacility> = {}): string[] {
  const { daysAvailable, maxRequestDaysAhead } = controls ?? {};
  const isOpen = openWeekdays(daysAvailable);
  const now = dayjs();
  const [start, end] = [starts, expires].map((bound) => (bound ? localDate(bound) : now));
  const dates: string[] = [];
  if (!start || !end) return dates;
  for (let ahead = 0; ahead < Number(maxRequestDaysAhead); ahead++) {
    const day = now.add(ahead, 'day');
    if (!day.isBefore(end)) break;
    if (day.isAfter(start) && isOpen[day.day()]) dates.push(day.format('YYYY-MM-DD'));
  }
  return dates;
}
