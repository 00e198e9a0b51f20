import type { FieldOutcome, FormDefinition, FormPatient } from './form';

/** Something that a patient's care plan asks for, often with a form to fill. */
export interface CarePlanTask extends FormPatient {
  taskId: string | number;
  taskSeqNo?: string | number;
  facilityId?: string;
  currentStatus: string;
  /** A task with this status is done. */
  statusOnCompletion?: string;
  /** The way that the task goes, in the hospital's order. */
  applicableStatus?: TaskStatus[];
  /** "" where there is no form. */
  noteTypeCode?: string;
  noteContent?: FormDefinition | null;
  taskdetailacsnno?: string | number;
  encSeq?: string | number;
  /** ISO 8601; without a zone it is the phone's local time. */
  dueByDttm?: string;
  taskDetails?: TaskDetails;
}

export interface TaskStatus {
  code: string;
  name: string;
  /** Its step; alternatives share one. */
  seqNo: number;
}

export interface TaskDetails {
  task_desc?: string;
  taskguidelines?: string;
  /** A link to a video. */
  educationalvideo?: string;
  /** Pictures, or the text "[]" for none. */
  educationalimage?: { image: string }[] | string;
}

/** Moves a task to another status and brings its form along. */
export interface TaskUpdate {
  entityId?: string;
  facilityId?: string;
  patientId: string;
  taskId: string | number;
  taskSeqNo?: string | number;
  currentStatus: string;
  /** The same as `currentStatus` for a form that isn't finished. */
  newStatus: string;
  /** The account. */
  updatedBy?: string | null;
  updatedDateTime: string;
  linkedNoteId: string | null;
  linkedNoteContent: FormDefinition | null;
  outcomes: FieldOutcome[] | null;
  /** The task's `taskdetailacsnno`. */
  taskdtlascnno?: string | number;
  /** The task's `encSeq`. */
  encounterSeq?: string | number;
}
