import dayjs from 'dayjs';
import type { State } from './state.ts';

const MONTHS = 120;

/** Adds the same again for each month of ten years. */
export const everyMonth = <Entry>(entries: Entry[], earlier: (entry: Entry, days: number) => Entry): Entry[] => [
  ...entries,
  ...Array.from({ length: MONTHS - 1 }, (_, month) => entries.map((entry) => earlier(entry, (month + 1) * 30))).flat(),
];

/** The families have had tasks, documents and requests for ten years. */
export function addTenYears(state: State) {
  let id = 1_000_000;
  const before = (date: string | null | undefined, days: number) =>
    dayjs(date).subtract(days, 'days').format('YYYY-MM-DDTHH:mm:ss');

  state.tasks = everyMonth(state.tasks, (task, days) => ({
    ...structuredClone(task),
    taskId: id++,
    dueByDttm: before(task.dueByDttm, days),
  }));
  state.documents = everyMonth(state.documents, ({ header, ...document }, days) => ({
    ...document,
    docId: id++,
    header: { ...header, reportDate: before(header.reportDate, days) },
  }));
  for (const account of state.accounts)
    account.requests = everyMonth(account.requests, (request, days) => {
      const dttm = before(request.dttm, days);
      return { ...request, reqId: id++, dttm, addedDate: dttm };
    });
}
