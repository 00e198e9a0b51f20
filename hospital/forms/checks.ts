import type { FormDefinition } from '../../src/records/form.ts';
import { Refusal } from '../operation.ts';
import type { FormAttachments } from './attachments.ts';

/** Refuses a form that names a picture, file or signature which hasn't arrived for this patient. */
export function requireAttachments({ topics = [] }: FormDefinition, patientId: string, attachments: FormAttachments) {
  const paths = topics
    .flatMap(({ sections = [] }) => sections)
    .filter(({ type, selected }) => selected && ['photo', 'file', 'draw'].includes(type))
    .flatMap(({ selected }) => selected as string | string[]);
  if (paths.some((path) => attachments.find(path)?.patientId !== patientId))
    throw new Refusal('A picture or file of this form hasn’t arrived. Please send the form again.');
}

/** Refuses a form without an answer that is needed whatever the others are. */
export function requireAnswers({ topics = [] }: FormDefinition) {
  const missing = topics
    .filter(({ conditional, multiple }) => !conditional && !multiple)
    .flatMap(({ sections = [] }) => sections)
    .find(({ mandatory, conditional, selected }) => mandatory === 'true' && !conditional && selected == null);
  if (missing) throw new Refusal('An answer is missing. Please look for the fields with a star.');
}
