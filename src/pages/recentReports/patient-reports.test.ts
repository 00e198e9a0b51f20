import { expect, test } from 'vitest';
import type { MedicalReport } from '../../records/report';
import { PatientReports } from './patient-reports';

/** A repository whose answers the test gives when it wants to. */
function repository() {
  const asked: { page: number; answer(...ids: string[]): void; fail(): void }[] = [];
  const readPage = (page: number) =>
    new Promise<MedicalReport[]>((resolve, reject) => {
      const answer = (...ids: string[]) => resolve(ids.map((reportId) => ({ reportId }) as MedicalReport));
      asked.push({ page, answer, fail: () => reject(new Error('No connection')) });
    });
  const list = new PatientReports(readPage);
  return { asked, list, ids: () => list.reports.map(({ reportId }) => reportId) };
}

test('a page that is still on its way when the list begins again stays out of it', async () => {
  const { asked, list, ids } = repository();
  const first = list.read(0);
  asked[0].answer('a', 'b');
  await first;
  const next = list.read();
  const again = list.read(0);
  asked[2].answer('new', 'a');
  asked[1].answer('c');
  await Promise.all([next, again]);
  expect(ids()).toEqual(['new', 'a']);
  void list.read();
  expect(asked.map(({ page }) => page)).toEqual([0, 1, 0, 1]);
});

test('a list that can’t begin again stays as it was, and goes on where it was', async () => {
  const { asked, list, ids } = repository();
  const first = list.read(0);
  asked[0].answer('a');
  await first;
  const again = list.read(0);
  asked[1].fail();
  await again;
  expect(ids()).toEqual(['a']);
  expect(list.failed?.page).toBe(0);
  void list.read();
  expect(asked[2].page).toBe(1);
});
