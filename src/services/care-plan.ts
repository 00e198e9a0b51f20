import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { Resource } from '../pages/resource/resource';
import type { FieldOutcome, FormDefinition, FormEntry } from '../records/form';
import type { CarePlanTask, TaskUpdate } from '../records/task';
import { BackEnd, replyList } from './back-end';
import { Errands } from './errands';
import { topicsOf } from './forms/fields';
import { Session } from './session';

/** What a change of any task is about: there is one at a time. */
export const CARE_PLAN = 'care plan';

/** Tells tasks apart. */
export const taskKey = ({ taskId, taskSeqNo }: CarePlanTask) => `${taskId}/${taskSeqNo}`;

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
  /** Forms that somebody has begun to fill and that haven't reached the hospital, by task. */
  private readonly begun = new Map<string, FormDefinition>();

  constructor() {
    inject(Session).personLeft.subscribe(() => this.begun.clear());
  }

  async read(): Promise<CarePlanTask[]> {
    const path = `${this.resource.method_activity}/getPatientTasks`;
    const tasks = replyList(await this.backEnd.perform<CarePlanTask[]>('user', path));
    for (const task of tasks) task.noteContent = this.begun.get(taskKey(task)) ?? task.noteContent;
    return tasks;
  }

  /** Hands out the task's form to be filled, if it has one. What is entered is kept until the hospital has it. */
  beginForm(task: CarePlanTask): FormEntry | undefined {
    const { noteTypeCode: noteCode, noteContent } = task;
    if (!noteContent || noteCode === '') return undefined;
    const entry = { noteCode, noteContent };
    // One that can't be read must not stand in the way of a better one.
    if (topicsOf(entry).length) this.begun.set(taskKey(task), noteContent);
    return entry;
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
        await this.backEnd.perform('user', `${method_activity}/updateTaskStatus`, { taskUpdates: [update] });
        this.begun.delete(taskKey(task));
      },
    });
  }
}
