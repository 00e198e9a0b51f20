import type { FormSection } from '../../records/form';
import { dateText } from '../../values/dates';
import { canBeAnswered } from './fields';
import { tickedTexts } from './ticks';

export const getDateOnly = dateText('DD MMM YY');
export const getFormattedTime = dateText('hh:mm a');
export const getFormattedDate = dateText('DD MMM YY hh:mm a');

/** How the types of answers read that are dates. */
const DATES: Partial<Record<FormSection['type'], (value: string) => string>> = {
  date: getDateOnly,
  time: getFormattedTime,
  dateAndTime: getFormattedDate,
  dateTimeSegment: getFormattedDate,
};

export const isDate = ({ type }: FormSection) => type in DATES;

/** An answer in a few words; pictures, files and drawings have none. */
export function answerText(section: FormSection): string {
  const { type, selected, selectedOther } = section;
  if (!canBeAnswered(section) || ['photo', 'file', 'draw'].includes(type)) return '';
  if (type === 'toggle') return selected === true ? 'Yes' : selected === false ? 'No' : String(selected ?? '');
  if (type === 'check') return tickedTexts(section).join(', ');
  return DATES[type]?.(String(selected ?? '')) || [selected ?? [], selectedOther || []].flat().join(', ');
}
