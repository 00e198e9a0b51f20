import type { Visit } from '../../records/visit';
import { dateText, type DateValue } from '../../values/dates';

const weekdayAndTime = dateText('dddd, hh:mm\u00a0a');
const day = dateText('ddd,\u00a0MMM\u00a0DD');

/** When it was, beside the date of its first day; a stay that isn't over has no last day unless one is given. */
export function visitTime({ patientClass, admnDate, dischargeDate }: Partial<Visit>, openEnd?: DateValue): string {
  if (patientClass === 'OP') return weekdayAndTime(admnDate);
  if (patientClass !== 'IP') return '';
  const start = day(admnDate);
  return [start, day(dischargeDate || (start && openEnd))].filter((text) => text).join(' - ');
}
