import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';

dayjs.extend(advancedFormat);
dayjs.extend(customParseFormat);

/** The two forms in which documents are dated: as the upload page proposes today, and as somebody has picked the day. */
const FORMS = ['DD-MMM-YYYY', 'YYYY-MM-DD'];

/** "05-Mar-2024" or "2024-03-05" as "Tue, Mar 5th 2024"; nothing for a missing or unreadable date. */
export function documentDate(text: string | undefined) {
  const date = dayjs(text || '', FORMS, true);
  return date.isValid() ? date.format('ddd, MMM Do YYYY') : '';
}
