import type { LinkedPatient } from './person';

/** A new hospital patient, as the account's holder describes them. */
export interface NewPatientBody {
  /** The account's holder, whose number and e-mail the patient is registered under. */
  personId: string | null;
  personName?: string;
  locale?: string;
  facilityId: string;
  /** The facility's id in the hospital's own system. */
  sourceFacilityId?: string;
  prefix: string;
  firstName: string;
  secondName: null;
  thirdName: null;
  familyName: string;
  gender: 'M' | 'F';
  email?: string;
  mobile?: string;
  /** "YYYY-MM-DD" */
  dob: string;
  nationality: string | null;
  relationshipType: string;
}

export interface RegistrationResult {
  /** The new patient's hospital number. */
  uhid?: string;
  /** All records of the account, the new one among them. */
  linkedPatients?: LinkedPatient[];
  /** How many patients the account has registered by now. */
  regnCount?: number;
}
