import { TestBed } from '@angular/core/testing';
import { expect, test, vi } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import type { DirectiveConcept } from '../../records/content';
import { Navigation } from '../navigation/navigation';
import { checkExpire, Offers } from './offers';

const texts = (...entries: string[]) =>
  entries.map((entry) => ({ locale: entry.slice(0, 2), name: entry, description: entry }));

test.each([
  ['ar', texts('en1', 'ar1', 'ar2'), 'ar1'],
  ['ar', texts('en1', 'fr1', 'en2'), 'en2'],
  ['en', texts('en1', 'en2'), 'en1'],
  ['ar', texts('fr1'), undefined],
  ['ar', [], undefined],
])('in %s, of %o the text is %s', (lan, entries, text) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: Resource, useValue: { lan } },
      { provide: Navigation, useValue: {} },
    ],
  });
  const offers = TestBed.inject(Offers);
  expect(offers.getTitle(entries)).toBe(text);
  expect(offers.getDetail({ detail: entries } as unknown as DirectiveConcept)?.description).toBe(text);
});

test('an offer is over when its last day ends where the phone is', () => {
  vi.stubEnv('TZ', 'America/New_York');
  vi.useFakeTimers({ now: new Date('2026-03-04T23:30') });
  expect(['2026-03-05', '2026-03-04', undefined, 'soon'].map(checkExpire)).toEqual([true, false, false, false]);
  vi.useRealTimers();
  vi.unstubAllEnvs();
});
