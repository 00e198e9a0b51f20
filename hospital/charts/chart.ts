import { randomUUID } from 'node:crypto';
import type { LabHistoryPoint } from '../../src/records/report.ts';
import type { PrescriptionItem, PrescriptionNote } from '../../src/records/prescription.ts';
import type { Visit } from '../../src/records/visit.ts';
import type { Account } from '../accounts.ts';
import { inDays } from '../dates.ts';
import type { Files } from '../files.ts';
import { requireLinked, type Patient } from '../patients.ts';
import type { State } from '../state.ts';
import { consultingRoom } from './consulting-room.ts';
import type { TestCode } from './lab-tests.ts';
import { prescribed } from './medicines.ts';
import type { VisitStory } from './visit-story.ts';
import { writeReport, type WrittenReport } from './write-report.ts';

/** What the clinical repository holds about one patient; the newest comes first. */
export interface Chart {
  visits: Visit[];
  reports: WrittenReport[];
  medicines: { encounterId: string; item: PrescriptionItem }[];
  notes: PrescriptionNote[];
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

const emptyChart = (): Chart => ({
  visits: [],
  reports: [],
  medicines: [],
  notes: [],
  accessToken: randomUUID(),
});

/** Writes the chart of a patient from the stories of the visits. */
export function writeChart(patient: Patient, stories: VisitStory[], files: Files): Chart {
  const chart = emptyChart();
  const measured = new Map<TestCode, LabHistoryPoint[]>();
  const inOrder = stories.toSorted((one, other) => other.daysAgo - one.daysAgo);
  for (const [index, story] of inOrder.entries()) {
    const { daysAgo, time, doctor, reports = [], medicines = [], advice } = story;
    const visit: Visit = {
      encounterId: `V${patient.uhid.slice(1)}${String(index + 1).padStart(3, '0')}`,
      patientId: patient.uhid,
      ...consultingRoom(doctor),
      patientClass: 'OP',
      admnDate: inDays(-daysAgo, time).replace('T', ' '),
      mobileNumber: patient.mobile,
      ...story.visit,
    };
    chart.visits.unshift(visit);

    for (const [number, report] of reports.entries()) {
      const [, doctorsName = ''] = String(visit.practitionerId).split('#');
      const basics = {
        reportId: `${visit.encounterId}%${report.recordType}$${number + 1}`,
        encounterId: visit.encounterId,
        // Towards the end of the hour, each at a minute of its own.
        reportDateTime: inDays((report.later ?? 0) - daysAgo, `${time.slice(0, 2)}:${45 + number}:00`),
        facilityId: visit.facilityId,
        practitionerId: doctor.split('#')[0],
        specialtyCode: visit.specialtyCode?.split('#')[0],
        authorizedBy: report.authorizedBy ?? doctorsName,
      };
      chart.reports.push(writeReport(report, { patient, basics, files, token: chart.accessToken, measured }));
      visit[report.recordType] = true;
    }

    const { encounterId, patientClass, admnDate = '' } = visit;
    const start = `${admnDate.replace(' ', 'T')}:00`;
    chart.medicines.unshift(...medicines.map((one) => ({ encounterId, item: prescribed(one, start) })));
    if (advice) chart.notes.unshift({ eventDesc: 'Advice', patientClass, recordedDateTime: start, eventValue: advice });
  }
  const date = ({ record }: WrittenReport) => String(record.reportDateTime);
  chart.reports.sort((one, other) => date(other).localeCompare(date(one)));
  return chart;
}
