/*
 * Builds stored document records and takes in uploaded files, turning one it can't accept into a
 * `refusal` text instead of throwing.
 */
import { randomInt } from 'node:crypto';
import type { YesNoFlag } from '../src/records/content.ts';
import type { DocumentHeader, DocumentSource, PatientDocument } from '../src/records/document.ts';

export interface StoredDocument extends PatientDocument {
  header: DocumentHeader & { patientId: string };
  source: DocumentSource;
}

/**
 * `docId` has six digits, 100000 to 999999, as the upper bound of `randomInt` is excluded.
 */
export const storedDocument = (
  source: DocumentSource,
  header: StoredDocument['header'],
  url: string,
  practAccess: YesNoFlag,
): StoredDocument => ({ docId: randomInt(100_000, 1_000_000), header, url, practAccess, source });

const [MEGABYTE, LARGEST] = [1024 * 1024, 20];

/** A file that somebody has sent, as it came: the family sees what the hospital has. */
export function readDocument(file: File | string | undefined): Blob | { refusal: string } {
  if (!(file instanceof File) || !file.size) return { refusal: 'The file is empty. Please choose another one.' };
  // The limit itself still passes: 20 * 1,048,576 = 20,971,520 bytes.
  if (file.size > LARGEST * MEGABYTE) return { refusal: `Files may have up to ${LARGEST} megabytes.` };
  // Slicing copies no bytes but sets the type to PDF, whatever the sender declared.
  return file.slice(0, file.size, 'application/pdf');
}
