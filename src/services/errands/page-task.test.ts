import { TestBed } from '@angular/core/testing';
import { expect, test, vi } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import { Session } from '../calls/session';
import { PageStack } from '../navigation/page-stack';
import { Failures } from './failures';
import { PageTask } from './page-task';

test('a failure is told, but not to whoever has signed in since', async () => {
  const tell = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: Resource, useValue: {} },
      { provide: Failures, useValue: { tell } },
      { provide: PageStack, useValue: { watch: () => async () => true } },
    ],
  });
  const task = TestBed.runInInjectionContext(() => new PageTask());
  await task.run(() => Promise.reject(new Error()));
  expect(tell).toHaveBeenCalledOnce();
  await task.run(async () => {
    TestBed.inject(Session).end();
    throw new Error();
  });
  expect(tell).toHaveBeenCalledOnce();
});
