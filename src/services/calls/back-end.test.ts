import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import { Refusal, ServiceFailure, Told, TurnedAway, Unanswered } from '../../records/service';
import { BackEnd, orNone } from './back-end';
import { SavedSignIn } from './saved-sign-in';
import { Session } from './session';

const AMAL = { personId: 'PER1', mobile: '501234567', countryCode: '971', pin: '1234' };

/** A gateway's answer without a word, as iPhones hand it over. */
const emptyError = () => Response.json('The data couldn’t be read.', { status: 500 });

const signedIn = (token: string, personId = 'PER1') => ({
  personId,
  credentials: { success: true, token, repositoryAccess: { url: 'https://repo.example/', token: `${token} too` } },
  linkedPatients: [],
});

const turnedAway = () => Response.json({ message: 'Please sign in again.' }, { status: 401 });

/** What the hospital says to a sign-in, and to a call with this token. */
let signIn: () => Response | Promise<Response>;
let answer: (token: string) => Response | Promise<Response>;
let sent: string[];

beforeEach(async () => {
  const resource = {
    api_url: 'https://api.example/',
    method_security: 'security',
    checkLoginStatus: Resource.prototype.checkLoginStatus,
  };
  TestBed.configureTestingModule({ providers: [{ provide: Resource, useValue: resource }] });
  TestBed.inject(Session).begin(signedIn('old'), AMAL);
  await TestBed.inject(SavedSignIn).write(AMAL);
  signIn = () => Response.json({ status: 'SUCCESS', data: signedIn('new') });
  answer = (token) => (token.startsWith('new') ? Response.json({ status: 'SUCCESS', data: 'done' }) : turnedAway());
  sent = [];
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, request) => {
    const { Authorization = '' } = request!.headers as Record<string, string>;
    const token = Authorization.replace('Bearer ', '');
    sent.push([String(address).split('/').at(-1), token].join(' ').trim());
    return sent.at(-1) === 'signin' ? signIn() : answer(token);
  });
});

afterEach(() => void vi.restoreAllMocks());

const book = (body = {}) => TestBed.inject(BackEnd).perform('user', 'book', body);
const failureOf = (call: Promise<unknown>) => call.then(null, (failure: ServiceFailure) => failure);

test('one new sign-in serves all calls that were turned away, and no page notices', async () => {
  const { linkedPatients, person_context } = TestBed.inject(Resource);
  const entered = vi.fn();
  TestBed.inject(Session).personEntered.subscribe(entered);
  const repository = TestBed.inject(BackEnd).ask('repository', 'visits');
  expect(await Promise.all([book(), book(), repository])).toEqual(['done', 'done', 'done']);
  expect(sent.filter((call) => call === 'signin')).toHaveLength(1);
  expect(sent).toContain('visits new too');
  expect(entered).not.toHaveBeenCalled();
  expect(TestBed.inject(Resource).linkedPatients).toBe(linkedPatients);
  expect(TestBed.inject(Resource).person_context).toBe(person_context);
});

test('a call that is turned away with a new token too tells why, and nobody is signed out', async () => {
  answer = () => Response.json({ message: 'Only for members.' }, { status: 401 });
  expect(await failureOf(book())).toStrictEqual(new ServiceFailure('Only for members.'));
  expect(sent).toEqual(['book old', 'signin', 'book new']);
  expect(TestBed.inject(Resource).checkLoginStatus()).toBe(true);
});

test.each([{ oldPin: '1243' }, { otp: '123456' }])('what somebody has typed is sent once: %o', async (typed) => {
  expect(await failureOf(book(typed))).toStrictEqual(new ServiceFailure('Please sign in again.'));
  expect(sent).toEqual(['book old', 'signin']);
  expect(await book(typed)).toBe('done');
});

test.each([
  { name: 'no connection', reply: () => Promise.reject(new TypeError('offline')) },
  { name: 'a server that is down', reply: () => Response.json({ message: 'Closed tonight.' }, { status: 503 }) },
  { name: 'a hotel’s Wi-Fi', reply: () => new Response('<h1>Welcome</h1>') },
  { name: 'a gateway without a word', reply: emptyError },
])('$name is no refusal: the next try signs in', async ({ reply }) => {
  signIn = reply;
  expect(await failureOf(book()), 'it is known that nothing has been booked').toStrictEqual(new ServiceFailure());
  signIn = () => Response.json({ status: 'SUCCESS', data: signedIn('new') });
  expect(await book()).toBe('done');
});

test.each([
  { name: 'a changed PIN', reply: { status: 'FAILURE' }, status: 200 },
  { name: 'a phone to be proved', reply: { status: 'AUTHORIZE' }, status: 200 },
  { name: 'a locked account', reply: { message: 'Locked.' }, status: 403 },
  { name: 'a PIN refused as an error', reply: { message: 'The PIN is not right.' }, status: 500 },
  { name: 'a number that has gone to somebody else', reply: { status: 'SUCCESS', data: signedIn('new', 'PER2') } },
])('$name: the person signs in themselves, and the saved PIN isn’t tried again', async ({ reply, status }) => {
  signIn = () => Response.json(reply, { status });
  expect(await failureOf(book())).toBeInstanceOf(TurnedAway);
  expect(await failureOf(book())).toBeInstanceOf(TurnedAway);
  expect(sent.filter((call) => call === 'signin')).toHaveLength(1);
  expect(TestBed.inject(Resource).checkLoginStatus()).toBe(false);
});

