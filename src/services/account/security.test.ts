import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { expect, test, vi } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import type { UpcomingAppointment } from '../../records/appointment';
import { InAppBrowser } from '../../platform/in-app-browser';
import { LocalFiles } from '../../platform/local-files';
import { ProtectedStore } from '../../platform/protected-store';
import { AppointmentsCopy } from '../appointments/appointments-copy';
import type { PaymentRequest } from '../../records/payment';
import { SavedSignIn } from '../calls/saved-sign-in';
import { Session } from '../calls/session';
import { Unsent } from '../errands/unsent';
import { BegunPayments } from '../payment/begun-payments';
import { Security } from './security';

const AMAL = { mobile: '501234567', countryCode: '971' };

const signedIn = (personId: string) => ({
  credentials: { success: true, token: `token of ${personId}`, repositoryAccess: { url: 'repo/', token: 'key' } },
  personId,
});

test('signing out leaves nothing of the person, in memory or for the next start', async () => {
  const resource = { checkLoginStatus: () => true } as Partial<Resource>;
  TestBed.configureTestingModule({ providers: [{ provide: Resource, useValue: resource }] });
  const [security, session] = [TestBed.inject(Security), TestBed.inject(Session)];
  const [saved, appointments] = [TestBed.inject(SavedSignIn), TestBed.inject(AppointmentsCopy)];
  const files = TestBed.inject(LocalFiles);
  const photo = await files.keep(new Blob(['knee']));
  const unsent = TestBed.inject(Unsent);
  const payments = TestBed.inject(BegunPayments);
  const paymentOnPhone = () => TestBed.inject(ProtectedStore).get('begunpayments');
  const forget = vi.fn();
  session.personLeft.subscribe(forget);
  const forgetCard = vi.spyOn(TestBed.inject(InAppBrowser), 'forgetVisitor');

  expect(await security.enter(signedIn('PER1'), AMAL, 'Amal', '1234')).toBe(true);
  appointments.writer()([{ appointmentId: 'A1' } as UpcomingAppointment]);
  expect(await saved.read()).toMatchObject({ ...AMAL, personId: 'PER1', pin: '1234' });
  const topUp: PaymentRequest = {
    requestType: 'DEPOSIT',
    matter: 'deposit/U1',
    amount: '100',
    patientId: 'U1',
    linkedPersonId: 'LP1',
  };
  await payments.add(topUp, 'T1');
  expect(await paymentOnPhone()).toContain('T1');
  await unsent.keep('form', { selected: 'My knee hurts' });
  expect(await (await files.read('unsent'))!.text()).toContain('My knee hurts');
  expect(forget).not.toHaveBeenCalled();

  const samePerson = session.watch();
  await security.leave();
  expect([samePerson(), await saved.read(), await appointments.read()]).toEqual([false, undefined, []]);
  expect(await files.read(photo)).toBeUndefined();
  expect(await paymentOnPhone(), 'the money may still arrive').not.toMatch(/PER1|U1|LP1|deposit/);
  expect((await (await files.read('unsent'))?.text()) ?? '').not.toContain('knee');
  expect(JSON.stringify(resource)).not.toMatch(/PER1|501234567|repo|Amal/);
  expect(forget).toHaveBeenCalledOnce();
  expect(forgetCard, 'the bank offers it to nobody else').toHaveBeenCalledOnce();

  await security.enter(signedIn('PER2'), AMAL);
  expect(await payments.of(topUp)).toEqual([]);
  await security.enter(signedIn('PER1'), AMAL);
  expect(await unsent.of('form')).toBeUndefined();
  expect(await payments.of(topUp)).toMatchObject([{ transactionId: 'T1' }]);
});

test('a sign-in that can’t be deleted is no quiet end of signing out', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: Resource, useValue: {} }] });
  const security = TestBed.inject(Security);
  await security.enter(signedIn('PER1'), AMAL);
  vi.spyOn(TestBed.inject(SavedSignIn), 'remove').mockRejectedValue(new Error('locked'));
  await expect(security.leave()).rejects.toThrow('locked');
  expect(TestBed.inject(Resource).usr_token).toBeNull();
});

test('appointments that the phone couldn’t delete show to nobody else', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: Resource, useValue: {} }] });
  const [security, appointments] = [TestBed.inject(Security), TestBed.inject(AppointmentsCopy)];
  await security.enter(signedIn('PER1'), AMAL);
  appointments.writer()([{ appointmentId: 'A1' } as UpcomingAppointment]);
  expect(await appointments.read()).toHaveLength(1);
  vi.spyOn(TestBed.inject(ProtectedStore), 'remove').mockRejectedValue(new Error('locked'));
  await security.enter(signedIn('PER2'), AMAL);
  expect(await appointments.read()).toEqual([]);
});

test('whoever signs in over another person takes nothing over', () => {
  const resource = {} as Partial<Resource>;
  TestBed.configureTestingModule({ providers: [{ provide: Resource, useValue: resource }] });
  const session = TestBed.inject(Session);
  const forget = vi.fn();
  session.personLeft.subscribe(forget);
  session.begin(signedIn('7'), AMAL);
  session.begin(signedIn(7 as never), AMAL);
  expect(forget, 'the same person, whose id comes as a number now').not.toHaveBeenCalled();
  session.begin(signedIn('PER2'), AMAL);
  expect(forget).toHaveBeenCalledOnce();
  expect(resource.personId).toBe('PER2');
});
