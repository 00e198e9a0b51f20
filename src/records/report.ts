/** How the content of a report reaches the app. */
export type ReportFormat =
  /** Lab results: a `LabReportBody` at `url`. */
  | 'JSONFORMAT'
  /** A text, or HTML that begins with "<HTML>" or "<html>", at `url`. */
  | 'CLOBFORMAT'
  /** A web page at `url`. */
  | 'URLFORMAT'
  /** A PDF at `url`. */
  | 'PDFFORMAT'
  /** Lines in the record itself: `context`, `data` and `meta`. */
  | 'OBJFORMAT';

/** Laboratory, radiology, clinical note. */
export type RecordType = 'LBIN' | 'RDIN' | 'CLNT';

/** A report of the clinical repository. */
export interface MedicalReport {
  reportId: string;
  format: ReportFormat;
  recordType: RecordType;
  reportType?: string;
  /** Names a report of every format but "CLOBFORMAT". */
  eventGroupDesc?: string;
  /** Names a report of the format "CLOBFORMAT". */
  eventDesc?: string;
  /** ISO 8601; without a zone it is the phone's local time. */
  reportDateTime?: string;
  url?: string;
  authorizedBy?: string;
  facilityId?: string;
  practitionerId?: string;
  encounterId?: string;
  specialtyCode?: string;
  attachments?: ReportAttachment[];
  context?: LabelledEntry[];
  data?: LabelledEntry[];
  meta?: LabelledEntry[];
}

export type ReportAttachment =
  | { type: 'document'; files: { pdf: string }[] }
  /** Pictures; the type is a word of the hospital's own. */
  | { type: 'image'; files: { thumb: string; image: string }[] };

export interface LabelledEntry {
  label?: string;
  value?: string | number | null;
  /** "date": the value is a date and time, ISO 8601. */
  type?: string;
}

/** What the repository answers when asked for reports. */
export interface ReportList {
  /** Empty where there are no more pages. */
  reports: MedicalReport[];
  /** Opens the content of these reports at their `url`, as the bearer token. */
  accessToken?: string;
}

/** The content of a "JSONFORMAT" report: JSON on one line. Breaks and tabs stand only inside its texts. */
export interface LabReportBody {
  Events?: LabEvent[];
}

/** One result; it may have a number, a text, or both. */
export interface LabEvent {
  Test?: string;
  /** As the laboratory wrote it: 4.2, ".5", "<0.5", "250,000", "Positive". */
  Result_num?: number | string | null;
  Uom?: string;
  /** "4.0-11.0"; "", " " and "-" mean that there is none. */
  Range?: string;
  /** "L" below, "H" above or "" within the range; some laboratories write more, as "HH". */
  'Normalcy Ind'?: string | null;
  /** A remark on the number. */
  Result_num_str?: string;
  /** May hold HTML. */
  Result_Str?: string;
  /** Earlier values; where the key is present there is a trend to show. */
  'Event History'?: LabHistoryPoint[];
}

export interface LabHistoryPoint {
  /** ISO 8601. */
  'Event Date': string;
  Result_num: number | string;
}

/** Asks the back end to turn a report into a PDF, to share by its link or to download. */
export interface ReportPdfRequest {
  /** The text of the report, as far as the app has fetched it. */
  content?: string;
  facilityName: string;
  patientName: string;
  uhid: string;
  gender?: 'Male' | 'Female';
  /** "DD-MM-YYYY hh:mm a". */
  repDateTime: string;
  age?: number;
  reportedBy?: string;
  /** The account. */
  personId?: string | null;
  isShare: boolean;
  filename: 'random.pdf';
  /** The report's `format`. */
  reportType: string;
  /** The report's `reportType`. */
  recordType?: string;
  encounterId?: string;
  specialtyCode?: string;
  entityId?: string;
  doctorName: string;
}

/** What the back end answers: the link to share itself, or where the PDF is. */
export type ReportPdf = string | { downloadLink: string };
