/*
 * Builds care plan tasks for three patients, due from two days ago to 36 days ahead. The inner
 * task() looks up the patient and fills in what the tasks share, so each call gives only what
 * differs. Tasks with a form also carry a noteTypeCode and the content that one of the form
 * functions returns.
 */
import type { CarePlanTask, TaskDetails } from '../src/records/task.ts';
import { placeName } from './charts/consulting-room.ts';
import { inDays, inMinutes } from './dates.ts';
import { beforeOperation } from './forms/before-operation.ts';
import { diabetesWeek } from './forms/diabetes-week.ts';
import { painDiary } from './forms/pain-diary.ts';
import type { Patient } from './patients.ts';

/** "Not possible" is the other way to end a task. */
const WAY = [
  { code: 'NEW', name: 'Not started', seqNo: 1 },
  { code: 'BEGUN', name: 'Begun', seqNo: 2 },
  { code: 'DONE', name: 'Done', seqNo: 3 },
  { code: 'NOT', name: 'Not possible', seqNo: 3 },
];

/** What the care plans ask for, around now, so that it is late, due and still to come. */
export function sampleTasks(patients: Patient[]): CarePlanTask[] {
  // Raised before it is used, so the first task is 7101. The count starts again with each call,
  // which gives the same tasks the same ids.
  let taskId = 7100;
  const task = (
    uhid: string,
    dueByDttm: string,
    [task_desc, taskguidelines]: [string, string],
    rest: Partial<CarePlanTask & TaskDetails> = {},
  ): CarePlanTask => {
    // The patients must include U1, U2 and U3: for a missing one find gives undefined, and taking
    // it apart throws.
    const { name, birthDate, gender, facilityId } = patients.find((one) => one.uhid === uhid)!;
    // The video and the images belong inside taskDetails, so they are split off here; otherwise
    // the spread of own would put them on the task itself. Without images the value is the text
    // '[]', while pictures() gives a real array.
    const { educationalvideo = '', educationalimage = '[]', ...own } = rest;
    taskId++;
    // own is spread last, so a caller's currentStatus of 'NEW' or 'DONE' replaces the 'BEGUN' set
    // here.
    return {
      taskId,
      taskSeqNo: 1,
      patientId: uhid,
      facilityId,
      currentStatus: 'BEGUN',
      statusOnCompletion: 'DONE',
      applicableStatus: WAY,
      noteTypeCode: '',
      noteContent: null,
      taskdetailacsnno: `D${taskId}`,
      encSeq: 1,
      dueByDttm,
      patientInfo: { patientName: name, dob: birthDate, sex: gender, location: placeName(facilityId) },
      taskDetails: { task_desc, taskguidelines, educationalvideo, educationalimage },
      ...own,
    };
  };
  // Only the part after the dollar sign is filled in, so {{BASE}} stays in the text: 'shoulder-up'
  // gives {{BASE}}img/shoulder-up.svg.
  const pictures = (...names: string[]) => names.map((name) => ({ image: `{{BASE}}img/${name}.svg` }));

  // Grouped by patient and not sorted by due time across the whole list.
  return [
    task(
      'U1',
      inDays(-1, '18:00:00'),
      ['Exercises for your shoulder', 'Ten minutes, morning and evening. Stop if the pain becomes stronger.'],
      { educationalvideo: 'https://youtu.be/shoulder?t=5', educationalimage: pictures('shoulder-down', 'shoulder-up') },
    ),
    task(
      'U1',
      inMinutes(45),
      ['Pain diary', 'Tell us how your shoulder is, so that Dr. Darwish can adjust your tablets.'],
      {
        noteTypeCode: 'PAIN1',
        noteContent: painDiary(),
      },
    ),
    task(
      'U1',
      inDays(36, '08:00:00'),
      ['Blood test for your thyroid', 'At Palm Garden Clinic. Take the morning tablet after the test.'],
      { currentStatus: 'NEW' },
    ),
    task('U2', inMinutes(8 * 60), [
      'Asthma: the preventive inhaler',
      'One puff with the spacer, then rinse the mouth.',
    ]),
    task('U2', inDays(1, '08:00:00'), [
      'Blow into the peak flow meter',
      'Three times in a row, before the inhaler. Write down the best value.',
    ]),
    task(
      'U3',
      inDays(-2, '17:00:00'),
      ['Walk for half an hour', 'Slowly, on flat ground. A stick takes weight off the knee.'],
      {
        currentStatus: 'DONE',
        educationalimage: pictures('place-garden', 'place-marina'),
      },
    ),
    task('U3', inMinutes(3 * 60), ['Your week with diabetes', 'Have your blood sugar book at hand.'], {
      noteTypeCode: 'DIABETES',
      noteContent: diabetesWeek(),
    }),
    task(
      'U3',
      inDays(3, '12:00:00'),
      ['Questions before your knee operation', 'It takes a quarter of an hour. You can save it and go on later.'],
      { noteTypeCode: 'SURGERY', noteContent: beforeOperation() },
    ),
  ];
}
