import { randomUUID } from 'node:crypto';
import type { AccountProfile } from '../../src/records/person.ts';
import type { Account } from '../accounts.ts';
import { failure, success, type Call, type Operations } from '../operation.ts';
import { findAccount } from './security.ts';

export const persons = {
  getProfile({ account }) {
    const { personId: personid, personName: personname, emailId: emailid, mobile } = account;
    return success<AccountProfile>({ personid, personname, emailid, mobile });
  },

  updateProfile({ account, body }: Call<{ personName: string; email: string }>) {
    const { personName, email } = body;
    if (!personName.trim()) return failure('Please tell us your name.');
    if (!/^\S+@\S+$/.test(email)) return failure('This e-mail address is not complete.');
    Object.assign(account, { personName, emailId: email });
    return success();
  },

  changepin({ account, body }: Call<PinChange>, state) {
    const { oldPin, newPin } = body;
    if (findAccount(state, body) !== account) return failure('This number does not belong to your account.');
    if (oldPin !== account.pin) return failure('Your current PIN is not right.');
    if (newPin === oldPin) return failure('Please choose a PIN that you have not used before.');
    if (!/^\d{4,}$/.test(newPin)) return failure('A PIN needs at least 4 digits.');
    Object.assign(account, { pin: newPin, token: randomUUID() });
    return success({ token: account.token });
  },

  getPreferences({ account }) {
    return success(account.preferences);
  },

  setPreferences({ account, body }: Call<{ preferences: Account['preferences'] }>) {
    account.preferences = body.preferences;
    return success();
  },
} satisfies Operations;

interface PinChange {
  mobile: string;
  countryCode: string;
  oldPin: string;
  newPin: string;
}
