import type { YesNoFlag } from './content';

/** Who put a document into a patient's records: the hospital's doctors, or the family. */
export type DocumentSource = 'MED' | 'PAT';

/** A file that stands in a patient's records. */
export interface PatientDocument {
  /** Goes back exactly as it came. */
  docId: string | number;
  header: DocumentHeader;
  /** Opens without a token. */
  url: string;
  /** The patient's doctors may see it. */
  practAccess?: YesNoFlag;
}

/** One that the app has read, with what was asked for: whose documents, and who put them there. */
export interface ListedDocument extends PatientDocument {
  uhid: string;
  source: DocumentSource;
}

export interface DocumentHeader {
  /** A code of the master domain `REPORT_TYPE`: "LAB", "RAD", "OTH", "CLN" or "PRE". */
  category: string;
  note?: string;
  /** "DD-MMM-YYYY" or "YYYY-MM-DD", as the upload sent it; from elsewhere also with a time. */
  reportDate?: string;
  /** The account that the document came from. */
  personId?: string;
  /** The patient's UHID. */
  patientId?: string;
}

/** What goes along with a file that the family adds. */
export type NewDocument = Required<Omit<DocumentHeader, 'personId'>> & { reporter: string; practAccess: YesNoFlag };

/** Changes what stands about a document; the file stays. */
export interface DocumentUpdate {
  docId: string | number;
  /** The same as the header's `category`. */
  docType: string;
  header: DocumentHeader & { txnType: 'PERSON' };
  practAccess: YesNoFlag;
}
