import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type {
  DocumentHeader,
  DocumentSource,
  DocumentUpdate,
  ListedDocument,
  NewDocument,
  PatientDocument,
} from '../../records/document';
import type { ServiceReply } from '../../records/service';
import { sameId } from '../../values/lookups';
import { accepted, BackEnd, orNone, replyList } from '../calls/back-end';
import { Errands } from '../errands/errands';
import { newsText } from '../errands/news-text';
import { OnceOnly } from '../errands/once-only';
import { Unsent } from '../errands/unsent';
import { Dialogs } from '../navigation/dialogs';

/** How long a success is told before its page closes. */
const NOTICE = 1500;

/** What an errand is about that adds a document to this patient's records: one at a time. */
export const uploadSubject = (uhid: string) => `document/new/${uhid}`;

export const documentSubject = ({ docId }: PatientDocument) => `document/${docId}`;

/** The documents in the family's records. Each change is an errand. */
@Injectable({ providedIn: 'root' })
export class Documents {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly errands = inject(Errands);
  private readonly dialogs = inject(Dialogs);
  private readonly unsent = inject(Unsent);
  private readonly onceOnly = inject(OnceOnly);

  /** The documents in a patient's records that come from one source. */
  async list(uhid: string, source: DocumentSource): Promise<ListedDocument[]> {
    return (await orNone(this.getReports(uhid, source))) ?? [];
  }

  /**
   * Makes the file and sends it, always under the name and type of a PDF. What it is made of waits as `Unsent` under the
   * draft's name until the hospital has taken it. Ends when the user has read that it is stored.
   */
  upload(
    makeFile: () => Promise<Blob>,
    { patientId, ...document }: NewDocument,
    draft: { name: string; content: object },
  ) {
    const { personId, labels, dir } = this.resource;
    const texts = { filename: 'random.pdf', personId: personId ?? '', patientId, ...document };
    const send = async () => this.sendFile(await makeFile(), texts);
    return this.errands.run({
      subject: uploadSubject(patientId),
      about: this.inWords({ ...document, patientId }),
      // The list that shows next may be somebody else's.
      news: newsText(labels.msg_upload_complete, [document.note, this.resource.getPatientName(patientId)], dir),
      thanks: NOTICE,
      send: () =>
        this.unsent.send(draft.name, draft.content, () => this.dialogs.whileLoading(labels.msg_upload_progress, send)),
    });
  }

  /** Ends when the user has read that the change is stored. */
  update(document: ListedDocument, update: DocumentUpdate) {
    return this.errands.run({
      subject: documentSubject(document),
      about: this.inWords(document.header),
      deed: 'update',
      news: this.newsOf(document, update),
      thanks: NOTICE,
      send: () => this.perform('updatereport', document, update, (found) => !!found && isAsSent(found, update)),
    });
  }

  remove(document: ListedDocument) {
    return this.errands.runAside({
      subject: documentSubject(document),
      about: this.inWords(document.header),
      deed: 'remove',
      news: this.resource.labels.msg_document_removed,
      send: () => this.perform('removereport', document, { docId: document.docId }, (found) => !found),
    });
  }

  private async sendFile(file: Blob, texts: NewDocument & Record<string, string>) {
    const pdf = file.slice(0, file.size, 'application/pdf');
    const path = `${this.resource.method_persons}/document`;
    const send = async () => accepted(await this.backEnd.upload<ServiceReply | null>(path, pdf, 'random.pdf', texts));
    const { patientId, category, note } = texts;
    await this.onceOnly.add(`document/sent/${JSON.stringify([patientId, category, note, pdf.size])}`, send, {
      read: () => this.getReports(patientId, 'PAT'),
      id: ({ docId }) => docId,
      isSame: ({ header }) => header.category === category && header.note === note,
    });
  }

  /** Lists what has come, whatever the status says of it. An entry that says nothing about itself can't be listed. */
  private async getReports(patientId: string, source: DocumentSource): Promise<ListedDocument[]> {
    const path = `${this.resource.method_persons}/getreports`;
    const reply = await this.backEnd.call<ServiceReply<PatientDocument[]> | null>('user', path, { patientId, source });
    const documents = replyList(Array.isArray(reply?.data) ? reply.data : accepted(reply));
    return documents.filter(({ header }) => header).map((document) => ({ ...document, uhid: patientId, source }));
  }

  private inWords({ patientId, category, note, reportDate }: DocumentHeader) {
    const { resource } = this;
    const kind = resource.getReportTypeName(category);
    return [resource.getPatientName(patientId), note || kind, resource.getFormattedDate(reportDate)];
  }

  private newsOf({ header }: PatientDocument, { docType }: DocumentUpdate): string {
    const { msg_tst_edit_success, msg_tst_move, msg_successfully } = this.resource.labels;
    if (docType === header.category) return msg_tst_edit_success;
    return msg_tst_move + this.resource.getReportTypeName(docType) + msg_successfully;
  }

  /** @param isDone looks at the document as the hospital has it by then. */
  private perform(
    operation: string,
    { docId, uhid, source }: ListedDocument,
    body: object,
    isDone: (found?: PatientDocument) => boolean,
  ) {
    const look = async () => isDone((await this.getReports(uhid, source)).find((one) => sameId(one.docId, docId)));
    return this.onceOnly.perform(`${this.resource.method_persons}/${operation}`, body, look);
  }
}

const isAsSent = (
  { header, practAccess }: PatientDocument,
  { docType, header: sent, practAccess: access }: DocumentUpdate,
) => header.category === docType && header.note === sent.note && practAccess === access;
