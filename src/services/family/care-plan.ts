import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { Resource } from '../../pages/resource/resource';
import type { FieldOutcome, FormDefinition, FormEntry } from '../../records/form';
import { ServiceFailure } from '../../records/service';
import type { CarePlanTask, TaskUpdate } from '../../records/task';
import { sameId } from '../../values/lookups';
import { BackEnd } from '../calls/back-end';
import { Errands } from '../errands/errands';
import { newsText } from '../errands/news-text';
import { OnceOnly } from '../errands/once-only';
import { Unsent } from '../errands/unsent';
import { FormAttachments } from '../forms/attachments';
import { formContent } from '../forms/form-content';
import { sentForm } from '../forms/sent-form';
import { tidyForm } from '../forms/tidy-form';
import { Dialogs } from '../navigation/dialogs';

/** What a change of any task is about: there is one at a time. */
export const CARE_PLAN = 'care plan';

/** Tells tasks apart: two patients may have one with the same number, and so may two lines of one plan. */
export const taskKey = ({ patientId, taskId, taskSeqNo, taskdetailacsnno }: CarePlanTask) =>
  [patientId, taskId, taskSeqNo, taskdetailacsnno].join('/');

export const hasForm = ({ noteContent, noteTypeCode }: CarePlanTask) => !!noteContent && noteTypeCode !== '';

export interface TaskChange {
  newStatus: string;
  /** The task's form, if it has one. */
  entry?: FormEntry;
  outcomes?: FieldOutcome[];
}

/** What somebody has made of a task's form. */
interface UnsentForm {
  noteContent: FormDefinition;
  /** The questions and answers that the hospital had then. */
  original: string;
}

/** The tasks of the family's care plans. Each change is an errand. */
@Injectable({ providedIn: 'root' })
export class CarePlan {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly errands = inject(Errands);
  private readonly onceOnly = inject(OnceOnly);
  private readonly attachments = inject(FormAttachments);
  private readonly dialogs = inject(Dialogs);
  private readonly unsent = inject(Unsent);

  async read(): Promise<CarePlanTask[]> {
    const path = `${this.resource.method_activity}/getPatientTasks`;
    const tasks = await this.backEnd.list<CarePlanTask>('user', path);
    for (const task of tasks) tidyForm(task.noteContent);
    return tasks;
  }

  /** The task as it is by now: since the list was read, a relative may have filled its form, or finished it. */
  async readAgain(task: CarePlanTask): Promise<CarePlanTask | undefined> {
    return (await this.read()).find((one) => taskKey(one) === taskKey(task));
  }

  /** The task's form as far as it has been filled. The task itself keeps the hospital's. */
  async formOf(task: CarePlanTask): Promise<FormEntry> {
    const noteContent = (await this.unsentForm(task)) ?? structuredClone(task.noteContent!);
    return { noteCode: task.noteTypeCode, noteContent };
  }

  /** Keeps a form with answers in it. One that was only looked at may change at the hospital. */
  keepForm(task: CarePlanTask, entry: FormEntry) {
    void this.unsent.keep(taskKey(task), this.toKeep(task, entry));
  }

  private toKeep(task: CarePlanTask, { noteContent }: FormEntry): UnsentForm {
    return { noteContent, original: formContent(task.noteContent) };
  }

  /** Whether a nurse or a relative has changed the form since: sending this one would undo that. */
  private isChanged(task: CarePlanTask, { noteContent, original }: UnsentForm): boolean {
    // It may have arrived, though no answer said so.
    return ![original, formContent(noteContent)].includes(formContent(task.noteContent));
  }

  /** What was written in an earlier form is there still: the user decides. */
  private async unsentForm(task: CarePlanTask): Promise<FormDefinition | undefined> {
    const unsent = await this.unsent.of<UnsentForm>(taskKey(task));
    if (!unsent || !this.isChanged(task, unsent)) return unsent?.noteContent;
    const { labels } = this.resource;
    const question = { header: labels.ttl_form_changed, message: labels.msg_form_changed };
    const wantsNew = await this.dialogs.confirm(question, labels.btn_form_changed_keep, labels.btn_form_changed_new);
    return wantsNew ? undefined : unsent.noteContent;
  }

  /** Brings the news of it, for the page to which the tasks close. */
  update(task: CarePlanTask, { newStatus, entry, outcomes }: TaskChange) {
    const { entity: entityId, personId: updatedBy, labels, dir } = this.resource;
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
      linkedNoteContent: entry ? sentForm(entry.noteContent) : null,
      outcomes: outcomes ?? null,
      taskdtlascnno: taskdetailacsnno,
      encounterSeq: encSeq,
    };
    const about = [task.taskDetails?.task_desc, task.patientInfo?.patientName];
    // Nobody shall take a form for finished that they have only saved.
    const news = sameId(newStatus, currentStatus) ? labels.msg_form_saved : `✓ ${task.taskDetails?.task_desc ?? ''}`;
    return this.errands.run({
      subject: CARE_PLAN,
      deed: taskKey(task),
      about,
      news,
      kept: entry && labels.msg_form_kept,
      send: async () => {
        await (entry ? this.sendForm(task, entry, update) : this.send(task, update));
        return newsText(news, about, dir);
      },
    });
  }

  private async sendForm(task: CarePlanTask, entry: FormEntry, update: TaskUpdate) {
    const filled = this.toKeep(task, entry);
    await this.unsent.send(taskKey(task), filled, async () => {
      const now = await this.readAgain(task);
      if (now && this.isChanged(now, filled)) throw new ServiceFailure(this.resource.labels.msg_task_changed);
      await this.send(task, update);
    });
    await this.attachments.release([entry]);
  }

  private send(task: CarePlanTask, update: TaskUpdate) {
    const path = `${this.resource.method_activity}/updateTaskStatus`;
    const isUpdated = () => this.isUpdated(task, update);
    return this.onceOnly.perform(path, { taskUpdates: [update] }, isUpdated, `task/${taskKey(task)}`);
  }

  /** Whether the hospital has the task as it was sent: a relative may have moved it there with other answers. */
  private async isUpdated(task: CarePlanTask, { newStatus, linkedNoteContent }: TaskUpdate): Promise<boolean> {
    const found = await this.readAgain(task);
    if (!found || !sameId(found.currentStatus, newStatus)) return false;
    return !linkedNoteContent || formContent(found.noteContent) === formContent(linkedNoteContent);
  }
}
