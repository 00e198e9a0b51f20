import { randomUUID } from 'node:crypto';
import type { FormDefinition } from '../../src/records/form.ts';
import { Refusal } from '../operation.ts';
import type { State } from '../state.ts';

/** Pictures, files and signatures of forms. Forms name them by a path; an address to open one is made when asked for. */
export class FormAttachments {
  private readonly attachments = new Map<string, { patientId: string; file: File }>();

  keep(patientId: string, file: File) {
    const path = `forms/${patientId}/${randomUUID()}`;
    this.attachments.set(path, { patientId, file });
    return path;
  }

  find(path: string) {
    return this.attachments.get(path);
  }
}

/** Refuses a form that names a picture, file or signature which hasn't arrived for this patient. */
export function requireAttachments({ topics = [] }: FormDefinition, patientId: string, { attachments }: State) {
  const paths = topics
    .flatMap(({ sections = [] }) => sections)
    .filter(({ type, selected }) => selected && ['photo', 'file', 'draw'].includes(type))
    .flatMap(({ selected }) => selected as string | string[]);
  if (paths.some((path) => attachments.find(path)?.patientId !== patientId))
    throw new Refusal('A picture or file of this form hasn’t arrived. Please send the form again.');
}