test.each([
  { name: 'another status than “SUCCESS”', reply: () => Response.json({ status: 'FAILURE' }), kind: Refusal },
  { name: 'an error of the one who asks', reply: () => new Response('', { status: 409 }), kind: Refusal },
  { name: 'an error with words', reply: () => Response.json({ message: 'Taken.' }, { status: 500 }), kind: Refusal },
  { name: 'an error without', reply: emptyError, kind: Unanswered },
  {
    name: 'a gateway’s own words',
    reply: () => Response.json({ message: 'Timed out' }, { status: 504 }),
    kind: Unanswered,
  },
  { name: 'an answer that says nothing', reply: () => Response.json({}), kind: Unanswered },
])('$name tells whether the hospital has refused a command, or nobody knows', async ({ reply, kind }) => {
  answer = reply;
  expect(await failureOf(book())).toBeInstanceOf(kind);
});

test.each([
  { reply: { status: 'FAILURE' }, isNone: true },
  { reply: { status: 'NONE', message: '', data: [] }, isNone: true },
  { reply: { status: 'FAILURE', message: 'Closed tonight.' }, isNone: false },
  { reply: { status: 'FAILURE', data: ['visit'] }, isNone: false },
  { reply: {}, isNone: false },
  { reply: {}, status: 404, isNone: false },
])('$reply with status $status says that there is none: $isNone', async ({ reply, status, isNone }) => {
  answer = () => Response.json(reply, { status });
  const read = orNone(TestBed.inject(BackEnd).ask('user', 'visits'));
  await (isNone ? expect(read).resolves.toBeUndefined() : expect(read).rejects.toThrow());
});

test.each([
  { name: 'a sign-out', then: () => {}, token: null, call: false },
  { name: 'somebody else', then: () => session().begin(signedIn('other', 'PER2'), AMAL), token: 'other', call: false },
  { name: 'their own sign-in', then: () => session().begin(signedIn('newest'), AMAL), token: 'newest', call: true },
])('$name ends a renewal that is under way', async ({ then, token, call }) => {
  let reply!: (response: Response) => void;
  signIn = () => new Promise((resolve) => (reply = resolve));
  const booking = failureOf(book());
  await vi.waitFor(() => expect(sent).toContain('signin'));
  session().end();
  then();
  reply(Response.json({ status: 'SUCCESS', data: signedIn('new') }));
  expect(await booking).toEqual(call ? 'done' : expect.any(Told));
  expect(TestBed.inject(Resource).usr_token).toBe(token);
  expect(sent.slice(2)).toEqual(call ? ['book newest'] : []);
});

test('what has waited for the first sign-in isn’t sent in the name of somebody else', async () => {
  let reply!: (response: Response) => void;
  signIn = () => new Promise((resolve) => (reply = resolve));
  session().recall(AMAL);
  const booking = failureOf(book());
  await vi.waitFor(() => expect(sent).toEqual(['signin']));
  session().begin(signedIn('new', 'PER2'), AMAL);
  reply(Response.json({ status: 'SUCCESS', data: signedIn('new') }));
  expect(await booking).toBeInstanceOf(Told);
  expect(sent).toEqual(['signin']);
});

test('a call that was under way while the token changed goes out again without a sign-in', async () => {
  let reply!: (response: Response) => void;
  const late = new Promise<Response>((resolve) => (reply = resolve));
  answer = (token) => (token === 'old' ? late : Response.json({ status: 'SUCCESS', data: 'done' }));
  const booking = book();
  TestBed.inject(Resource).usr_token = 'of the new PIN';
  reply(turnedAway());
  expect(await booking).toBe('done');
  expect(sent).toEqual(['book old', 'book of the new PIN']);
});

test.each([
  { call: () => TestBed.inject(BackEnd).ask('user', 'list'), seconds: 30 },
  { call: () => book(), seconds: 60 },
  { call: () => TestBed.inject(BackEnd).upload('photo', new Blob(), 'photo', {}), seconds: 300 },
])('a call that nobody answers ends after $seconds seconds', async ({ call, seconds }) => {
  vi.useFakeTimers();
  vi.spyOn(globalThis, 'fetch').mockImplementation(
    (_address, request) =>
      new Promise((_resolve, reject) => request!.signal!.addEventListener('abort', () => reject(new Error('aborted')))),
  );
  const end = vi.fn();
  const failure = failureOf(call()).then(end);
  await vi.advanceTimersByTimeAsync(seconds * 1000 - 1);
  expect(end).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  await failure;
  expect(end).toHaveBeenCalledWith(expect.any(Unanswered));
  vi.useRealTimers();
});

const session = () => TestBed.inject(Session);
