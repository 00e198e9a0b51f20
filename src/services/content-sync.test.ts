import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, test, vi } from 'vitest';
import { Resource } from '../pages/resource/resource';
import { KeyValueStore } from '../platform/key-value-store';
import { LargeTexts } from '../platform/large-texts';
import { BackEnd } from './back-end';
import { ContentSync } from './content-sync';

const item = (type: string, version: string, body?: object) => ({ header: { type, version }, body });
const credentials = (authToken: string) => item('fbcredentials', '1', { authToken, repoUrl: 'https://times.example/' });
const content = [
  item('configuration', '4', { languages: [{ localeCode: 'en' }] }),
  item('labels', '7', { localization: [{ locale: 'en', labels: { btn_ok: 'OK' } }] }),
  item('masters', '2', { list: [{ domain: 'NATIONALITY' }] }),
];
const versions = content.map(({ header }) => header);

const stored = new Map<string, string>();
const store = {
  get: async (key: string) => stored.get(key),
  set: vi.fn(async (key: string, text: string) => void stored.set(key, text)),
};
const backEnd = { call: vi.fn() };
const resource = { facilityId: 'F1', directives_api: { help: [] }, labelCollection: [], masters: [] };

/** The next start of the app, in which the content service answers like this. */
async function startAndUpdate(reply: object[]) {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      { provide: Resource, useValue: resource },
      { provide: BackEnd, useValue: backEnd },
      { provide: KeyValueStore, useValue: store },
      { provide: LargeTexts, useValue: store },
    ],
  });
  const sync = TestBed.inject(ContentSync);
  await sync.restore();
  store.set.mockClear();
  const { masters } = resource;
  backEnd.call.mockResolvedValue(reply);
  await sync.update();
  return { written: store.set.mock.calls.map(([key]) => key), hasApplied: resource.masters !== masters };
}

beforeEach(() => {
  stored.clear();
  stored.set('content', JSON.stringify(content));
  stored.set('contentHeaders', JSON.stringify(versions));
});

test('only what has changed is applied and written, though some of it is sent each time with a new token', async () => {
  const unchanged = versions.map((header) => ({ header }));
  expect(await startAndUpdate([...unchanged, credentials('first')])).toEqual({
    written: ['content', 'contentHeaders'],
    hasApplied: false,
  });
  expect(stored.get('content')).not.toContain('first');
  expect(await startAndUpdate([...unchanged, credentials('second')])).toEqual({
    written: ['contentHeaders'],
    hasApplied: false,
  });
  expect(await startAndUpdate([item('masters', '3', { list: [] })])).toEqual({
    written: ['content', 'contentHeaders'],
    hasApplied: true,
  });
});

test('content without versions is asked for anew', async () => {
  stored.delete('contentHeaders');
  await startAndUpdate(content);
  expect(backEnd.call.mock.lastCall![2].versions).toContainEqual({ type: 'labels', version: '0' });
  expect(JSON.parse(stored.get('contentHeaders')!)).toEqual(versions);
});
