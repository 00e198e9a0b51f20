import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { dayText } from '../../values/dates';

dayjs.extend(advancedFormat);

/** "05-Mar-2024", as the upload page proposes today, or "2024-03-05", as somebody has picked it: "Tue, Mar 5th 2024". */
export const documentDate = dayText('ddd, MMM Do YYYY');
