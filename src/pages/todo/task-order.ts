import dayjs, { type Dayjs } from 'dayjs';
import type { CarePlanTask } from '../../records/task';
import { endMoment } from '../../values/dates';
import { groupBy } from '../../values/group-by';
import { sortedBy } from '../../values/sorted-by';
import { timeFromNow } from '../../values/time-ago';
import { writtenText } from '../../values/written-text';

/** Until when a task is due: until the day is over where the hospital gives no time. */
const dueMoment = ({ dueByDttm }: CarePlanTask) => endMoment(dueByDttm);

/** The tasks that come first in a list are due first; those without a readable date come last. */
export function inOrder(tasks: CarePlanTask[]): CarePlanTask[] {
  return sortedBy(tasks, (task) => dueMoment(task)?.valueOf() ?? Number.MAX_VALUE);
}

interface TaskDay {
  day: Dayjs;
  tasks: CarePlanTask[];
}

/** The days on which something is due. What is overdue stands under today, and so does what has no date. */
export function byDay(tasks: CarePlanTask[], now = dayjs()): TaskDay[] {
  const dayOf = (task: CarePlanTask) => {
    const due = dueMoment(task);
    return due?.isAfter(now) ? due.startOf('day') : now.startOf('day');
  };
  const days = groupBy(tasks, dayOf).map((group) => ({ day: dayOf(group[0]), tasks: group }));
  return days.toSorted((one, other) => one.day.diff(other.day));
}

type DueState = 'overdue' | 'dueWithinHour' | 'dueLater';

export function dueState(task: CarePlanTask, now = dayjs()): DueState | undefined {
  const due = dueMoment(task);
  if (!due) return undefined;
  if (due.isBefore(now)) return 'overdue';
  return due.diff(now, 'hour', true) < 1 ? 'dueWithinHour' : 'dueLater';
}

/** "in 2 hours"; a date that can't be read as the hospital wrote it. */
export const dueText = (task: CarePlanTask) => timeFromNow(dueMoment(task)) || writtenText(task.dueByDttm);
