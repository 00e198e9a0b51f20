import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { expect, test, vi } from 'vitest';
import { Resource } from '../pages/resource/resource';
import type { UpcomingAppointment } from '../records/appointment';
import { LocalFiles } from '../platform/local-files';
import { AppointmentsCopy } from './appointments-copy';
import { SavedSignIn } from './saved-sign-in';
import { Security } from './security';
import { Session } from './session';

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
  const forget = vi.fn();
  session.personLeft.subscribe(forget);

  expect(await security.enter(signedIn('PER1'), AMAL, 'Amal', '1234')).toBe(true);
  appointments.write([{ appointmentId: 'A1' } as UpcomingAppointment]);
  expect(await saved.read()).toMatchObject({ ...AMAL, personId: 'PER1', pin: '1234' });
  expect(forget).not.toHaveBeenCalled();

  const samePerson = session.watch();
  await security.leave();
  expect([samePerson(), await saved.read(), await appointments.read()]).toEqual([false, undefined, []]);
  expect(await files.read(photo)).toBeUndefined();
  expect(JSON.stringify(resource)).not.toMatch(/PER1|501234567|repo|Amal/);
  expect(forget).toHaveBeenCalledOnce();
});

test('a sign-in that can’t be deleted is no quiet end of signing out', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: Resource, useValue: {} }] });
  const security = TestBed.inject(Security);
  await security.enter(signedIn('PER1'), AMAL);
  vi.spyOn(TestBed.inject(SavedSignIn), 'remove').mockRejectedValue(new Error('locked'));
  await expect(security.leave()).rejects.toThrow('locked');
  expect(TestBed.inject(Resource).usr_token).toBeNull();
});

test('whoever signs in over another person takes nothing over', () => {
  const resource = {} as Partial<Resource>;
  TestBed.configureTestingModule({ providers: [{ provide: Resource, useValue: resource }] });
  const session = TestBed.inject(Session);
  const forget = vi.fn();
  session.personLeft.subscribe(forget);
  session.begin(signedIn('PER1'), AMAL);
  session.begin(signedIn('PER1'), AMAL);
  expect(forget).not.toHaveBeenCalled();
  session.begin(signedIn('PER2'), AMAL);
  expect(forget).toHaveBeenCalledOnce();
  expect(resource.personId).toBe('PER2');
});
