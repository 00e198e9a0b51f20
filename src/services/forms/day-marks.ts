import dayjs from 'dayjs';
import type { FormSection } from '../../records/form';
import { localDate } from '../../values/dates';

/** "Now" or "Tomorrow", as it was chosen. A day later the date stands alone: tomorrow would be another one. */
export function dayMark({ selected, selectedDay }: FormSection): string | undefined {
  const day = dayjs().add(selectedDay === 'now' ? 0 : 1, 'day');
  return localDate(String(selected ?? ''))?.isSame(day, 'day') ? selectedDay : undefined;
}
