import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, test, vi } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import { KeyValueStore } from '../../platform/key-value-store';
import { LargeRecords } from '../../platform/large-records';
import { BackEnd } from '../calls/back-end';
import { ContentSync } from './content-sync';

const item = (type: string, version: string, body?: object) => ({ header: { type, version }, body });
const credentials = (authToken: string) => item('fbcredentials', '1', { authToken, repoUrl: 'https://times.example/' });
const content = [
  item('configuration', '4', { languages: [{ localeCode: 'en' }] }),
  item('labels', '7', { localization: [{ locale: 'en', labels: { btn_ok: 'OK' } }] }),
  item('masters', '2', { list: [{ domain: 'NATIONALITY' }] }),
  item('facilityServices', '5', { facilities: [{ facilityId: 'F1' }] }),
];
const versions = content.map(({ header }) => header);

const texts = new Map<string, string>();
const store = {
  get: async (key: string) => texts.get(key),
  set: async (key: string, text: string) => void texts.set(key, text),
};
const stored = new Map<string, unknown>();
const records = {
  get: async (key: string) => stored.get(key),
  set: vi.fn(async (changed: object) => Object.entries(changed).forEach(([key, record]) => stored.set(key, record))),
};
const backEnd = { call: vi.fn() };
const labelCollection: { locale: string }[] = [];
const resource = { facilityId: 'F1', directives_api: { help: [] }, labelCollection, masters: [] };

async function start() {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      { provide: Resource, useValue: resource },
      { provide: BackEnd, useValue: backEnd },
      { provide: KeyValueStore, useValue: store },
      { provide: LargeRecords, useValue: records },
    ],
  });
  const sync = TestBed.inject(ContentSync);
  await sync.restore();
  return sync;
}

/** The next start of the app, in which the content service answers like this. */
async function startAndUpdate(reply: object[]) {
  const sync = await start();
  await sync.restoreWhole();
  records.set.mockClear();
  const { masters } = resource;
  backEnd.call.mockResolvedValue(reply);
  await sync.update();
  return { hasWritten: records.set.mock.calls.length > 0, hasApplied: resource.masters !== masters };
}

beforeEach(() => {
  stored.clear();
  stored.set('content', content);
  texts.set('contentHeaders', JSON.stringify(versions));
});

test('only what has changed is applied and written, though some of it is sent each time with a new token', async () => {
  const unchanged = versions.map((header) => ({ header }));
  expect(await startAndUpdate([...unchanged, credentials('first')])).toEqual({ hasWritten: true, hasApplied: false });
  expect(JSON.stringify([...stored])).not.toContain('first');
  expect(await startAndUpdate([...unchanged, credentials('second')])).toEqual({ hasWritten: false, hasApplied: false });
  expect(await startAndUpdate([item('masters', '3', { list: [] })])).toEqual({ hasWritten: true, hasApplied: true });
  const untidy = () => [null, item('masters', '4', { list: [null, { domain: 'GENDER', codes: {} }] })] as object[];
  expect(await startAndUpdate(untidy())).toEqual({ hasWritten: true, hasApplied: true });
  expect(resource.masters).toEqual([{ domain: 'GENDER', codes: [] }]);
  expect(await startAndUpdate(untidy())).toEqual({ hasWritten: false, hasApplied: false });
});

test('what arrives broken takes nothing away, and comes again', async () => {
  const asked = () => backEnd.call.mock.lastCall![2].versions;
  const broken = [item('masters', '9', {}), item('facilityServices', '9', { facilities: 'busy' }), null] as object[];
  const answer = [...versions.slice(0, 2).map((header) => ({ header })), ...broken];
  await expect(startAndUpdate(answer)).rejects.toThrow('broken');
  expect(resource.masters).toEqual([{ domain: 'NATIONALITY', codes: [] }]);
  await startAndUpdate([]);
  expect(asked()).toEqual(versions);
});

test('content without versions, and what the phone has lost, is asked for anew', async () => {
  const asked = () => backEnd.call.mock.lastCall![2].versions;
  texts.delete('contentHeaders');
  await startAndUpdate(content);
  expect(asked()).toContainEqual({ type: 'labels', version: '0' });
  expect(JSON.parse(texts.get('contentHeaders')!)).toEqual(expect.arrayContaining(versions));

  stored.delete('content');
  await startAndUpdate(content);
  expect(new Set(asked().map((header: { version: string }) => header.version))).toEqual(new Set(['0']));
  expect(stored.get('content')).toEqual(expect.arrayContaining(content));
});

test('the next start has the texts of the language that the user has chosen, and the others soon after', async () => {
  const localization = ['en', 'ar', 'hi'].map((locale) => ({ locale, labels: { btn_ok: `OK in ${locale}` } }));
  const languages = localization.map(({ locale }) => ({ localeCode: locale }));
  await startAndUpdate([item('configuration', '5', { languages }), item('labels', '8', { localization })]);
  await TestBed.inject(ContentSync).switchLanguage('ar');

  resource.labelCollection = [];
  const sync = await start();
  const locales = () => resource.labelCollection.map(({ locale }) => locale);
  expect(locales()).toEqual(['en', 'ar']);
  expect(resource).toMatchObject({ lan: 'ar', labels: { btn_ok: 'OK in ar' } });
  await sync.restoreWhole();
  expect(locales()).toEqual(['en', 'ar', 'hi']);
});

test('a phone that has lost all but the home page’s part starts from that again, and gets the rest anew', async () => {
  await startAndUpdate([item('labels', '8', { localization: [{ locale: 'en', labels: { btn_ok: 'Fine' } }] })]);
  stored.delete('content');
  const sync = await start();
  await sync.restoreWhole();
  await sync.switchLanguage('en');
  expect(await TestBed.inject(ContentSync).restore()).toBe(true);
  await startAndUpdate(content);
  expect(backEnd.call.mock.lastCall![2].versions).toContainEqual({ type: 'labels', version: '0' });
  expect(stored.get('content')).toEqual(expect.arrayContaining(content.slice(2)));
});

test('whoever uses a language that the hospital gives up goes on in its default one', async () => {
  const languages = ['en', 'ar'].map((localeCode) => ({ localeCode, rtl: localeCode === 'ar' }));
  await startAndUpdate([item('configuration', '5', { languages })]);
  await TestBed.inject(ContentSync).switchLanguage('ar');
  expect(resource).toMatchObject({ lan: 'ar', dir: 'rtl' });
  await startAndUpdate([item('configuration', '6', { languages: languages.slice(0, 1) })]);
  expect(resource).toMatchObject({ lan: 'en', dir: 'ltr' });
});

test('a start from what the phone holds doesn’t miss a change that is just being stored', async () => {
  await startAndUpdate([]);
  const sync = TestBed.inject(ContentSync);
  const changed = item('masters', '3', { list: [{ domain: 'REPORT_TYPE' }] });
  const headers = [...versions.filter(({ type }) => type !== 'masters'), changed.header].map((header) => ({ header }));
  backEnd.call.mockResolvedValueOnce([...headers.slice(0, -1), changed]).mockResolvedValue(headers);
  const changing = sync.update();
  await vi.waitFor(() => expect(backEnd.call).toHaveBeenCalled());
  await Promise.all([changing, sync.restore()]);
  await sync.update();
  expect(resource.masters).toEqual(changed.body!['list' as never]);
});
