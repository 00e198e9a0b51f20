import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { type DateValue, localDate } from './dates';

dayjs.extend(relativeTime);

/** "3 months ago", in English as all dates; nothing for a missing or unreadable one. */
export const timeAgo = (value: DateValue) => localDate(value)?.fromNow() ?? '';
