import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ServiceFailure, Unanswered } from '../../records/service';
import { BackEnd } from '../calls/back-end';
import { Session } from '../calls/session';
import { OnceOnly } from './once-only';
import { Unsent } from './unsent';

const send = vi.fn();
const list = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: Session, useValue: { watch: () => () => true, personLeft: new Subject() } },
      { provide: BackEnd, useValue: { perform: send } },
      { provide: Unsent, useValue: { of: async () => undefined, keep: async () => {}, forget: async () => {} } },
    ],
  });
});

afterEach(() => void vi.useRealTimers());

const book = () =>
  TestBed.inject(OnceOnly)
    .perform('book', {}, async () => ((await list()).includes('booking') ? { data: 'booked' } : undefined))
    .catch((failure) => (failure instanceof Unanswered ? 'Nobody knows.' : failure.message));

test.each([
  { answer: new Unanswered(), listed: ['booking'], told: 'booked' },
  { answer: new Unanswered(), listed: [], told: 'Nobody knows.' },
  { answer: new Unanswered(), listed: undefined, told: 'Nobody knows.' },
  { answer: new ServiceFailure('Taken.'), listed: ['booking'], told: 'booked' },
  { answer: new ServiceFailure('Taken.'), listed: [], told: 'Taken.' },
  { answer: new ServiceFailure('Taken.'), listed: undefined, told: 'Taken.' },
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
  void TestBed.inject(OnceOnly).add('request', send, { read: list, id: String, isSame: () => true });
  await vi.advanceTimersByTimeAsync(3000);
  expect(send).toHaveBeenCalled();
});

test('as long as nobody knows what was listed before, an entry that says the same proves nothing', async () => {
  send.mockRejectedValueOnce(new Unanswered());
  list.mockRejectedValueOnce(new Unanswered()).mockResolvedValue(['request']);
  const add = () => TestBed.inject(OnceOnly).add('request', send, { read: list, id: String, isSame: () => true });
  await expect(add()).rejects.toBeInstanceOf(Unanswered);
  await expect(add()).rejects.toBeInstanceOf(Unanswered);
  expect(send).toHaveBeenCalledOnce();
  list.mockResolvedValue([]);
  await add();
  expect(send).toHaveBeenCalledTimes(2);
});
