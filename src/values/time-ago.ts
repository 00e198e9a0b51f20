import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { type DateValue, localDate } from './dates';
import { writtenText } from './written-text';

dayjs.extend(relativeTime);

/** "3 months ago", in English as all dates. One that can't be read shows as it was written, a missing one as nothing. */
export const timeAgo = (value: DateValue) => localDate(value)?.fromNow() ?? writtenText(value);
