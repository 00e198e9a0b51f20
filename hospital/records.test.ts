/*
 * Starts a new hospital for each test and checks over HTTP how reports, documents, visits and
 * feedback are handed out and kept. Two signed-in clients of different families, Amal and Daniel,
 * send the operations, and a plain fetch with a bearer token opens the addresses that come back.
 * Some tests also read hospital.state for an id, a token or a time that the requests need.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { LabReportBody, MedicalReport, ReportFormat } from '../src/records/report.ts';
import type { Visit } from '../src/records/visit.ts';
import { startHospital, type Hospital } from './server.ts';
import { signedIn } from './test-client.ts';

let hospital: Hospital;
let amal: ReturnType<typeof signedIn>;
let daniel: ReturnType<typeof signedIn>;
beforeEach(async () => {
  hospital = await startHospital();
  // Both clients are bound to the hospital they are given, so they are made again after each
  // start.
  amal = signedIn(hospital, 'Amal Karim');
  daniel = signedIn(hospital, 'Daniel Brooks');
});
afterEach(() => hospital.stop());

const read = (url: string, token = '') => fetch(url, { headers: { Authorization: `Bearer ${token}` } });

test('hands out reports page by page, with contents that open', async () => {
  const reports: MedicalReport[] = [];
  // The number of pages is not known beforehand, so this asks for page 0, 1, 2 and so on until one
  // comes back empty.
  for (let page = 0, more = true; more; page++) {
    const { data } = (await amal.askRepository('reports', { patientId: 'U1', type: 'LBIN,RDIN,CLNT', page })).body;
    more = data.reports.length > 0;
    reports.push(...data.reports);
  }
  // A Set drops repeated ids, so equal sizes mean that no report stood on two pages.
  expect(new Set(reports.map(({ reportId }) => reportId)).size).toBe(reports.length);

  const { visits } = (await amal.askRepository('list', { patientId: 'U1' })).body.data;
  const known = visits.map(({ encounterId }: Visit) => encounterId);
  expect(reports.filter(({ encounterId }) => !known.includes(encounterId))).toEqual([]);

  const { accessToken } = hospital.state.charts.of('U1');
  const contentOf = async (format: ReportFormat) => {
    // Takes the first report of the format. If there is none, reading url throws and the test
    // fails.
    const content = await read(reports.find((report) => report.format === format)!.url!, accessToken);
    return content.text();
  };
  expect(await contentOf('PDFFORMAT')).toMatch(/^%PDF-/);
  expect(await contentOf('URLFORMAT')).toMatch(/^<!doctype html>/);
  expect(await contentOf('CLOBFORMAT')).toMatch(/^<HTML>/);
  // JSON allows no raw line break inside a string, and these reports have some in their results.
  // Turning them into <br/> first lets JSON.parse read the text, which is why the next line looks
  // for that tag.
  const lab: LabReportBody = JSON.parse((await contentOf('JSONFORMAT')).replaceAll('\n', '<br/>'));
  expect(lab.Events?.[0].Result_Str).toContain('negative<br/>');
});

test('keeps the records of a family to itself', async () => {
  for (const operation of ['list', 'reports', 'prescriptions'])
    expect((await daniel.askRepository(operation, { patientId: 'U1' })).status).toBe(403);
  expect((await daniel.ask('persons/getreports', { patientId: 'U1', source: 'MED' })).status).toBe(403);

  const { data } = (await amal.askRepository('reports', { patientId: 'U1', type: 'LBIN', page: 0 })).body;
  const others = (await daniel.askRepository('reports', { patientId: 'U3', type: 'LBIN', page: 0 })).body.data;
  // The token is a real one from the repository, but it was given out for U3, so it must not open
  // a report of U1.
  expect((await read(data.reports[0].url, others.accessToken)).status).toBe(403);
});

test('prints a report by its visit and time', async () => {
  const { record } = hospital.state.charts.of('U1').reports.find((one) => one.record.format === 'JSONFORMAT')!;
  const [date, time] = record.reportDateTime!.split('T');
  // Turns 2024-03-05T09:07:00 into 05-03-2024 09:07 am, the form in which this operation is sent
  // the time.
  const repDateTime = `${date.split('-').reverse().join('-')} ${time.slice(0, 5)} am`;
  const request = { uhid: 'U1', encounterId: record.encounterId, repDateTime };
  const { data } = (await amal.ask('persons/convertToPDF', { ...request, isShare: false })).body;
  expect((await (await read(data.downloadLink)).text()).slice(0, 5)).toBe('%PDF-');
  // With isShare the data is the link itself, not an object around it, and the same report gives
  // the same link again.
  expect((await amal.ask('persons/convertToPDF', { ...request, isShare: true })).body.data).toBe(data.downloadLink);
});

test('keeps, changes and deletes what a family adds', async () => {
  const upload = (content: string, patientId = 'U1') => {
    const form = new FormData();
    const fields = { patientId, category: 'LAB', reportDate: '05-Mar-2024', note: 'From work', practAccess: 'N' };
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    form.append('upload', new Blob([content], { type: 'application/pdf' }), 'random.pdf');
    return amal.ask('persons/document', form);
  };
  // Takes the first entry, so it relies on the newest document leading the list.
  const newest = async () => (await amal.ask('persons/getreports', { patientId: 'U1', source: 'PAT' })).body.data[0];

  // An empty file is reported in the body of the reply, while a patient of another family is
  // refused by the HTTP status.
  expect((await upload('')).body.status).toBe('FAILURE');
  expect((await upload('%PDF-1.3', 'U3')).status).toBe(403);
  expect((await upload('%PDF-1.3')).body.status).toBe('SUCCESS');
  const { docId, header, url } = await newest();
  expect(header).toMatchObject({ note: 'From work', reportDate: '05-Mar-2024', personId: 'PER1' });
  expect(await (await read(url)).text()).toBe('%PDF-1.3');

  const change = { docId, docType: 'RAD', header: { ...header, category: 'RAD', note: 'X-ray' }, practAccess: 'Y' };
  // Daniel sends exactly the change that Amal sends next, so the refusal depends on who asks and
  // not on what is sent.
  expect((await daniel.ask('persons/updatereport', change)).status).toBe(403);
  await amal.ask('persons/updatereport', change);
  expect(await newest()).toMatchObject({ header: { category: 'RAD', note: 'X-ray' }, practAccess: 'Y' });
  await amal.ask('persons/removereport', { docId });
  // Another document of U1 must be left after the removal, or newest() would give undefined and
  // this line would throw.
  expect((await newest()).docId).not.toBe(docId);
});

test('opens a visit at the check-in, and takes feedback on it once', async () => {
  // The first booking of PER1 has to be one for U1, because the visit is looked up under that
  // patient.
  const [{ appointmentId }] = hospital.state.bookings.of('PER1');
  const receipt = (await amal.ask('appointments/checkin', { apptRefNumber: appointmentId })).body.data;
  const [visit] = (await amal.askRepository('list', { patientId: 'U1' })).body.data.visits;
  expect(visit.encounterId).toBe(receipt.encounterId);

  const about = { patientId: 'U1', encounterId: visit.encounterId };
  const { feedbackForm } = (await amal.ask('services/getFeedback', about)).body.data;
  feedbackForm.topics[0].sections[0].selected = 4;
  // The copy holds the form with only section 0 filled in here, so the answer given to section 3
  // below does not reach it.
  const empty = { ...about, form: { clinicalNote: structuredClone(feedbackForm) } };
  expect((await amal.ask('services/recordFeedback', empty)).status).toBe(400);
  feedbackForm.topics[0].sections[3].selected = 'Yes';
  const filled = { ...about, form: { clinicalNote: feedbackForm, topicOutcomes: null, outcomes: null } };
  expect((await amal.ask('services/recordFeedback', filled)).body.status).toBe('SUCCESS');
  // The same form a second time is a FAILURE, and the form read back afterwards is still the one
  // sent first.
  expect((await amal.ask('services/recordFeedback', filled)).body.status).toBe('FAILURE');
  expect((await amal.ask('services/getFeedback', about)).body.data).toMatchObject({ isComplete: true, feedbackForm });
});
