import type { CarePlanTask, TaskStatus } from '../../records/task';
import { sameId } from '../../values/lookups';
import { tidyList } from '../../values/tidy-list';

/** Where a task can go from here: the alternatives of its next step. A task that is done goes nowhere. */
export function getAvailStatus({ applicableStatus, currentStatus, statusOnCompletion }: CarePlanTask): TaskStatus[] {
  const way = tidyList(applicableStatus);
  const current = way.findLast(({ code }) => sameId(code, currentStatus));
  if (!current || sameId(currentStatus, statusOnCompletion)) return [];
  const ahead = way.filter(({ code, seqNo }) => !sameId(code, currentStatus) && Number(seqNo) >= Number(current.seqNo));
  return ahead.filter(({ seqNo }) => sameId(seqNo, ahead[0].seqNo));
}
