/*
 * Gives the first two accounts a history of requests by calling addRequest with times in the past.
 * Each body repeats the sender's details and adds the fields of its kind. The accounts are changed
 * in place, and the same array is returned.
 */
import type { Account } from './accounts.ts';
import { inDays } from './dates.ts';
import { addRequest } from './requests.ts';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** Puts into the accounts what their people have asked for so far. */
export function withSampleRequests(accounts: Account[]): Account[] {
  // Accounts are told apart by position alone, so Amal's must come first and Daniel's second.
  // Further ones stay as they are, and with fewer than two sender() would throw.
  const [amal, daniel] = accounts;
  const ago = (time: number) => new Date(Date.now() - time);
  const sender = ({ personId, personName, emailId: email, mobile }: Account) => ({
    personId,
    personName,
    email,
    mobile,
    locale: 'en',
  });

  const callForHelp = { ...sender(amal), facilityId: 'F1', latlong: '25.1972,55.2744' };
  // addRequest appends without sorting, so each account's requests are added from the oldest to
  // the newest: here 150 days, 20 days, then 2 hours ago.
  addRequest(amal, 'SOS', callForHelp, ago(150 * DAY));
  const question = 'Is there a parking space for wheelchair users near the Marina Clinic?';
  addRequest(amal, 'ENQ', { ...sender(amal), enquiry: question, facilityId: 'F2' }, ago(20 * DAY));
  // A paid service carries amount and gatewayRefNo besides its charge.
  const heartCheck = {
    ...sender(amal),
    payment: true,
    description: 'Heart check',
    directiveName: 'Check-up packages',
    preferredDate: inDays(6, '').slice(0, 10),
    facilityName: 'Central Hospital',
    charge: '999',
    chargeCurrency: 'AED',
    patientName: 'Amal Karim',
    patientId: 'U1',
    amount: '999',
    gatewayRefNo: 'GW482066',
  };
  addRequest(amal, 'SERVICE', heartCheck, ago(2 * HOUR));

  const atTheMarina = { ...sender(daniel), facilityId: 'F2', location: 'geo=25.0803,55.1391' };
  addRequest(daniel, 'SOS', atTheMarina, ago(70 * DAY));
  const earlier = 'Can my wife bring her own walking frame when she is admitted, or do you have one for her?';
  addRequest(daniel, 'ENQ', { ...sender(daniel), enquiry: earlier, facilityId: 'F1' }, ago(9 * DAY));
  // Nothing is paid here, so the charge is null, and amount and gatewayRefNo are left out.
  const physiotherapy = {
    ...sender(daniel),
    payment: false,
    description: 'Physiotherapy at home',
    directiveName: 'Home services',
    preferredDate: inDays(2, '').slice(0, 10),
    facilityName: 'Palm Garden Clinic',
    serviceAddress: 'Villa 7, 22 Garden Street, behind the school',
    charge: null,
    chargeCurrency: null,
    patientName: 'Mrs. Grace Brooks',
    patientId: 'U4',
  };
  // 29 hours ago, one hour before the appointment request below.
  addRequest(daniel, 'SERVICE', physiotherapy, ago(DAY + 5 * HOUR));
  // An appointment request names its patient in patientUhid, where a service request uses
  // patientId.
  const withDoctor = {
    ...sender(daniel),
    facilityId: 'F1',
    facilityName: 'Central Hospital',
    practitionerName: 'Dr. Omar Haddad',
    practitionerId: 'R102',
    specialityName: 'Cardiology',
    patientName: 'Mrs. Grace Brooks',
    patientUhid: 'U4',
    preferredAppointmentDate: inDays(5, '').slice(0, 10),
  };
  addRequest(daniel, 'APPT', withDoctor, ago(DAY + 4 * HOUR));
  return accounts;
}
