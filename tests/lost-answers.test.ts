import type { Page } from '@playwright/test';
import type { Hospital } from '../hospital/server.ts';
import { choose, fillRegistration } from './support/fill-registration.ts';
import { chooseTime, findDoctorSignedIn } from './support/find-doctor.ts';
import { moveOn, openTasks } from './support/tasks.ts';
import { expect, test } from './support/test.ts';

/** What can be asked of the hospital, by the operation. */
interface Change {
  operation: string;
  /** The operation that tells what has come of it. */
  list: string;
  /** The page shows that list, and reads it again after each try. */
  showsList?: true;
  prepare(page: Page): Promise<void>;
  send(page: Page): Promise<void>;
  /** The second try, where it begins otherwise. */
  sendAgain?(page: Page): Promise<void>;
  /** What the user sees once it is done. */
  done: string;
  /** What the hospital then has for Amal's family. */
  result(hospital: Hospital): unknown;
  expected: unknown;
}

const EXERCISES = 'Exercises for your shoulder';
const UNKNOWN = 'No answer has come';

test.beforeEach(async ({ page, context, hospital }) => {
  await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 25.2048, longitude: 55.2708 });
  const [anna, yusuf] = ['R101', 'R106'].map((doctor) => bookingsWith(hospital, doctor)[0]);
  anna.appointmentDateTime = '2027-03-10T10:30:00';
  yusuf.appointmentDateTime = '2027-03-08T08:30:00';
  // Leaves one record to link.
  hospital.state.patients = hospital.state.patients.filter(({ name }) => name !== 'Layla Karim');
});

const bookingsWith = ({ state }: Hospital, doctor: string) =>
  state.bookings.of('PER1').filter(({ resourceId }) => resourceId === doctor);
const timesWith = (doctor: string) => (hospital: Hospital) =>
  bookingsWith(hospital, doctor).map(({ appointmentDateTime }) => appointmentDateTime);
const requestsFor = (doctor: string) => (hospital: Hospital) =>
  hospital.state.accounts[0].requests.filter(({ reqBody }) => reqBody?.practitionerName === doctor).length;

const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();

async function openAppointment(page: Page, doctor: string) {
  await tap(page, 'Appointments');
  await page.locator('page-appointment').getByRole('button', { name: doctor }).click();
}

async function openRecords(page: Page) {
  await page.getByRole('button', { name: 'Health records' }).click();
  await tap(page, 'Link records');
}

const recordsOf = ({ state }: Hospital) => state.accounts[0].linkedPatients.map(({ personname }) => personname);

async function tapAndConfirm(page: Page, name: string) {
  await tap(page, name);
  await tap(page, 'Yes');
}

