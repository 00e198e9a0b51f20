import { randomUUID } from 'node:crypto';
import type { LinkedPatient } from '../src/records/person.ts';
import type { ServiceRequest } from '../src/records/request.ts';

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
export function sampleAccounts(): Account[] {
  return [
    openAccount({
      personId: 'PER1',
      personName: 'Amal Karim',
      countryCode: '971',
      mobile: '501234567',
      emailId: 'amal@example.test',
      pin: '1234',
      linkedPatients: [
        patient('LP1', 'Amal Karim', 'U1', 'SELF', 'F', '1985-04-12', 'F1'),
        patient('LP2', 'Mr. Sami Karim', 'U2', 'CHILD', 'M', '2015-09-30', 'F2'),
      ],
    }),
    openAccount({
      personId: 'PER2',
      personName: 'Daniel Brooks',
      countryCode: '44',
      mobile: '7400123456',
      emailId: 'daniel@example.test',
      pin: '2345',
      linkedPatients: [
        patient('LP3', 'Daniel Brooks', 'U3', 'SELF', 'M', '1958-11-02', 'F1'),
        patient('LP4', 'Mrs. Grace Brooks', 'U4', 'SPOUSE', 'F', '1961-06-21', 'F1'),
        patient('LP5', 'Ella Brooks', 'U5', 'CHILD', 'F', '1994-02-08', 'F3'),
      ],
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

function patient(
  personid: string,
  personname: string,
  uhid: string,
  relationshiptype: string,
  gender: string,
  dob: string,
  facilityid: string,
): LinkedPatient {
  return { personid, personname, uhid, imageurl: '', avatarimageurl: '', relationshiptype, gender, dob, facilityid };
}
