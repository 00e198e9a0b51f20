import type { LabEvent, LabReportBody, MedicalReport } from '../../records/report';
import { readJson } from '../../values/read-json';

/** What has been read of a report. */
export interface ReportContent {
  /** As the back end wants it back to print the report. */
  text: string;
  events?: LabEvent[];
  html?: string;
}

/** The other formats show from the record alone, or load by themselves. */
export function isFetched({ format }: MedicalReport): boolean {
  return !['URLFORMAT', 'PDFFORMAT', 'OBJFORMAT'].includes(format);
}

/** Makes sense of the text behind a report's address; undefined where there is none. */
export function readContent(format: string, text: string): ReportContent | undefined {
  if (!text) return undefined;
  if (format === 'JSONFORMAT') return labResults(text);
  if (format === 'CLOBFORMAT') return writtenReport(text);
  return { text };
}

/** Breaks and tabs also stand inside the results' texts, where JSON doesn't allow them. Printers want them as HTML. */
function labResults(raw: string): ReportContent | undefined {
  const [text, json] = ['<br/>', '\\n'].map((lineBreak) =>
    raw.replace(/"[^"\\]*(?:\\.[^"\\]*)*"/gs, (quoted) => quoted.replace(/\r\n|[\n\r\t]/g, () => lineBreak)),
  );
  const body = readJson(json);
  if (typeof body !== 'object' || !body) return undefined;
  const { Events: events } = body as LabReportBody;
  return { text, events: Array.isArray(events) ? events.filter((event) => event) : [] };
}

/**
 * Keeps columns that stand under each other only by their blanks: beside an empty one, an earlier value would read as
 * today's.
 */
export const keepColumns = (text: string | undefined) =>
  text && /\S(?: {3,}|\t)\s*\S/.test(text) && !/<(?:\/[a-z]|br)/i.test(text) ? `<pre>${text}</pre>` : (text ?? '');

/** The hospital's older system marks headings with a picture that only it has. */
const MARK = '<IMAGE SRC="../../eCommon/images/mandatory.gif"></IMAGE>';

function writtenReport(raw: string): ReportContent {
  if (!/^<(HTML|html)>/.test(raw)) return { text: raw, html: keepColumns(raw).replaceAll('\n', '<br />') };
  const text = raw.replaceAll(MARK, '');
  return { text, html: text };
}
