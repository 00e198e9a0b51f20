import { randomUUID } from 'node:crypto';
import type { LinkedPatient } from '../src/records/person.ts';
import type { NewPatientBody } from '../src/records/registration.ts';
import type { Account } from './accounts.ts';
import { Refusal } from './operation.ts';
import type { State } from './state.ts';

/** Somebody whom the hospitals have treated or registered, whether or not an account shows their record. */
export interface Patient {
  uhid: string;
  name: string;
  gender: string;
  /** "YYYY-MM-DD" */
  birthDate: string;
  facilityId: string;
  /** The number under which the hospitals reach them or their family. */
  countryCode: string;
  mobile: string;
}

/** Families under the numbers of the sample accounts and under a grandmother's own. */
export function samplePatients(): Patient[] {
  const patient = (
    uhid: string,
    name: string,
    gender: string,
    birthDate: string,
    facilityId: string,
    countryCode: string,
    mobile: string,
  ) => ({ uhid, name, gender, birthDate, facilityId, countryCode, mobile });
  return [
    patient('U1', 'Amal Karim', 'F', '1985-04-12', 'F1', '971', '501234567'),
    patient('U2', 'Mr. Sami Karim', 'M', '2015-09-30', 'F2', '971', '501234567'),
    patient('U6', 'Omar Karim', 'M', '1981-01-19', 'F1', '971', '501234567'),
    patient('U7', 'Layla Karim', 'F', '2019-07-03', 'F2', '971', '501234567'),
    patient('U3', 'Daniel Brooks', 'M', '1958-11-02', 'F1', '44', '7400123456'),
    patient('U4', 'Mrs. Grace Brooks', 'F', '1961-06-21', 'F1', '44', '7400123456'),
    patient('U5', 'Ella Brooks', 'F', '1994-02-08', 'F3', '44', '7400123456'),
    patient('U8', 'Thomas Brooks', 'M', '1989-12-15', 'F1', '44', '7400123456'),
    patient('U9', 'Noor Rahman', 'F', '1990-03-27', 'F1', '971', '551112233'),
    patient('U10', 'Mrs. Salma Karim', 'F', '1952-08-08', 'F3', '971', '507654321'),
  ];
}

/** Refuses whoever asks for a patient that isn't theirs. */
export function requireLinked(account: Account, uhid: string) {
  if (!account.linkedPatients.some((patient) => patient.uhid === uhid))
    throw new Refusal('This patient is not linked to your account.', 403);
}

/** The patient's record as it stands in an account. */
export const linkedRecord = (
  { name, uhid, gender, birthDate, facilityId }: Patient,
  relationshiptype: string,
  personid: string = randomUUID(),
): LinkedPatient => ({
  personid,
  personname: name,
  uhid,
  imageurl: '',
  avatarimageurl: '',
  relationshiptype,
  gender,
  dob: birthDate,
  facilityid: facilityId,
});

/** Registers a new patient under the account's number and puts the new record into the account. */
export function registerPatient(state: State, account: Account, request: NewPatientBody) {
  const limit = Number(state.content.configuration.identityRules.registration?.max);
  if (!(account.registrations < limit)) throw new Refusal('You have registered as many patients as this app allows.');
  const { firstName, familyName, gender, dob, facilityId, relationshipType } = request;
  const { countryCode, mobile } = account;
  const uhid = `U${state.patients.length + 1}`;
  const name = `${firstName} ${familyName}`;
  const patient: Patient = { uhid, name, gender, birthDate: dob, facilityId, countryCode, mobile };
  state.patients.push(patient);
  account.linkedPatients.push(linkedRecord(patient, relationshipType));
  account.registrations++;
  return { uhid, linkedPatients: account.linkedPatients, regnCount: account.registrations };
}
