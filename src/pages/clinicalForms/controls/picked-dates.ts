import dayjs from 'dayjs';
import type { FormSection } from '../../../records/form';
import { datePart } from '../../../values/dates';

type Picker = 'date' | 'time' | 'datetime-local';

/** What a browser's picker works with, by its kind. */
const PATTERNS: Record<Picker, string> = {
  date: 'YYYY-MM-DD',
  time: 'HH:mm',
  'datetime-local': 'YYYY-MM-DDTHH:mm',
};

export const pickerOf = ({ type }: FormSection): Picker =>
  type === 'date' || type === 'time' ? type : 'datetime-local';

/** Where the picker starts: at the answer, if there is one. */
export const pickerValue = (section: FormSection) =>
  datePart(PATTERNS[pickerOf(section)])(String(section.selected ?? ''));

/** Takes what was picked on this phone's calendar and clock; "" if the user has cleared it there. */
export function pick(section: FormSection, value: string) {
  // It isn't the "Now" or "Tomorrow" that was chosen before.
  delete section.selectedDay;
  const moments: Record<Picker, string> = {
    // At noon, the day is the same nearly everywhere.
    date: `${value}T12:00`,
    time: `${dayjs().format(PATTERNS.date)}T${value}`,
    'datetime-local': value,
  };
  section.selected = value && dayjs(moments[pickerOf(section)]).toISOString();
}
