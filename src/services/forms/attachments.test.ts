import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { EMPTY } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { LocalFiles } from '../../platform/local-files';
import type { FormSection } from '../../records/form';
import { BackEnd } from '../calls/back-end';
import { Session } from '../calls/session';
import { FormAttachments } from './attachments';
import { Drawings } from './drawings';

/** The hospital's store of files; each path is the text of the file. */
const upload = vi.fn();
const sentTexts = async () => Promise.all(upload.mock.calls.map(([, file]) => (file as Blob).text()));

/** The app as it starts anew. */
function restart() {
  TestBed.resetTestingModule();
  const backEnd = { provide: BackEnd, useValue: { upload } };
  const session = { provide: Session, useValue: { personLeft: EMPTY } };
  TestBed.configureTestingModule({ providers: [backEnd, session] });
  const files = TestBed.inject(LocalFiles);
  const keep = (text: string) => files.keep(new Blob([text], { type: 'image/jpeg' }));
  return { attachments: TestBed.inject(FormAttachments), drawings: TestBed.inject(Drawings), files, keep };
}

const formOf = (...sections: FormSection[]) => [{ noteContent: { topics: [{ topic: 'All', sections }] } }];

beforeEach(() => {
  upload.mockReset();
  upload.mockImplementation(async (_path, file: Blob) => ({ filePath: `forms/${await file.text()}` }));
});

test('what belongs to a form arrives with it, each drawing with its own field', async () => {
  const { attachments, drawings, keep } = restart();
  const photos: FormSection = { type: 'photo', codify: 'N', selectedPic: [await keep('knee'), await keep('foot')] };
  const files: FormSection = { type: 'file', codify: 'N', selected: ['forms/old'], selectedFile: [await keep('new')] };
  const signatures = ['patient', 'witness'].map((name): FormSection => {
    const section: FormSection = { type: 'draw', codify: 'N' };
    drawings.keep(section, { strokes: [], width: 300, picture: `data:image/png;base64,${btoa(name)}` });
    return section;
  });
  const empty: FormSection = { type: 'draw', codify: 'N' };

  await attachments.upload(formOf(photos, files, ...signatures, empty), 'U1');
  expect(photos.selected).toEqual(['forms/knee', 'forms/foot']);
  expect(files.selected).toEqual(['forms/old', 'forms/new']);
  expect(signatures.map(({ selected }) => selected)).toEqual(['forms/patient', 'forms/witness']);
  expect(empty).not.toHaveProperty('selected');
  const [path, , name, texts] = upload.mock.calls[0];
  expect([path, name, texts]).toEqual([
    'api/workflow/uploadImage',
    'random',
    { patientId: 'U1', filename: 'random.jpg' },
  ]);
  const names = upload.mock.calls.map(([, , , { filename }]) => filename as string);
  expect(names.toSorted()).toEqual(['random', ...Array.from({ length: 4 }, () => 'random.jpg')]);
});

test('while a part hasn’t arrived no answer changes, and another try sends only that part', async () => {
  const { attachments, keep } = restart();
  const photos: FormSection = { type: 'photo', codify: 'N', selectedPic: [await keep('knee'), await keep('foot')] };
  upload.mockResolvedValueOnce({ status: 'FAILURE', message: 'Too large' });

  await expect(attachments.upload(formOf(photos), 'U1')).rejects.toThrow('Too large');
  expect(photos).not.toHaveProperty('selected');
  const kept = structuredClone(photos);
  await attachments.upload(formOf(photos), 'U1');
  await attachments.upload(formOf(photos), 'U1');
  await restart().attachments.upload(formOf(kept), 'U1');
  expect(photos).toEqual({ type: 'photo', codify: 'N', selected: ['forms/knee', 'forms/foot'] });
  expect(kept).toEqual(photos);
  expect((await sentTexts()).toSorted()).toEqual(['foot', 'knee', 'knee']);
});

