import type { ReportList } from '../../src/records/report.ts';
import type { VisitList } from '../../src/records/visit.ts';
import { chartFor } from '../charts/chart.ts';
import { success, type Call, type Operations } from '../operation.ts';

/** Reports on a page of the list. */
const PAGE = 15;

interface ReportQuery {
  patientId: string;
  /** "LBIN,RDIN" */
  type?: string;
  page?: number;
  visitId?: string;
  limit?: number;
}

export const visits = {
  list({ account, body }: Call<{ patientId: string }>, state) {
    return success<VisitList>({ visits: chartFor(account, body.patientId, state).visits });
  },

  reports({ account, body }: Call<ReportQuery>, state) {
    const { patientId, type, page = 0, visitId, limit = PAGE } = body;
    const { reports, accessToken } = chartFor(account, patientId, state);
    const asked = reports
      .map(({ record }) => record)
      .filter((report) => !type || type.split(',').includes(report.recordType))
      .filter((report) => !visitId || report.encounterId === visitId);
    return success<ReportList>({ reports: asked.slice(page * limit, (page + 1) * limit), accessToken });
  },

  /** Medicines of one visit come as a bare list, those of all visits together with the doctors' notes. */
  prescriptions({ account, body }: Call<{ patientId: string; visitId?: string; patientClass?: string }>, state) {
    const { patientId, visitId, patientClass } = body;
    const { visits, medicines, notes } = chartFor(account, patientId, state);
    const asked = visits.filter((visit) =>
      visitId ? visit.encounterId === visitId : !patientClass || visit.patientClass === patientClass,
    );
    const prescriptions = asked.flatMap((visit) =>
      medicines.filter(({ encounterId }) => encounterId === visit.encounterId).map(({ item }) => item),
    );
    return success(visitId ? prescriptions : { prescriptions, notes });
  },
} satisfies Operations;
