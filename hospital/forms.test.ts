/*
 * Runs the pain diary against a real hospital over HTTP, from a draft through refused and accepted
 * submissions to reading its picture. Each test gets its own hospital and session, so nothing
 * stored carries over. The helpers fetch the task afresh, upload a picture and submit the task;
 * the test fills its local copy between those calls.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { FormDefinition } from '../src/records/form.ts';
import type { CarePlanTask, TaskUpdate } from '../src/records/task.ts';
import { startHospital, type Hospital } from './server.ts';
import { signedIn } from './test-client.ts';

let hospital: Hospital;
let amal: ReturnType<typeof signedIn>;
beforeEach(async () => {
  hospital = await startHospital();
  amal = signedIn(hospital, 'Amal Karim');
});
afterEach(() => hospital.stop());

const painDiary = async (): Promise<CarePlanTask & { noteContent: FormDefinition }> =>
  (await amal.ask('activity/getPatientTasks', {})).body.data.find(
    (task: CarePlanTask) => task.noteTypeCode === 'PAIN1',
  );

const sendPicture = async () => {
  const form = new FormData();
  form.append('patientId', 'U1');
  form.append('upload', new Blob(['a picture'], { type: 'image/jpeg' }), 'random');
  return amal.ask('workflow/uploadImage', form);
};

/**
 * `changes` is spread last, so it can override any field, such as `newStatus`. The update names
 * two fields differently from the task, hence the renaming.
 */
const submit = (task: CarePlanTask, changes: Partial<TaskUpdate> = {}) => {
  const { patientId, taskId, taskdetailacsnno: taskdtlascnno, currentStatus, noteContent: linkedNoteContent } = task;
  const update = { patientId, taskId, taskdtlascnno, currentStatus, newStatus: 'DONE', linkedNoteContent, ...changes };
  return amal.ask('activity/updateTaskStatus', { taskUpdates: [update] });
};

test('takes a filled form whole or not at all, and shows it again', async () => {
  const task = await painDiary();
  const [pain, medicines] = task.noteContent.topics!;
  expect((await submit(task, { newStatus: 'BEGUN' })).body.status, 'a draft may be empty').toBe('SUCCESS');
  expect((await submit(task)).status, 'mandatory answers').toBe(400);

  pain.sections![0].selected = 7;
  pain.sections![1].selected = 'Every day';
  medicines.sections![2].selected = ['https://example.test/picture'];
  // The path was never handed out by an upload, so the whole form is refused.
  expect((await submit(task)).status, 'a picture that never came').toBe(400);
  // Reads from the hospital again, because `task` already holds the 7 locally.
  expect((await painDiary()).noteContent.topics![0].sections![0].selected).toBeUndefined();

  // Only the first upload fails; the second one gets through and yields the path.
  hospital.failOnce('uploadImage');
  expect((await sendPicture()).status).toBe(500);
  const { filePath } = (await sendPicture()).body;
  medicines.sections![2].selected = [filePath];
  expect((await submit(task)).body.status).toBe('SUCCESS');
  expect(await painDiary()).toMatchObject({ currentStatus: 'DONE', noteContent: task.noteContent });
  // This refusal comes in the body, not as a 400.
  expect((await submit(task)).body.status, 'the same once more').toBe('FAILURE');

  const [address] = (await amal.ask('activity/resolveFileUrl', { paths: [filePath] })).body;
  expect(await (await fetch(address)).text()).toBe('a picture');
  // Another account may not resolve the path.
  const stranger = signedIn(hospital, 'Daniel Brooks');
  expect((await stranger.ask('activity/resolveFileUrl', { paths: [filePath] })).status).toBe(403);
});
