import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { type DateValue, localDate } from './dates';
import { writtenText } from './written-text';

dayjs.extend(relativeTime);

/** "in 2 hours", in English as all dates. One that can't be read shows as it was written, a missing one as nothing. */
export const timeFromNow = (value: DateValue) => localDate(value)?.fromNow() ?? writtenText(value);

/** "3 months ago": the same for what has happened, also where the hospital's clock is ahead of this phone's. */
export function timeAgo(value: DateValue) {
  const moment = localDate(value);
  return timeFromNow(moment?.isAfter(dayjs()) ? dayjs() : (moment ?? value));
}