const CHANGES: Change[] = [
  {
    operation: 'confirm',
    list: 'getupcoming',
    prepare: (page) => chooseTime(page, 'Dr. Elena Rossi', '9:30 AM'),
    send: (page) => tap(page, 'Book appointment'),
    done: 'Your appointment is booked',
    result: timesWith('R107'),
    expected: ['2027-03-09T09:30:00'],
  },
  {
    operation: 'change',
    list: 'getupcoming',
    prepare: async (page) => {
      await openAppointment(page, 'Dr. Anna Berg');
      await tap(page, 'Change time');
      await tap(page, '9:30 AM');
    },
    send: (page) => tap(page, 'Book appointment'),
    done: 'Your appointment is booked',
    result: timesWith('R101'),
    expected: ['2027-03-08T09:30:00'],
  },
  {
    operation: 'cancel',
    list: 'getupcoming',
    showsList: true,
    prepare: (page) => openAppointment(page, 'Dr. Anna Berg'),
    send: (page) => tapAndConfirm(page, 'Cancel appointment'),
    sendAgain: async (page) => {
      await tap(page, 'Try again');
      await tapAndConfirm(page, 'Cancel appointment');
    },
    done: 'Your appointment is cancelled',
    result: timesWith('R101'),
    expected: [],
  },
  {
    operation: 'checkin',
    list: 'getupcoming',
    showsList: true,
    prepare: (page) => openAppointment(page, 'Dr. Yusuf Darwish'),
    send: (page) => tapAndConfirm(page, 'Check in'),
    sendAgain: (page) => tap(page, 'Try again'),
    done: 'You are checked in. Please take a seat.',
    result: (hospital) => bookingsWith(hospital, 'R106')[0].checkedIn,
    expected: 'true',
  },
  {
    operation: 'appointments/request',
    list: 'services/list',
    prepare: async (page) => {
      await findDoctorSignedIn(page, 'Dr. Tom Reed', 'Marina Clinic');
      await tap(page, 'Request');
    },
    send: (page) => page.locator('page-dr-confirmation').getByRole('button', { name: 'Request', exact: true }).click(),
    done: 'We have your request',
    result: requestsFor('Dr. Tom Reed'),
    expected: 1,
  },
  {
    operation: 'registerNewPatient',
    list: 'signin',
    prepare: async (page) => {
      await openRecords(page);
      await page.getByRole('button', { name: 'Register a new patient' }).click();
      await fillRegistration(page);
    },
    send: (page) => tap(page, 'Register'),
    sendAgain: async (page) => {
      await choose(page, 'Relationship', 'Other relative');
      await tap(page, 'Register');
    },
    done: 'Yusuf Karim',
    result: recordsOf,
    expected: ['Amal Karim', 'Mr. Sami Karim', 'Yusuf Karim'],
  },
  {
    operation: 'persons/link',
    list: 'signin',
    prepare: async (page) => {
      await openRecords(page);
      await page.getByRole('button', { name: 'Under my mobile number' }).click();
      await choose(page, 'Relationship', 'Husband or wife');
      await page.getByRole('checkbox').click();
    },
    send: (page) => tap(page, 'Save'),
    done: 'Omar Karim',
    result: recordsOf,
    expected: ['Amal Karim', 'Mr. Sami Karim', 'Omar Karim'],
  },
  {
    operation: 'persons/remove',
    list: 'signin',
    prepare: openRecords,
    send: async (page) => {
      await page.locator('section', { hasText: 'Sami' }).getByRole('button', { name: 'Remove' }).click();
      await tap(page, 'Yes');
    },
    done: 'The record is no longer linked',
    result: recordsOf,
    expected: ['Amal Karim'],
  },
  {
    operation: 'updateTaskStatus',
    list: 'getPatientTasks',
    showsList: true,
    prepare: openTasks,
    send: (page) => moveOn(page, EXERCISES),
    sendAgain: async (page) => {
      // Each try tells the hospital its own time.
      await page.clock.setFixedTime('2027-03-08T08:01:00-05:00');
      await moveOn(page, EXERCISES);
    },
    done: `✓ ${EXERCISES}`,
    result: ({ state }) => state.tasks.find(({ taskDetails }) => taskDetails?.task_desc === EXERCISES)?.currentStatus,
    expected: 'DONE',
  },
];

for (const { operation, list, showsList, prepare, send, sendAgain = send, done, result, expected } of CHANGES) {
  test(`${operation}: what the hospital has done is done, though its answer is an error`, async ({
    hospital,
    openApp,
    page,
  }) => {
    await openApp({ signedInAs: 'Amal Karim' });
    await prepare(page);
    hospital.spoil(operation, Response.json({ message: 'Our computers are tired.' }, { status: 500 }));
    await send(page);
    await expect(page.getByText(done)).toBeVisible();
    await expect.poll(() => result(hospital)).toEqual(expected);
  });

  test(`${operation}: as long as nobody can tell, nobody says that it failed, nor does it again`, async ({
    hospital,
    openApp,
    page,
  }) => {
    await openApp({ signedInAs: 'Amal Karim' });
    await prepare(page);
    hospital.spoil(operation);
    const release = hospital.hold(operation);
    await send(page);
    await expect.poll(() => hospital.calls(operation)).toHaveLength(1);
    hospital.fail(list);
    release();
    await expect(page.getByText(UNKNOWN)).toBeVisible();
    if (showsList) await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();

    hospital.restore(list);
    await sendAgain(page);
    await expect(page.getByText(done)).toBeVisible();
    await expect.poll(() => result(hospital)).toEqual(expected);
    expect(hospital.calls(operation)).toHaveLength(1);
  });
}

test('what got lost on its way to the hospital is sent again', async ({ hospital, openApp, page }) => {
  const [{ prepare, send, done, result, expected }] = CHANGES;
  await openApp({ signedInAs: 'Amal Karim' });
  await prepare(page);
  hospital.disconnect('confirm');
  await send(page);
  await expect(page.getByText(UNKNOWN)).toBeVisible();
  hospital.restore('confirm');
  await send(page);
  await expect(page.getByText(done)).toBeVisible();
  expect(result(hospital)).toEqual(expected);
});

test('an earlier request that says the same isn’t the one that was refused', async ({ hospital, openApp, page }) => {
  const { operation, prepare, send, done } = CHANGES.find(({ operation }) => operation.endsWith('request'))!;
  await openApp({ signedInAs: 'Amal Karim' });
  await prepare(page);
  await send(page);
  await expect(page.getByText(done)).toBeVisible();
  await expect(page.getByRole('heading', { name: 'My requests' })).toBeVisible();
  await page.locator('page-my-request page-header').getByRole('button', { name: 'Dismiss' }).click();
  await prepare(page);
  hospital.fail(operation, 409, { message: 'The clinic is closed that week.' });
  await send(page);
  await expect(page.getByText('The clinic is closed that week.')).toBeVisible();
});
