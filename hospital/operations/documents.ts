import type { YesNoFlag } from '../../src/records/content.ts';
import type { DocumentHeader, DocumentSource, DocumentUpdate } from '../../src/records/document.ts';
import type { Account } from '../accounts.ts';
import { readDocument, storedDocument } from '../documents.ts';
import { failure, Refusal, success, type Call, type Operations } from '../operation.ts';
import { requireLinked } from '../patients.ts';
import type { State } from '../state.ts';

interface DocumentUpload extends Required<DocumentHeader> {
  upload?: File;
  practAccess: YesNoFlag;
}

export const documents = {
  getreports({ account, body }: Call<{ patientId: string; source: DocumentSource }>, state) {
    const { patientId, source } = body;
    requireLinked(account, patientId);
    return success(state.documents.filter((one) => one.header.patientId === patientId && one.source === source));
  },

  async document({ account, body }: Call<DocumentUpload>, state) {
    const { upload, practAccess, category, note, reportDate, patientId } = body;
    requireLinked(account, patientId);
    if (!isKnown(state, category) || !note) return failure('Please say what kind of document this is.');
    const file = readDocument(upload);
    if ('refusal' in file) return failure(file.refusal);
    const header = { category, note, reportDate, patientId, personId: account.personId };
    state.documents.unshift(storedDocument('PAT', header, state.files.keep(file), practAccess));
    return success();
  },

  updatereport({ account, body }: Call<DocumentUpdate>, state) {
    const { docId, docType, header, practAccess } = body;
    const document = find(state, account, docId);
    if (!isKnown(state, docType)) return failure('Please say what kind of document this is.');
    Object.assign(document.header, { category: docType, note: header.note });
    document.practAccess = practAccess;
    return success();
  },

  removereport({ account, body }: Call<{ docId: string | number }>, state) {
    const document = find(state, account, body.docId);
    state.documents = state.documents.filter((one) => one !== document);
    return success();
  },
} satisfies Operations;

function find({ documents }: State, account: Account, docId: string | number) {
  const document = documents.find((one) => String(one.docId) === String(docId));
  if (!document) throw new Refusal('This document is no longer there.', 404);
  requireLinked(account, document.header.patientId);
  return document;
}

const isKnown = ({ content }: State, category: string) =>
  content.masters.list.find(({ domain }) => domain === 'REPORT_TYPE')?.codes.some(({ code }) => code === category) ===
  true;
