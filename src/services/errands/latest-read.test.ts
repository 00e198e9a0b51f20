import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import { Dialogs } from '../navigation/dialogs';
import { Navigation } from '../navigation/navigation';
import { PageStack } from '../navigation/page-stack';
import { Errands } from './errands';
import { LatestRead } from './latest-read';

let stored = 'old';

beforeEach(() => {
  vi.useFakeTimers();
  stored = 'old';
  TestBed.configureTestingModule({
    providers: [
      { provide: Resource, useValue: { personId: 'PER1' } },
      { provide: Dialogs, useValue: {} },
      { provide: Navigation, useValue: {} },
      {
        provide: PageStack,
        useValue: { watch: () => async () => true, isShownWith: async () => false, drop: async () => {} },
      },
    ],
  });
});

afterEach(() => vi.useRealTimers());

/** Stores something new half a minute from now. */
function change(subject: string) {
  const send = () => new Promise<void>((resolve) => setTimeout(() => resolve(void (stored = 'new')), 30_000));
  void TestBed.inject(Errands).runAside({ subject, about: [], send });
}

async function load() {
  const answer = stored;
  await new Promise((resolve) => setTimeout(resolve, 1000));
  return answer;
}

const inField = <Field>(make: () => Field) => TestBed.runInInjectionContext(make);

test('waits a moment for an errand, shows what there is, and reads again once the errand has ended', async () => {
  const shown = inField(() => new LatestRead(load, { changedBy: 'account/' }));
  const edited = inField(() => new LatestRead(load, { changedBy: 'account/', edited: true }));
  const other = inField(() => new LatestRead(load, { changedBy: 'appointment/' }));
  change('account/profile');
  for (const read of [shown, edited, other]) void read.read();
  const data = () => [shown.data, edited.data, other.data];
  await vi.advanceTimersByTimeAsync(2000);
  expect(data()).toEqual([undefined, undefined, 'old']);
  await vi.advanceTimersByTimeAsync(3000);
  expect(data()).toEqual(['old', undefined, 'old']);
  await vi.advanceTimersByTimeAsync(27_000);
  expect(data()).toEqual(['new', 'new', 'old']);
});

test('an answer that an errand has overtaken never shows', async () => {
  const read = inField(() => new LatestRead(load, { changedBy: 'account/' }));
  change('account/profile');
  await vi.advanceTimersByTimeAsync(29_500 - 3000);
  const shown = read.read().then(() => read.data);
  await vi.advanceTimersByTimeAsync(4100);
  expect([read.data, read.isReading]).toEqual([undefined, true]);
  await vi.advanceTimersByTimeAsync(1000);
  expect([await shown, read.isReading]).toEqual(['new', false]);
});

test('of several choices the latest counts; what shows stays while the same is read again', async () => {
  const read = new LatestRead(async (patient: string, seconds: number) => {
    await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
    if (!seconds) throw 'failed';
    return patient;
  });
  void read.read('Amal', 2);
  void read.read('Omar', 1);
  await vi.advanceTimersByTimeAsync(3000);
  expect(read.data).toBe('Omar');
  void read.read('Omar', 1);
  expect([read.data, read.isReading]).toEqual(['Omar', true]);
  await vi.advanceTimersByTimeAsync(1000);
  void read.read('Amal', 0);
  await vi.advanceTimersByTimeAsync(0);
  expect([read.data, read.failure]).toEqual([undefined, 'failed']);
});
