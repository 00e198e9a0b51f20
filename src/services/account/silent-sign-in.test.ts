import { TestBed } from '@angular/core/testing';
import { expect, test, vi } from 'vitest';
import { KeyValueStore } from '../../platform/key-value-store';
import { ServiceFailure } from '../../records/service';
import { Renewal } from '../calls/renewal';
import { SavedSignIn } from '../calls/saved-sign-in';
import { Session } from '../calls/session';
import { Security } from './security';
import { SilentSignIn } from './silent-sign-in';

test('a hospital that is down hears less and less of each phone, but at once when the connection is back', async () => {
  vi.useFakeTimers();
  const session = { isWaiting: true, watch: () => () => true, recall: vi.fn() };
  const run = vi.fn().mockRejectedValue(new ServiceFailure());
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyValueStore, useValue: { get: async () => 'left by the last run' } },
      { provide: SavedSignIn, useValue: { read: async () => ({ personId: 'PER1' }) } },
      { provide: Session, useValue: session },
      { provide: Renewal, useValue: { run } },
      { provide: Security, useValue: {} },
    ],
  });
  void TestBed.inject(SilentSignIn).run();
  await vi.advanceTimersByTimeAsync(60 * 60_000);
  expect(run.mock.calls.length).toBeLessThan(20);
  run.mockClear();
  dispatchEvent(new Event('online'));
  await vi.advanceTimersByTimeAsync(0);
  expect(run).toHaveBeenCalledOnce();
  session.isWaiting = false;
  await vi.advanceTimersByTimeAsync(60 * 60_000);
  expect(run).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
