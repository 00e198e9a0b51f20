import type { NewPatientBody } from '../../src/records/registration.ts';
import { success, type Call, type Operations } from '../operation.ts';
import { registerPatient } from '../patients.ts';

export const linkedPatients = {
  registerNewPatient({ account, body }: Call<NewPatientBody>, state) {
    return success(registerPatient(state, account, body));
  },
} satisfies Operations;
