import dayjs from 'dayjs';
import type { ReportPdf, ReportPdfRequest } from '../../src/records/report.ts';
import { chartFor } from '../charts/chart.ts';
import { failure, success, type Call, type Operations } from '../operation.ts';

export const reportPdf = {
  /** The hospital prints what it holds itself; the request has no report's id, but its visit and its time. */
  convertToPDF({ account, body }: Call<ReportPdfRequest>, state) {
    const { uhid, encounterId, repDateTime, content, isShare } = body;
    const report = chartFor(account, uhid, state).reports.find(
      ({ record }) =>
        record.encounterId === encounterId && dayjs(record.reportDateTime).format('DD-MM-YYYY hh:mm a') === repDateTime,
    );
    if (!report || content === '') return failure('This report can’t be printed at the moment.');
    return success<ReportPdf>(isShare ? report.pdf : { downloadLink: report.pdf });
  },
} satisfies Operations;