test('a draft finds its files and drawings after a restart, and tells of those that this phone doesn’t have', async () => {
  const { drawings, keep } = restart();
  const photos: FormSection = { type: 'photo', codify: 'N', selectedPic: [await keep('knee'), 'of another phone'] };
  const files: FormSection = { type: 'file', codify: 'N', selectedFile: ['of another phone'] };
  const [here] = photos.selectedPic!;

  const signature: FormSection = { type: 'draw', codify: 'N', selected: 'forms/earlier name' };
  drawings.keep(signature, { strokes: [], width: 300, picture: `data:image/png;base64,${btoa('name')}` });
  await drawings.store(formOf(signature));

  const { attachments } = restart();
  const draft = JSON.parse(JSON.stringify(signature)) as FormSection;
  expect(draft, 'on another phone it would pass for the new one').not.toHaveProperty('selected');
  expect(await attachments.restore(formOf(draft))).toBe(true);
  await attachments.upload(formOf(draft), 'U1');
  expect(draft.selected).toBe('forms/name');

  expect(await attachments.restore(formOf(photos, files))).toBe(false);
  expect([photos, files].map((section) => attachments.waitingIn(section))).toEqual([[here], []]);
  attachments.removeUnsent(formOf(files), 'U1');
  expect(files.selectedFile, 'the other phone finds it again').toEqual(['of another phone']);
  await attachments.upload(formOf(photos), 'U1');
  expect(photos.selected).toEqual(['forms/knee']);
  expect(await restart().files.read(here), 'the form may still be refused').toBeDefined();
  await attachments.release(formOf(photos));
  expect(await restart().files.read(here), 'it has been sent').toBeUndefined();
});

test('what was added after another try isn’t taken for what has arrived then', async () => {
  const { attachments, keep } = restart();
  const photos: FormSection = { type: 'photo', codify: 'N', selectedPic: [await keep('knee')] };
  await attachments.upload(formOf(photos), 'U1');
  const foot = await keep('foot');
  photos.selectedPic = [...attachments.waitingIn(photos), foot];
  await attachments.release(formOf(photos));
  const { attachments: later, files } = restart();
  expect(await later.restore(formOf(photos)), 'on this phone').toBe(true);
  await files.clear();
  expect(await later.restore(formOf(photos)), 'on another one').toBe(false);
  photos.selectedPic = ['file:///knee.jpg'];
  expect(await later.restore(formOf(photos)), 'sent by an earlier app').toBe(true);
});

test('a draft keeps on this phone what has arrived without the rest: no answer names it yet', async () => {
  const { attachments, keep } = restart();
  const [knee, foot] = await Promise.all(['knee', 'foot'].map(keep));
  const form = formOf(
    ...[knee, foot].map((photo): FormSection => ({ type: 'photo', codify: 'N', selectedPic: [photo] })),
  );
  upload.mockRejectedValueOnce(new Error('The line broke.'));
  await expect(attachments.upload(form, 'U1')).rejects.toThrow('broke');
  await attachments.release(form);
  const draft = structuredClone(form);
  expect(await restart().attachments.restore(draft)).toBe(true);

  // The hospital may never take the other one.
  attachments.removeUnsent(form, 'U1');
  await attachments.upload(form, 'U1');
  expect(form[0].noteContent.topics[0].sections).toEqual([
    { type: 'photo', codify: 'N' },
    { type: 'photo', codify: 'N', selected: ['forms/foot'] },
  ]);
});

test('a file that can’t be read is refused when it is chosen, not each time the form is sent', async () => {
  const elsewhere = new Blob(['knee']);
  elsewhere.arrayBuffer = () => Promise.reject(new Error('The phone is offline.'));
  await expect(restart().files.keep(elsewhere)).rejects.toThrow('offline');
});

test('nobody reads the files without the key of this phone', async () => {
  const { files, keep } = restart();
  const reference = await keep('knee');
  const stored = await new Promise<{ data: ArrayBuffer }>((resolve) => {
    indexedDB.open('local-files').onsuccess = ({ target }) => {
      const store = (target as IDBOpenDBRequest).result.transaction('files').objectStore('files');
      store.get(reference).onsuccess = (event) => resolve((event.target as IDBRequest).result);
    };
  });
  expect(Buffer.from(stored.data).toString('latin1')).not.toContain('knee');
  await files.clear();
  expect(await restart().files.read(reference)).toBeUndefined();
});
