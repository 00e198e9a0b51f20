import dayjs from 'dayjs';
import type { SchedulerControls } from '../../records/content';
import { openWeekdays } from '../../values/weekdays';

/** The next dates on which a doctor works, today among them; none when no weekday is a working day. */
export function workingDates({ daysAvailable }: Pick<SchedulerControls, 'daysAvailable'>, count: number): string[] {
  const works = openWeekdays(daysAvailable);
  if (!works.includes(true)) return [];
  const dates: string[] = [];
  const noon = dayjs().hour(12);
  for (let day = noon; dates.length < count; day = day.add(1, 'day')) {
    if (works[day.day()]) dates.push(day.format('YYYY-MM-DD'));
  }
  return dates;
}
