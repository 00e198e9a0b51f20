import type { CarePlanTask, TaskStatus } from '../../records/task';
import { sameId } from '../../values/lookups';
import { tidyList } from '../../values/tidy-list';

export const isDone = ({ currentStatus, statusOnCompletion }: CarePlanTask) =>
  sameId(currentStatus, statusOnCompletion);

const statusOf = ({ applicableStatus, currentStatus }: CarePlanTask) =>
  tidyList(applicableStatus).findLast(({ code }) => sameId(code, currentStatus));

export const statusName = (task: CarePlanTask) => statusOf(task)?.name;

/** Where a task can go from here: the alternatives of its next step. A task that is done goes nowhere. */
export function getAvailStatus(task: CarePlanTask): TaskStatus[] {
  const { applicableStatus, currentStatus } = task;
  const way = tidyList(applicableStatus);
  const current = statusOf(task);
  if (!current || isDone(task)) return [];
  const ahead = way.filter(({ code, seqNo }) => !sameId(code, currentStatus) && Number(seqNo) >= Number(current.seqNo));
  return ahead.filter(({ seqNo }) => sameId(seqNo, ahead[0].seqNo));
}
