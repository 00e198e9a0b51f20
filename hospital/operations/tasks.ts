import type { TaskUpdate } from '../../src/records/task.ts';
import type { Account } from '../accounts.ts';
import { requireAnswers, requireAttachments } from '../forms/checks.ts';
import { failure, Refusal, success, type Call, type Operations } from '../operation.ts';
import { requireLinked } from '../patients.ts';
import type { State } from '../state.ts';

export const tasks = {
  getPatientTasks({ account }, { tasks }) {
    return success(tasks.filter((task) => account.linkedPatients.some(({ uhid }) => uhid === task.patientId)));
  },

  /** All of the updates or none. A form stays with its task: as a draft, or filled once the status has changed. */
  updateTaskStatus({ account, body }: Call<{ taskUpdates: TaskUpdate[] }>, state) {
    const changes = body.taskUpdates.map((update) => ({ update, task: find(state, account, update) }));
    if (changes.some(({ update, task }) => update.currentStatus !== task.currentStatus))
      return failure('This task has been changed meanwhile. Please open your tasks again.');
    for (const { update, task } of changes) {
      if (!task.applicableStatus?.some(({ code }) => code === update.newStatus))
        throw new Refusal('This task can’t be moved there.');
      const form = update.linkedNoteContent;
      if (!form && task.noteContent) throw new Refusal('The form of this task is missing.');
      if (form) requireAttachments(form, task.patientId, state.attachments);
      if (form && update.newStatus !== task.currentStatus) requireAnswers(form);
    }
    for (const { update, task } of changes)
      Object.assign(task, { currentStatus: update.newStatus, noteContent: update.linkedNoteContent });
    return success();
  },
} satisfies Operations;

/** The update has to name the line of the care plan too, as the task does. */
function find({ tasks }: State, account: Account, { patientId, taskId, taskdtlascnno }: TaskUpdate) {
  requireLinked(account, patientId);
  const task = tasks.find(
    (one) => one.patientId === patientId && one.taskId === taskId && one.taskdetailacsnno === taskdtlascnno,
  );
  if (!task) throw new Refusal('We don’t know this task.', 404);
  return task;
}
