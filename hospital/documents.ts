import { randomInt } from 'node:crypto';
import type { YesNoFlag } from '../src/records/content.ts';
import type { DocumentHeader, DocumentSource, PatientDocument } from '../src/records/document.ts';

export interface StoredDocument extends PatientDocument {
  header: DocumentHeader & { patientId: string };
  source: DocumentSource;
}

export const storedDocument = (
  source: DocumentSource,
  header: StoredDocument['header'],
  url: string,
  practAccess: YesNoFlag,
): StoredDocument => ({ docId: randomInt(100_000, 1_000_000), header, url, practAccess, source });

const [MEGABYTE, LARGEST] = [1024 * 1024, 20];
const STARTS = { PDF: '%PDF', JPEG: '\xff\xd8\xff', PNG: '\x89PNG' };

/** A file that somebody has sent, as a PDF. What it is stands in its first bytes: its name and type say nothing. */
export async function readDocument(file: File | string | undefined): Promise<Blob | { refusal: string }> {
  if (!(file instanceof File) || !file.size) return { refusal: 'The file is empty. Please choose another one.' };
  if (file.size > LARGEST * MEGABYTE) return { refusal: `Files may have up to ${LARGEST} megabytes.` };
  const bytes = new Uint8Array(await file.arrayBuffer());
  const start = String.fromCharCode(...bytes.subarray(0, 4));
  const kind = (Object.keys(STARTS) as (keyof typeof STARTS)[]).find((one) => start.startsWith(STARTS[one]));
  if (kind === 'PDF') return new Blob([bytes], { type: 'application/pdf' });
  if (!kind) return { refusal: 'We can keep PDF files and pictures only.' };
  return pictureOnPage(bytes, kind).catch(() => ({ refusal: 'This picture can’t be opened. Please take it again.' }));
}

async function pictureOnPage(bytes: Uint8Array, kind: string) {
  const { jsPDF } = await import('jspdf');
  const pdf = new jsPDF();
  const { width, height } = pdf.getImageProperties(bytes);
  const scale = Math.min(190 / width, 277 / height);
  pdf.addImage(bytes, kind, 10, 10, width * scale, height * scale, undefined, 'FAST');
  return new Blob([pdf.output('arraybuffer')], { type: 'application/pdf' });
}
