/** The phone, as the back end gets to know it. */
export interface DeviceInfo {
  cordova?: string;
  model?: string;
  platform: string;
  uuid: string;
  version?: string;
  manufacturer?: string;
  isVirtual?: boolean;
  serial?: string;
}

/** Where the clinical repository is and the token that opens it. */
export interface RepositoryAccess {
  url: string;
  token: string;
}

/** A hospital record that belongs to the account. */
export interface LinkedPatient {
  personid: string;
  personname: string;
  uhid: string;
  imageurl?: string;
  avatarimageurl?: string;
  relationshiptype: string;
  gender: string;
  dob: string;
  facilityid: string;
}

/** How many hospital patients the account has registered. */
export interface RegistrationLimits {
  regn: number;
}

export interface SignInResult {
  credentials?: { success?: boolean; token?: string; repositoryAccess?: RepositoryAccess };
  personId?: string;
  linkedPatients?: LinkedPatient[];
  emailId?: string;
  photoUrl?: string;
  limits?: RegistrationLimits;
}

export interface PersonContext {
  personId?: string;
  personName?: string;
  mobileNo?: string;
  /** The dialling code of the account's own number. */
  countryCode?: string;
  emailId?: string;
  photoUrl?: string;
  limits?: RegistrationLimits;
}

/** The signed-in person's account, in the words of the back end. */
export interface AccountProfile {
  personid?: string;
  personname?: string;
  emailid?: string;
  /** The number to sign in with. */
  mobile?: string;
}

/** A mobile number as the back end takes it, and the dialling code that goes with it. */
export interface Login {
  mobile: string;
  countryCode: string;
}

/** What the phone keeps to sign the person in at the next start. Holds the PIN: protected storage only. */
export interface SavedCredentials extends Login {
  personId?: string;
  personName?: string;
  pin: string;
  emailId?: string;
  photoUrl?: string;
  limits?: RegistrationLimits;
}

export interface UpdateNote {
  synopsis: string;
  details: string;
}

/** One entry of the notice that a newer app is there. */
export interface UpdateInfo {
  published?: string;
  appversion?: string;
  force?: string;
  link?: string;
  updates: { enhancements: UpdateNote[]; bugs: UpdateNote[] };
}
