/*
 * Starts a hospital for each test and checks over HTTP what content it sends, whom it answers, how
 * a new phone signs in, how tests can steer its answers, and how a paid appointment is refunded.
 * Most requests go through send, which posts JSON with the app's entity token unless other headers
 * are given. Tests also read and change hospital.state directly.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { startHospital, type Hospital } from './server.ts';
import { sampleSettings } from './settings.ts';
import { signedIn } from './test-client.ts';

let hospital: Hospital;
beforeEach(async () => void (hospital = await startHospital()));
afterEach(() => hospital.stop());

const app = { 'diVur-Token': sampleSettings.entity_token };
/**
 * A function, because the token can be read only once beforeEach has started the hospital.
 */
const amal = () => ({ Authorization: `Bearer ${hospital.state.accounts[0].token}` });

async function send(operation: string, body: object, headers: Record<string, string> = app) {
  const reply = await fetch(hospital.address + operation, { method: 'POST', headers, body: JSON.stringify(body) });
  return { status: reply.status, body: await reply.json() };
}

test('sends content once, and again only what has changed', async () => {
  const ask = async (versions: { type: string; version: string }[]) =>
    (await send('api/content/updateCheck', { versions })).body as { header: (typeof versions)[0]; body?: object }[];
  // An item that has not changed comes back with its header alone, so a body marks what was sent
  // anew.
  const changed = (items: Awaited<ReturnType<typeof ask>>) =>
    items.filter((item) => item.body).map((i) => i.header.type);

  const first = await ask([{ type: 'labels', version: '0' }]);
  expect(changed(first)).toHaveLength(9);
  expect(JSON.stringify(first)).not.toContain('{{BASE}}');

  // Without fbcredentials in the list, the hospital sees no version of it and must send it again,
  // while the other eight stay without a body.
  const held = first.map((item) => item.header).filter(({ type }) => type !== 'fbcredentials');
  expect(changed(await ask(held))).toEqual(['fbcredentials']);

  // One changed label is enough to send the labels again, since held still names their earlier
  // version.
  hospital.state.content.labels.localization![0].labels['btn_ok'] = 'Fine';
  expect(changed(await ask(held))).toEqual(['labels', 'fbcredentials']);
});

test('answers each caller only what it may ask', async () => {
  const preferences = 'api/persons/getPreferences';
  // The app's token alone and the person's token alone are both refused; only the two together are
  // answered.
  expect((await send(preferences, {}, app)).status).toBe(401);
  expect((await send(preferences, {}, amal())).status).toBe(401);
  expect((await send(preferences, {}, { ...app, ...amal() })).body.data.notifications.sms).toBe(true);
  expect((await send('api/content/getAlerts', {}, {})).status).toBe(401);
});

test('asks an unknown phone for a code that is good once', async () => {
  const login = { countryCode: '971', mobile: '551112233', pin: '3456' };
  const signIn = (uuid: string, otp?: string) => send('api/security/signin', { ...login, device: { uuid }, otp });

  expect((await signIn('phone 1')).body.status).toBe('AUTHORIZE');
  const code = hospital.state.codes.read(login.countryCode, login.mobile);
  expect((await signIn('phone 1', code)).body.data.personId).toBe('PER3');
  // Phone 1 now signs in without a code. Phone 2 still needs one, and the code already used is
  // refused.
  expect((await signIn('phone 1')).body.status).toBe('SUCCESS');
  expect((await signIn('phone 2', code)).status).toBe(400);
});

test('lets a test hold, replace and drop an answer', async () => {
  const ask = async () => (await send('api/content/getAlerts', {})).body.status;

  hospital.reply('getAlerts', { status: 'FAILURE' });
  const release = hospital.hold('getAlerts');
  let answer: string | undefined;
  // Not awaited here, since the answer comes only after release() and the test would wait for
  // ever.
  const answered = ask().then((status) => (answer = status));
  // Waits until the call has arrived, so that the missing answer below means it is held and not
  // merely still on its way.
  await expect.poll(() => hospital.calls('content/getAlerts')).toHaveLength(1);
  expect(answer).toBeUndefined();
  release();
  expect(await answered).toBe('FAILURE');

  hospital.disconnect('getAlerts');
  await expect(ask()).rejects.toThrow();
  hospital.restore('getAlerts');
  // Neither the broken connection nor the FAILURE set above is left after restore.
  expect(await ask()).toBe('SUCCESS');
});

test('gives back to the deposit what was paid for a cancelled appointment', async () => {
  const daniel = signedIn(hospital, 'Daniel Brooks');
  const balance = async () =>
    Number((await daniel.ask('payments/getDepositBalance', { patients: 'U3' })).body.data[0].balance);
  const [before, bookings] = [await balance(), hospital.state.bookings.of('PER2')];
  const [paid, unpaid] = ['PAID', 'UNPAID'].map((status) =>
    bookings.find((one) => one.paymentDetail?.status === status)!,
  );
  // The unpaid appointment goes first, so the unchanged balance shows that cancelling alone gives
  // nothing back. The paid one then adds exactly 400.
  await daniel.ask('appointments/cancel', { appointmentNumber: unpaid.appointmentId });
  expect(await balance()).toBe(before);
  await daniel.ask('appointments/cancel', { appointmentNumber: paid.appointmentId });
  expect(await balance()).toBe(before + 400);
});
