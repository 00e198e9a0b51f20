import type { FormSection } from '../../records/form';
import type { Labels } from '../../records/labels';
import { dateText } from '../../values/dates';
import { tidyList } from '../../values/tidy-list';
import { chosenTexts } from './chosen-options';
import { canBeAnswered, controlsOf, hasAnswer, isSwitchedOn } from './fields';
import { tickedTexts } from './ticks';

const getDateOnly = dateText('DD MMM YY');
const getFormattedTime = dateText('hh:mm a');
const getFormattedDate = dateText('DD MMM YY hh:mm a');

/** How the types of answers read that are dates. */
const DATES: Partial<Record<FormSection['type'], (value: string) => string>> = {
  date: getDateOnly,
  time: getFormattedTime,
  dateAndTime: getFormattedDate,
  dateTimeSegment: getFormattedDate,
};

export const isDate = ({ type }: FormSection) => type in DATES;

export const dateWords = ({ type, selected }: FormSection) => DATES[type]?.(String(selected ?? '')) ?? '';

/** An answer in a few words; pictures, files and drawings have none. */
export function answerText(section: FormSection, { msg_yes, msg_no }: Labels): string {
  const { type, selected, selectedOther } = section;
  if (!canBeAnswered(section) || ['photo', 'file', 'draw'].includes(type)) return '';
  if (type === 'toggle' && hasAnswer(section)) return isSwitchedOn(section) ? msg_yes : msg_no;
  if (type === 'timePeriod' && hasAnswer(section)) return `${selected}  ${getSelectedDropDown(section)}`;
  if (type === 'check') return tickedTexts(section).join(', ');
  return dateWords(section) || [...chosenTexts(section), selectedOther].filter(Boolean).join(', ');
}

/** The unit of a time period: the chosen one, or else the one that the form proposes. */
function getSelectedDropDown(section: FormSection): string {
  const options = tidyList(controlsOf(section).dropdownOptions);
  return section.dropdownOptionSelected || options.find((option) => option.default)?.name || '';
}
