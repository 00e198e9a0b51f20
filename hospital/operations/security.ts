import type { DeviceInfo, SignInResult } from '../../src/records/person.ts';
import { openAccount, type Account } from '../accounts.ts';
import { failure, Refusal, success, type Call, type Operations } from '../operation.ts';
import type { State } from '../state.ts';

interface Login {
  mobile: string;
  countryCode: string;
}

export const security = {
  precheck({ body }: Call<Login>, state) {
    const account = findAccount(state, body);
    if (account) return { registered: true, personId: account.personId, personName: account.personName };
    state.codes.send(body.countryCode, body.mobile);
    return { registered: false };
  },

  signin({ body }: Call<Login & { pin: string; device: DeviceInfo; otp?: string }>, state) {
    const { countryCode, mobile, pin, device, otp } = body;
    const account = findAccount(state, body);
    if (!account || account.pin !== pin) return failure('The PIN is not right. Please try again.');
    const known = !account.asksCodeOnNewDevice || account.devices.includes(device.uuid);
    if (!known && !otp) {
      state.codes.send(countryCode, mobile);
      return { status: 'AUTHORIZE', message: 'We have sent you a code to confirm this phone.' };
    }
    if (!known && !state.codes.use(countryCode, mobile, otp)) throw wrongCode();
    if (!known) account.devices.push(device.uuid);
    return success(signInResult(account));
  },

  sendotp({ body }: Call<Login>, state) {
    state.codes.send(body.countryCode, body.mobile);
    return success();
  },

  signup({ body }: Call<Login & SignUp>, state) {
    if (findAccount(state, body)) throw new Refusal('This number already has an account. Please sign in.', 409);
    if (!state.codes.use(body.countryCode, body.mobile, body.otp)) throw wrongCode();
    const { personName, countryCode, email, pin, device } = body;
    const account = openAccount({ personName, countryCode, mobile: plainNumber(body), emailId: email, pin });
    account.devices.push(device.uuid);
    state.accounts.push(account);
    return signInResult(account);
  },

  resetpin({ body }: Call<Login & { pin: string; otp: string }>, state) {
    const account = findAccount(state, body);
    if (!account || !state.codes.use(body.countryCode, body.mobile, body.otp)) throw wrongCode();
    if (!body.pin) throw new Refusal('Please choose a PIN.');
    account.pin = body.pin;
    return success();
  },

  changeloginid({ account, body }: Call<Login & { otp: string }>, state) {
    const { countryCode, mobile, otp } = body;
    if (findAccount(state, body)) throw new Refusal('This number already has an account.', 409);
    if (!state.codes.use(countryCode, mobile, otp)) throw wrongCode();
    Object.assign(account, { countryCode, mobile: plainNumber(body) });
    return success();
  },

  registerdevice(_call, state) {
    return { status: 'REGISTERED', updateInfo: state.appUpdates };
  },
} satisfies Operations;

interface SignUp {
  email: string;
  personName: string;
  pin: string;
  otp: string;
  device: DeviceInfo;
}

export function findAccount({ accounts }: State, login: Login) {
  const mobile = plainNumber(login);
  return accounts.find((one) => one.countryCode === login.countryCode && one.mobile === mobile);
}

/** People leave gaps in their number, or put the dialling code in front: it is still theirs. */
function plainNumber({ countryCode, mobile }: Login) {
  return mobile.replace(/\D/g, '').replace(new RegExp(`^${countryCode}(?=\\d{9})`), '');
}

const wrongCode = () => new Refusal('This code is not right or has been used. Please ask for a new one.');

function signInResult(account: Account): SignInResult & { photoUrl: string } {
  return {
    credentials: {
      success: true,
      token: account.token,
      repositoryAccess: { url: '{{BASE}}repo/', token: account.repositoryToken },
    },
    personId: account.personId,
    emailId: account.emailId,
    photoUrl: '',
    limits: { regn: account.registrations },
    linkedPatients: account.linkedPatients,
  };
}
