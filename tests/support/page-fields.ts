import { sampleUpdates } from '../../hospital/content/app-updates.ts';
import type { Hospital } from '../../hospital/server.ts';
import type { State } from '../../hospital/state.ts';

const slot = { resId: 'R106', fId: 'F1', clinicCode: 'C1', dateId: '2027-03-08' };
const patient = { personname: 'Mrs. Grace Brooks', personUhid: 'U4' };
const login = { mobile: '7400123456', countryCode: '44' };

/** What each page is given where a test opens them all as Daniel Brooks. One that needs nothing has no line. */
export function pageFields({ state, address }: Hospital): Record<string, object> {
  return JSON.parse(JSON.stringify(fields(state)).replaceAll('{{BASE}}', address));
}

const fields = ({ accounts, bookings, charts, content, documents, tasks }: State): Record<string, object> => {
  const { reports, visits } = charts.of('U3');
  const { record, pdf } = reports.find(({ record }) => record.format === 'JSONFORMAT')!;
  const forms = tasks.filter(({ noteContent }) => noteContent);
  const task = forms.find(({ noteTypeCode }) => noteTypeCode === 'SURGERY')!;
  const directive = content.directives.userDefined.find(({ code }) => code === 'CHK')!;
  const [concept] = directive.concepts;
  const history = [{ 'Event Date': '2026-08-30', Result_num: 7.5 }];
  return {
    About: { about: content.facilityProfiles.profiles[0] },
    AppointConfirm: {
      ...patient,
      rId: 'R106',
      fId: 'F1',
      appointmentData: { apptRefNumber: 'A161598', appointmentDateTime: '2027-03-08T09:30' },
    },
    AppointmentCheckIn: {
      patientName: 'Mrs. Grace Brooks',
      billNo: 'B104417',
      receiptNo: 'RC88120',
      encounterId: 'V52077',
    },
    AppointmentDetails: { appointment: bookings.of('PER2')[1] },
    ClinicalForms: { concept: forms, patient: task, tasks: true },
    DetailModal: { concept, title: directive.name },
    DrConfirmation: { ...slot, type: 'C', timeId: '09:30' },
    DrProfileModal: { resourceId: 'R106', personId: 'P106' },
    DrRequest: slot,
    formDisplay: { formDetails: [task] },
    EditModal: { doc: documents.find(({ header }) => header.patientId === 'U3') },
    FullBloodCount: { resultData: record, resultArray: [record], person: { uhid: 'U3', gender: 'F' } },
    GraphModal: { eventData: { Test: 'Glycated haemoglobin', Result_num: 7.2, Uom: '%', 'Event History': history } },
    HelpDetail: { concept: content.directives.userDefined[0].concepts[2] },
    History: { uhid: 'U5' },
    ImgPage: { imgArray: [{ imageUrl: 'assets/img/hos.jpg' }], imgIndex: 0 },
    NewUser: { login },
    NumberSlider: { data: { codify: 'N', question: [{ text: 'How strong is the pain?' }], minValue: 0, maxValue: 10 } },
    Pack: { fId: 'F1', concept, isExpand: 'Y', showDefaultImg: true },
    Package: { directive },
    PatientsManage: { mobileNo: login.mobile },
    PdfViewer: { url: pdf },
    Reports: { visitData: visits[0], person: { uhid: 'U3' } },
    RequestDetail: { request: accounts[1].requests.find(({ reqType }) => reqType === 'SERVICE') },
    Reset: { login },
    RetryModal: { statusData: { status: 'R', transactionId: 'MP39624218', gatewayRefId: 'GW7887682494' } },
    Scan: { cat: 'LAB', uhid: 'U3' },
    SignIn: { login },
    TaskDetails: { task },
    Testing: { resourceId: 'R106', oldRef: null },
    TodoMore: { status: task.applicableStatus },
    UpdateAccount: { accountData: { personname: 'Daniel Brooks', emailid: 'daniel@example.test' } },
    UpdateMobile: { accountData: login },
    VersionCheckPage: { updateInfo: sampleUpdates },
  };
};
