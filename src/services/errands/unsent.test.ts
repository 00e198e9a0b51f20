import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import { Session } from '../calls/session';
import { Unsent } from './unsent';

/** The phone has ended the app, and somebody starts it. */
function start(personId: string) {
  TestBed.resetTestingModule();
  const { checkLoginStatus } = Resource.prototype;
  TestBed.configureTestingModule({ providers: [{ provide: Resource, useValue: { checkLoginStatus } }] });
  const [session, unsent] = [TestBed.inject(Session), TestBed.inject(Unsent)];
  session.begin({ personId, credentials: { success: true, token: 'T' } }, { mobile: '501234567', countryCode: '971' });
  return { session, unsent };
}

test('what is written while its writer has to sign in again is there at the next start, for them alone', async () => {
  const { session, unsent } = start('PER1');
  session.expire();
  await unsent.keep('form', { pain: 3 });
  expect(await start('PER1').unsent.of('form')).toEqual({ pain: 3 });
  expect(await start('PER2').unsent.of('form')).toBeUndefined();
});
