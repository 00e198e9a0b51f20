import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { Resource } from '../pages/resource/resource';
import type { FieldOutcome, FormDefinition, FormEntry } from '../records/form';
import type { CarePlanTask, TaskUpdate } from '../records/task';
import { BackEnd, replyList } from './back-end';
import { Errands } from './errands';
import { FormAttachments } from './forms/attachments';
import { tidyForm } from './forms/tidy-form';
import { Unsent } from './unsent';

/** What a change of any task is about: there is one at a time. */
export const CARE_PLAN = 'care plan';

/** Tells tasks apart: two patients may have one with the same number, and so may two lines of one plan. */
export const taskKey = ({ patientId, taskId, taskSeqNo, taskdetailacsnno }: CarePlanTask) =>
  [patientId, taskId, taskSeqNo, taskdetailacsnno].join('/');

/** Says that a change of the task has reached the hospital. */
export const taskNews = ({ taskDetails }: CarePlanTask) => `✓ ${taskDetails?.task_desc ?? ''}`;

export interface TaskChange {
  newStatus: string;
  /** The task's form, if it has one. */
  entry?: FormEntry;
  outcomes?: FieldOutcome[];
}

/** The tasks of the family's care plans. Each change is an errand. */
@Injectable({ providedIn: 'root' })
export class CarePlan {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly errands = inject(Errands);
  private readonly attachments = inject(FormAttachments);
  /** Forms with answers, by task. */
  private readonly unsent = new Unsent<FormDefinition | undefined>();

  async read(): Promise<CarePlanTask[]> {
    const path = `${this.resource.method_activity}/getPatientTasks`;
    const tasks = replyList(await this.backEnd.perform<CarePlanTask[]>('user', path));
    for (const { noteContent } of tasks) tidyForm(noteContent);
    return tasks;
  }

  /** The task's form, if it has one, as far as it has been filled. */
  formOf(task: CarePlanTask): FormEntry | undefined {
    const { noteTypeCode: noteCode } = task;
    const noteContent = this.unsent.of(taskKey(task)) ?? task.noteContent;
    return noteContent && noteCode !== '' ? { noteCode, noteContent } : undefined;
  }

  /** Keeps a form that was left with answers in it. One that was only looked at may change at the hospital. */
  keepForm(task: CarePlanTask, { noteContent }: FormEntry) {
    this.unsent.keep(taskKey(task), noteContent);
  }

  update(task: CarePlanTask, { newStatus, entry, outcomes }: TaskChange) {
    const { entity: entityId, personId: updatedBy, method_activity } = this.resource;
    const { facilityId, patientId, taskId, taskSeqNo, currentStatus, taskdetailacsnno, encSeq } = task;
    const update: TaskUpdate = {
      entityId,
      facilityId,
      patientId,
      taskId,
      taskSeqNo,
      currentStatus,
      newStatus,
      updatedBy,
      updatedDateTime: dayjs().format(),
      linkedNoteId: entry?.noteCode ?? null,
      linkedNoteContent: entry?.noteContent ?? null,
      outcomes: outcomes ?? null,
      taskdtlascnno: taskdetailacsnno,
      encounterSeq: encSeq,
    };
    return this.errands.run({
      subject: CARE_PLAN,
      deed: taskKey(task),
      news: taskNews(task),
      send: async () => {
        await this.unsent.send(taskKey(task), entry?.noteContent, () =>
          this.backEnd.perform('user', `${method_activity}/updateTaskStatus`, { taskUpdates: [update] }),
        );
        if (entry) await this.attachments.release([entry], patientId);
      },
    });
  }
}
