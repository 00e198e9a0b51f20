import { randomUUID } from 'node:crypto';
import type { VisitFeedback } from '../../src/records/feedback.ts';
import type { PrescriptionItem, PrescriptionNote } from '../../src/records/prescription.ts';
import type { Visit } from '../../src/records/visit.ts';
import type { Account } from '../accounts.ts';
import { requireLinked } from '../patients.ts';
import type { State } from '../state.ts';
import type { WrittenReport } from './write-report.ts';

/** What the clinical repository holds about one patient; the newest comes first. */
export interface Chart {
  visits: Visit[];
  reports: WrittenReport[];
  medicines: { encounterId: string; item: PrescriptionItem }[];
  notes: PrescriptionNote[];
  /** What the patient says about each visit, by `encounterId`. */
  feedback: Map<string, VisitFeedback>;
  /** Opens the contents of the reports. */
  accessToken: string;
}

/** The charts of all patients, by UHID. */
export class Charts {
  private readonly charts: Map<string, Chart>;

  constructor(charts: [string, Chart][]) {
    this.charts = new Map(charts);
  }

  /** Empty for somebody who hasn't been at the hospital yet. */
  of(uhid: string): Chart {
    const chart = this.charts.get(uhid) ?? emptyChart();
    this.charts.set(uhid, chart);
    return chart;
  }
}

/** The chart of a patient whose record belongs to the account; anybody else's stays closed. */
export function chartFor(account: Account, uhid: string, { charts }: State) {
  requireLinked(account, uhid);
  return charts.of(uhid);
}

export const emptyChart = (): Chart => ({
  visits: [],
  reports: [],
  medicines: [],
  notes: [],
  feedback: new Map(),
  accessToken: randomUUID(),
});
