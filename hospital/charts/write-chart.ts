import type { LabHistoryPoint } from '../../src/records/report.ts';
import type { Visit } from '../../src/records/visit.ts';
import { inDays } from '../dates.ts';
import type { Files } from '../files.ts';
import { feedbackOn } from '../forms/feedback.ts';
import type { Patient } from '../patients.ts';
import { emptyChart, type Chart } from './chart.ts';
import { consultingRoom } from './consulting-room.ts';
import type { TestCode } from './lab-tests.ts';
import { prescribed } from './medicines.ts';
import type { VisitStory } from './visit-story.ts';
import { writeReport, type WrittenReport } from './write-report.ts';

/** Writes the chart of a patient from the stories of the visits. */
export function writeChart(patient: Patient, stories: VisitStory[], files: Files): Chart {
  const chart = emptyChart();
  const measured = new Map<TestCode, LabHistoryPoint[]>();
  const inOrder = stories.toSorted((one, other) => other.daysAgo - one.daysAgo);
  for (const [index, story] of inOrder.entries()) {
    const { medicines = [], reports = [], advice, feedback } = story;
    const visit = visitOf(patient, story, index + 1);
    const { encounterId, patientClass, admnDate = '' } = visit;
    const start = `${admnDate.replace(' ', 'T')}:00`;
    chart.visits.unshift(visit);
    chart.feedback.set(encounterId, feedbackOn(feedback, start));
    chart.medicines.unshift(...medicines.map((one) => ({ encounterId, item: prescribed(one, start) })));
    if (advice) chart.notes.unshift({ eventDesc: 'Advice', patientClass, recordedDateTime: start, eventValue: advice });
    for (const [number, report] of reports.entries()) {
      const basics = {
        reportId: `${encounterId}%${report.recordType}$${number + 1}`,
        ...basicsOf(visit),
        // Towards the end of the hour, each at a minute of its own.
        reportDateTime: inDays((report.later ?? 0) - story.daysAgo, `${story.time.slice(0, 2)}:${45 + number}:00`),
        ...(report.authorizedBy && { authorizedBy: report.authorizedBy }),
      };
      chart.reports.push(writeReport(report, { patient, basics, files, token: chart.accessToken, measured }));
      visit[report.recordType] = true;
    }
  }
  const date = ({ record }: WrittenReport) => String(record.reportDateTime);
  chart.reports.sort((one, other) => date(other).localeCompare(date(one)));
  return chart;
}

const visitOf = ({ uhid, mobile }: Patient, { daysAgo, time, doctor, visit }: VisitStory, number: number): Visit => ({
  encounterId: `V${uhid.slice(1)}${String(number).padStart(3, '0')}`,
  patientId: uhid,
  ...consultingRoom(doctor),
  patientClass: 'OP',
  admnDate: inDays(-daysAgo, time).replace('T', ' '),
  mobileNumber: mobile,
  ...visit,
});

/** What a report takes over from its visit: codes without the texts beside them. */
function basicsOf({ encounterId, facilityId, practitionerId = '', specialtyCode = '' }: Visit) {
  const [doctor, authorizedBy] = practitionerId.split('#');
  return { encounterId, facilityId, practitionerId: doctor, specialtyCode: specialtyCode.split('#')[0], authorizedBy };
}
