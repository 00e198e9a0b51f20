/**
 * A stay at the hospital or a visit to its doctors. Dates are local, "YYYY-MM-DD HH:mm". Ids of doctors and specialities
 * are a code, "#" and a text for codes that the app doesn't know; a lone "#" stands for none.
 */
export interface Visit {
  encounterId: string;
  /** UHID. */
  patientId: string;
  facilityId?: string;
  facilityName?: string;
  /** Out-patient, in-patient, or a class of the hospital's own. */
  patientClass?: string;
  admnDate?: string;
  /** Missing, null or "" while the patient is still at the hospital. */
  dischargeDate?: string | null;
  expectedDischargeDate?: string | null;
  practitionerId?: string;
  admitPractitionerId?: string;
  specialtyCode?: string;
  /** The ward. */
  location?: string;
  assignedRoom?: string;
  assignedBed?: string;
  /** Whether there are laboratory reports, radiology reports and clinical notes. */
  LBIN?: boolean | string | number;
  RDIN?: boolean | string | number;
  CLNT?: boolean | string | number;
  mobileNumber?: string;
}

export interface VisitList {
  visits?: Visit[];
}
