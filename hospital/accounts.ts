import { randomUUID } from 'node:crypto';
import type { LinkedPatient } from '../src/records/person.ts';
import type { ServiceRequest } from '../src/records/request.ts';
import { linkedRecord, type Patient } from './patients.ts';

export interface Account {
  personId: string;
  personName: string;
  countryCode: string;
  mobile: string;
  emailId: string;
  pin: string;
  /** An unknown phone has to prove itself with a one-time code. */
  asksCodeOnNewDevice: boolean;
  devices: string[];
  linkedPatients: LinkedPatient[];
  /** Hospital patients that the account has registered. */
  registrations: number;
  preferences: { notifications: { email: boolean; sms: boolean } };
  requests: ServiceRequest[];
  token: string;
  repositoryToken: string;
}

type AccountDetails = Pick<Account, 'personName' | 'countryCode' | 'mobile' | 'emailId' | 'pin'> &
  Partial<Pick<Account, 'personId' | 'asksCodeOnNewDevice' | 'linkedPatients'>>;

export function openAccount(details: AccountDetails): Account {
  return {
    personId: randomUUID(),
    asksCodeOnNewDevice: false,
    devices: [],
    linkedPatients: [],
    registrations: 0,
    preferences: { notifications: { email: true, sms: true } },
    requests: [],
    token: randomUUID(),
    repositoryToken: randomUUID(),
    ...details,
  };
}

/** The accounts that a fresh hospital knows; each shows another side of signing in. */
export function sampleAccounts(patients: Patient[]): Account[] {
  const linked = (personid: string, uhid: string, relationship: string) => {
    const patient = patients.find((known) => known.uhid === uhid)!;
    return linkedRecord(patient, relationship, personid);
  };
  return [
    openAccount({
      personId: 'PER1',
      personName: 'Amal Karim',
      countryCode: '971',
      mobile: '501234567',
      emailId: 'amal@example.test',
      pin: '1234',
      linkedPatients: [linked('LP1', 'U1', 'SELF'), linked('LP2', 'U2', 'CHILD')],
    }),
    openAccount({
      personId: 'PER2',
      personName: 'Daniel Brooks',
      countryCode: '44',
      mobile: '7400123456',
      emailId: 'daniel@example.test',
      pin: '2345',
      linkedPatients: [linked('LP3', 'U3', 'SELF'), linked('LP4', 'U4', 'SPOUSE'), linked('LP5', 'U5', 'CHILD')],
    }),
    openAccount({
      personId: 'PER3',
      personName: 'Noor Rahman',
      countryCode: '971',
      mobile: '551112233',
      emailId: 'noor@example.test',
      pin: '3456',
      asksCodeOnNewDevice: true,
    }),
  ];
}
