import { TestBed } from '@angular/core/testing';
import { expect, test, vi } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import { BackEnd } from './back-end';
import { Session } from './session';

const signedIn = (personId: string, token: string) => ({ personId, credentials: { success: true, token } });
const login = { mobile: '501234567', countryCode: '971' };

test.each([
  { name: 'goes out again with the new token', personId: 'PER1', tokens: ['old', 'new'], answer: 'booked' },
  { name: 'never goes out with somebody else’s', personId: 'PER2', tokens: ['old'], answer: 'Sign in again.' },
])('a call that was turned away for its token $name', async ({ personId, tokens, answer }) => {
  TestBed.configureTestingModule({ providers: [{ provide: Resource, useValue: { api_url: 'https://api.example/' } }] });
  const session = TestBed.inject(Session);
  session.begin(signedIn('PER1', 'old'), login);
  const send = vi.spyOn(globalThis, 'fetch').mockImplementation(async (_address, request) => {
    const { Authorization } = request!.headers as Record<string, string>;
    if (Authorization === 'Bearer new') return Response.json({ status: 'SUCCESS', data: 'booked' });
    session.begin(signedIn(personId, 'new'), login);
    return Response.json({ message: 'Sign in again.' }, { status: 401 });
  });
  const end = TestBed.inject(BackEnd).perform('user', 'book', { time: '09:30' });
  expect(await end.catch(({ message }) => message)).toBe(answer);
  const sent = send.mock.calls.map(([, request]) => request);
  expect(sent).toMatchObject(
    tokens.map((token) => ({ headers: { Authorization: `Bearer ${token}` }, body: '{"time":"09:30"}' })),
  );
  send.mockRestore();
});
