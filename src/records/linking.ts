/** A hospital record that a mobile number is registered with. */
export interface HospitalRecord {
  patientUhid: string;
  patientName: string;
  facilityId: string;
  birthDate: string;
  gender: string;
}

/** A hospital record on its way into the account. */
export interface ProfileToLink {
  uhid: string;
  facilityId: string;
  patientName: string;
  dob: string;
  gender: string;
  relationshipType: string;
  mobile: string;
  imageUrl: '';
}
