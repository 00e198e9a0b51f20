import type { MedicalReport, RecordType } from '../../src/records/report.ts';
import type { Visit } from '../../src/records/visit.ts';
import type { Block, Letter } from '../pdf.ts';
import type { LabValues } from './lab-tests.ts';
import type { PrescribedMedicine } from './medicines.ts';

/** One visit and all that came of it, as the samples tell it. */
export interface VisitStory {
  /** Before today. */
  daysAgo: number;
  /** "HH:mm" */
  time: string;
  /** `resourceId` of somebody in the directory, or id, "#" and name of somebody who isn't. */
  doctor: string;
  /** What differs from a visit to the doctor's consulting room. */
  visit?: Partial<Visit>;
  reports?: ReportStory[];
  medicines?: PrescribedMedicine[];
  /** What the doctor has written about the medicines. */
  advice?: string;
  /** Feedback that has been given: stars and words. `null`: nobody asks for any. */
  feedback?: [stars: number, words: string] | null;
}

export type ReportStory = {
  title: string;
  recordType: RecordType;
  /** Where it isn't the visit's doctor. */
  authorizedBy?: string;
  /** Days after the visit's first. */
  later?: number;
  pictures?: string[];
  documents?: Pick<Letter, 'title' | 'pages'>[];
} & (
  | { values: LabValues; /** Results in words. */ findings?: Record<string, string> }
  | { text: Block[][]; format: 'HTML' | 'PLAIN' | 'WEB' | 'PDF' | 'ARCHIVED' }
  | Pick<MedicalReport, 'context' | 'data' | 'meta'>
);

/** The note that a doctor writes after each consultation. */
export const consultation = (complaint: string, findings: string, plan: string): ReportStory => ({
  title: 'Consultation note',
  recordType: 'CLNT',
  format: 'HTML',
  text: [[{ heading: 'Complaint' }, complaint, { heading: 'Findings' }, findings, { heading: 'Plan' }, plan]],
});
