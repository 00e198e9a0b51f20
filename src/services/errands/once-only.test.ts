import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Refusal, ServiceFailure, Unanswered } from '../../records/service';
import { BackEnd } from '../calls/back-end';
import { Session } from '../calls/session';
import { OnceOnly } from './once-only';
import { Unsent } from './unsent';

const send = vi.fn();
const list = vi.fn();
/** What the phone keeps when the app ends. */
const kept = new Map<string, object>();

beforeEach(() => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  kept.clear();
  start();
});

function start() {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      { provide: Session, useValue: { watch: () => () => true, personLeft: new Subject() } },
      { provide: BackEnd, useValue: { perform: send } },
      {
        provide: Unsent,
        useValue: {
          of: async (name: string) => kept.get(name),
          keep: async (name: string, content: object) => void kept.set(name, content),
          forget: async (name: string) => void kept.delete(name),
        },
      },
    ],
  });
}

afterEach(() => void vi.useRealTimers());

const book = () =>
  TestBed.inject(OnceOnly)
    .perform('book', {}, async () => ((await list()).includes('booking') ? { data: 'booked' } : undefined))
    .catch((failure) => (failure instanceof Unanswered ? 'Nobody knows.' : failure.message));

const add = () => TestBed.inject(OnceOnly).add('request', send, { read: list, id: String, isSame: () => true });

test.each([
  { answer: new Unanswered(), listed: ['booking'], told: 'booked' },
  { answer: new Unanswered(), listed: [], told: 'Nobody knows.' },
  { answer: new Unanswered(), listed: undefined, told: 'Nobody knows.' },
  { answer: new Refusal('Taken.'), listed: ['booking'], told: 'booked' },
  { answer: new Refusal('Taken.'), listed: [], told: 'Taken.' },
  { answer: new Refusal('Taken.'), listed: undefined, told: 'Taken.' },
  { answer: new Refusal(), listed: [], told: '' },
  { answer: new ServiceFailure('Not sent.'), listed: ['booking'], told: 'Not sent.' },
])('after “$answer”, where $listed is listed, people read “$told”', async ({ answer, listed, told }) => {
  send.mockRejectedValue(answer);
  if (listed) list.mockResolvedValue(listed);
  else list.mockRejectedValue(new ServiceFailure());
  expect(await book()).toBe(told);
});

test('what may have been done isn’t sent again, but nobody is shut out for long', async () => {
  send.mockRejectedValueOnce(new Unanswered()).mockResolvedValue('booked');
  list.mockRejectedValue(new Unanswered());
  await book();
  expect(await book()).toBe('Nobody knows.');
  expect(send).toHaveBeenCalledOnce();
  vi.advanceTimersByTime(2 * 60_000);
  expect(await book()).toBe('booked');
});

test('a list that hangs holds nobody up', async () => {
  list.mockReturnValue(new Promise(() => {}));
  void add();
  await vi.advanceTimersByTimeAsync(3000);
  expect(send).toHaveBeenCalled();
});

test('as long as nobody knows what was listed before, an entry that says the same proves nothing', async () => {
  send.mockRejectedValueOnce(new Unanswered());
  list.mockRejectedValueOnce(new Unanswered()).mockResolvedValue(['request']);
  await expect(add()).rejects.toBeInstanceOf(Unanswered);
  await expect(add()).rejects.toBeInstanceOf(Unanswered);
  expect(send).toHaveBeenCalledOnce();
  list.mockResolvedValue([]);
  await add();
  expect(send).toHaveBeenCalledTimes(2);
});

test('a list that comes only after the request was sent doesn’t tell what was there before', async () => {
  let answerLate: (listed: string[]) => void = () => undefined;
  list.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve))).mockResolvedValue(['request']);
  send.mockImplementation(async () => {
    answerLate(['request']);
    await Promise.resolve();
    throw new Unanswered();
  });
  const first = expect(add()).rejects.toBeInstanceOf(Unanswered);
  await vi.advanceTimersByTimeAsync(3000);
  await first;
  await expect(add()).rejects.toBeInstanceOf(Unanswered);
  expect(send).toHaveBeenCalledOnce();
});

test('who asks the same again on another day is heard, also when the first answer never came', async () => {
  send.mockRejectedValueOnce(new Unanswered());
  list.mockResolvedValueOnce([]).mockRejectedValueOnce(new Unanswered()).mockResolvedValue(['request']);
  await expect(add()).rejects.toBeInstanceOf(Unanswered);
  start();
  vi.advanceTimersByTime(7 * 24 * 60 * 60_000);
  await add();
  expect(send).toHaveBeenCalledTimes(2);
});
