import dayjs from 'dayjs';
import { endMoment } from '../../values/dates';
import type { ChosenTime } from './appointment-bodies';

/** Whether a time to book has passed, or a day on which an appointment is asked for. */
export function isOver({ dateId, timeId }: Pick<ChosenTime, 'dateId' | 'timeId'>): boolean {
  return !!endMoment(timeId ? `${dateId}T${timeId}` : dateId)?.isBefore(dayjs());
}
