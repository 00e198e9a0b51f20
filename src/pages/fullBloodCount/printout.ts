import type { LinkedPatient } from '../../records/person';
import type { MedicalReport, ReportPdfRequest } from '../../records/report';
import { dateText, yearsSince } from '../../values/dates';
import type { Resource } from '../resource/resource';

/** A report to be printed, as it showed when the user asked for it. */
export interface Printout {
  report: MedicalReport;
  person: LinkedPatient;
  /** Its text, as far as the app has fetched it. */
  content?: string;
}

const GENDERS: Partial<Record<string, 'Male' | 'Female'>> = { M: 'Male', F: 'Female' };

const genderText = ({ gender }: LinkedPatient) => GENDERS[gender];
export const reportDate = dateText('DD-MM-YYYY hh:mm a');

export function pdfRequest(printout: Printout, isShare: boolean, resource: Resource): ReportPdfRequest {
  const { report, person, content } = printout;
  return {
    content,
    facilityName: resource.getFacilityName(report.facilityId),
    patientName: person.personname,
    uhid: person.uhid,
    gender: genderText(person),
    repDateTime: reportDate(report.reportDateTime),
    age: yearsSince(person.dob),
    reportedBy: report.authorizedBy,
    personId: resource.personId,
    isShare,
    filename: 'random.pdf',
    reportType: report.format,
    recordType: report.reportType,
    encounterId: report.encounterId,
    specialtyCode: report.specialtyCode,
    entityId: resource.entity,
    doctorName: resource.getPractitionerName(report.practitionerId),
  };
}

/** Puts what is known of the report into a text of the hospital's. */
export function fillIn(text: string, { report }: Printout, resource: Resource): string {
  return text
    .replace('%rpttype%', () => report.recordType ?? '')
    .replace('%rptdate%', () => reportDate(report.reportDateTime))
    .replace('%rpthospital%', () => resource.getFacilityName(report.facilityId));
}
