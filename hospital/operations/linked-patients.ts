import type { HospitalRecord, ProfileToLink } from '../../src/records/linking.ts';
import type { NewPatientBody } from '../../src/records/registration.ts';
import { Refusal, success, type Call, type Operations } from '../operation.ts';
import { linkedRecord, registerPatient } from '../patients.ts';

/** The hospitals' own country: its numbers are looked up without their dialling code. */
const HOME_COUNTRY = '971';

interface RecordSearch {
  idValue: string;
  mobile: string;
  countryCode: string;
  pin?: string;
  otp?: string;
}

export const linkedPatients = {
  getHisPatients({ account, body }: Call<RecordSearch>, state) {
    const { idValue, mobile, countryCode, pin, otp } = body;
    const isOwnNumber = mobile === account.mobile && countryCode === account.countryCode && pin === account.pin;
    if (!isOwnNumber && !state.codes.use(countryCode, mobile, otp))
      throw new Refusal('We could not make sure that this number is yours. Please ask for a new code.', 403);
    return success(
      state.patients
        .filter((patient) => idValue === searchKey(patient.countryCode, patient.mobile))
        .map(({ uhid, name, facilityId, birthDate, gender }): HospitalRecord => {
          return { patientUhid: uhid, patientName: name, facilityId, birthDate, gender };
        }),
    );
  },

  link({ account, body }: Call<{ profilesToLink: ProfileToLink[] }>, state) {
    for (const { uhid, relationshipType } of body.profilesToLink) {
      const patient = state.patients.find((known) => known.uhid === uhid);
      if (!patient) throw new Refusal('We no longer have one of these records. Please try again.', 404);
      if (!account.linkedPatients.some((linked) => linked.uhid === uhid))
        account.linkedPatients.push(linkedRecord(patient, relationshipType));
    }
    return success(account.linkedPatients);
  },

  remove({ account, body }: Call<{ linkedPersonId: string }>) {
    account.linkedPatients = account.linkedPatients.filter(({ personid }) => personid !== body.linkedPersonId);
    return success();
  },

  photo({ account, body }: Call<{ personId: string; upload: File }>, state) {
    const filePublicLink = state.files.keep(body.upload);
    for (const patient of account.linkedPatients)
      if (patient.personid === body.personId) patient.imageurl = filePublicLink;
    return success({ filePublicLink });
  },

  registerNewPatient({ account, body }: Call<NewPatientBody>, state) {
    return success(registerPatient(state, account, body));
  },
} satisfies Operations;

const searchKey = (countryCode: string, mobile: string) =>
  countryCode === HOME_COUNTRY ? mobile : countryCode + mobile;
