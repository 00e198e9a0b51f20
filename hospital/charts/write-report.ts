import type { LabHistoryPoint, LabReportBody, MedicalReport, ReportAttachment } from '../../src/records/report.ts';
import type { Files } from '../files.ts';
import { Refusal } from '../operation.ts';
import type { Patient } from '../patients.ts';
import { writePdf, type Block } from '../pdf.ts';
import { labEvent, type LabValue, type TestCode } from './lab-tests.ts';
import type { ReportStory } from './visit-story.ts';
import { written } from './written.ts';

export interface WrittenReport {
  record: MedicalReport;
  /** The address of the report as a PDF. */
  pdf: string;
}

interface Circumstances {
  patient: Patient;
  /** What the report takes over from its visit, its id and its date. */
  basics: Pick<MedicalReport, 'reportId' | 'reportDateTime' | 'authorizedBy' | 'encounterId'>;
  files: Files;
  /** Opens the contents that aren't for everybody who knows the address. */
  token: string;
  /** What has been measured before, by test. */
  measured: Map<TestCode, LabHistoryPoint[]>;
}

export function writeReport(story: ReportStory, circumstances: Circumstances): WrittenReport {
  const { basics, patient, files } = circumstances;
  const { title, recordType } = story;
  const about = [
    `${patient.name}, ${patient.uhid}, born on ${patient.birthDate}`,
    `${basics.authorizedBy}, ${basics.reportDateTime?.slice(0, 16).replace('T', ' ')}`,
  ];
  const { pages, ...content } = contentOf(story, circumstances);
  const pdf = files.keep(() => writePdf({ title, about, pages }));

  const attachments = attachmentsOf(story, about, files);
  const record: MedicalReport = {
    ...basics,
    recordType,
    reportType: { LBIN: 'LAB', RDIN: 'RAD', CLNT: 'NOTE' }[recordType],
    eventGroupDesc: title,
    eventDesc: title,
    ...(content.format === 'PDFFORMAT' && { url: pdf }),
    ...content,
    ...(attachments.length && { attachments }),
  };
  return { record, pdf };
}

function attachmentsOf({ pictures = [], documents = [] }: ReportStory, about: string[], files: Files) {
  const attachments: ReportAttachment[] = [];
  if (pictures.length) {
    const addresses = pictures.map((svg) => files.keep(new Blob([svg], { type: 'image/svg+xml' })));
    attachments.push({ type: 'image', files: addresses.map((image) => ({ thumb: image, image })) });
  }
  if (documents.length) {
    const addresses = documents.map((document) => files.keep(() => writePdf({ ...document, about })));
    attachments.push({ type: 'document', files: addresses.map((pdf) => ({ pdf })) });
  }
  return attachments;
}

type ReportContent = Pick<MedicalReport, 'format' | 'url' | 'context' | 'data' | 'meta'> & {
  /** The same for print. */
  pages: Block[][];
};

function contentOf(story: ReportStory, { basics, files, token, ...rest }: Circumstances): ReportContent {
  if ('values' in story) {
    const body = labBody(story, String(basics.reportDateTime), rest);
    return { format: 'JSONFORMAT', url: files.keep(json(body), token), pages: [[tableOf(body)]] };
  }
  if (!('format' in story)) {
    const { context, data, meta } = story;
    const lines = [context, data, meta]
      .flatMap((entries = []) => entries)
      .map(({ label, value, type }) => {
        return `${label}: ${type === 'date' ? String(value).slice(0, 10) : value}`;
      });
    return { format: 'OBJFORMAT', context, data, meta, pages: [lines] };
  }
  const { format, title, text: pages } = story;
  const blocks = pages.flat();
  if (format === 'PDF') return { format: 'PDFFORMAT', pages };
  if (format === 'WEB') return { format: 'URLFORMAT', url: files.keep(() => written.WEB(blocks, title)), pages };
  const content = () => {
    if (format === 'ARCHIVED') throw new Refusal('This report is in our archive. Please ask our records office.', 404);
    return written[format](blocks);
  };
  return { format: 'CLOBFORMAT', url: files.keep(content, token), pages };
}

function labBody(
  { values, findings = {} }: Extract<ReportStory, { values: object }>,
  date: string,
  { measured, patient }: Pick<Circumstances, 'measured' | 'patient'>,
): LabReportBody {
  const numbers = (Object.entries(values) as [TestCode, LabValue][]).map(([test, value]) => {
    const earlier = measured.get(test) ?? [];
    const event = labEvent(test, value, earlier, patient.gender);
    measured.set(test, [...earlier, { 'Event Date': date, Result_num: event.Result_num! }]);
    return event;
  });
  return { Events: [...numbers, ...Object.entries(findings).map(([Test, Result_Str]) => ({ Test, Result_Str }))] };
}

/** On one line, but with the breaks of its texts left as they are: that is how the laboratory sends it. */
function json(body: LabReportBody) {
  return new Blob([JSON.stringify(body).replaceAll('\\n', '\n')], { type: 'text/plain' });
}

const tableOf = ({ Events = [] }: LabReportBody): Block => [
  ['Test', 'Result', 'Reference range'],
  ...Events.map((event) => [
    event.Test ?? '',
    event.Result_Str?.replaceAll(/<.+?>/g, '') ?? `${event.Result_num} ${event.Uom} ${event['Normalcy Ind']}`,
    event.Range ?? '',
  ]),
];
