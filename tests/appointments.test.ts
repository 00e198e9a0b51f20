import type { Page } from '@playwright/test';
import type { Hospital } from '../hospital/server.ts';
import { payByCard } from './support/pay-by-card.ts';
import { Rejection } from './support/phone/system.ts';
import { signIn } from './support/sign-in.ts';
import { expect, test } from './support/test.ts';

const AT_CENTRAL_HOSPITAL = { latitude: 25.2048, longitude: 55.2708 };
const ACROSS_TOWN = { latitude: 25.08, longitude: 55.14 };

test.beforeEach(({ context }) => context.grantPermissions(['geolocation']));

const inList = (page: Page, doctor: string) => page.locator('page-appointment').getByRole('button', { name: doctor });

async function openAppointment(page: Page, doctor: string) {
  await page.getByRole('button', { name: 'Appointments' }).click();
  await inList(page, doctor).click();
  await expect(page.getByRole('heading', { name: 'Appointment', exact: true })).toBeVisible();
}

const answer = (page: Page, text: string) => page.locator('ion-alert').getByRole('button', { name: text }).click();

/** Amal's appointment with the doctor. */
const bookingWith = ({ state }: Hospital, doctor: string) =>
  state.bookings.of('PER1').find(({ resourceId }) => resourceId === doctor)!;

test('only near the hospital can a patient check in', async ({ hospital, openApp, page, context }) => {
  await context.setGeolocation(ACROSS_TOWN);
  await openApp({ signedInAs: 'Amal Karim' });
  await openAppointment(page, 'Dr. Yusuf Darwish');
  const checkIn = page.getByRole('button', { name: 'Check in', exact: true });
  const details = page.locator('page-appointment-details');
  await expect(details.getByText('You can check in once you are at the hospital.')).toBeVisible();
  await expect(checkIn).toBeHidden();

  // The app stays open on the way.
  await context.setGeolocation(AT_CENTRAL_HOSPITAL);
  await checkIn.click();
  await answer(page, 'No');
  await expect(checkIn).toBeDisabled();
  expect(hospital.calls('checkin')).toEqual([]);
});

test('at a hospital that takes no check-ins by phone nobody reads that they can check in once they are there', async ({
  hospital,
  openApp,
  page,
}) => {
  const [central] = hospital.state.content.facilities.facilities!;
  central.facilityControls!.schedulingRules!.checkInPolicy!.restrictions!.geolocation!.enabled = 'false';
  await openApp({ signedInAs: 'Amal Karim' });
  await openAppointment(page, 'Dr. Yusuf Darwish');
  const details = page.locator('page-appointment-details');
  await expect(details.getByText('To be paid at your visit')).toBeVisible();
  await expect(details.getByText('You can check in')).toBeHidden();
});

test('whoever keeps their place to themselves reads why they can’t check in, until they allow it', async ({
  openApp,
  page,
  takeScreenshot,
}) => {
  let isAllowed = false;
  const getCurrentPosition = () => {
    if (isAllowed) return { coords: AT_CENTRAL_HOSPITAL };
    throw new Rejection('Location permission request was denied.', 'OS-PLUG-GLOC-0003');
  };
  await openApp({ signedInAs: 'Amal Karim', plugins: { Geolocation: { getCurrentPosition } } });
  await openAppointment(page, 'Dr. Yusuf Darwish');
  await expect(page.getByText('Your phone doesn’t tell this app')).toBeVisible();
  await takeScreenshot('secret');
  isAllowed = true;
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(page.getByRole('button', { name: 'Check in', exact: true })).toBeVisible();
});

test('a check-in brings a receipt, which leads back to the list and can be seen again', async ({
  hospital,
  openApp,
  page,
  context,
  pressBack,
}) => {
  await context.setGeolocation(AT_CENTRAL_HOSPITAL);
  await openApp({ signedInAs: 'Amal Karim' });
  await openAppointment(page, 'Dr. Yusuf Darwish');
  await page.getByRole('button', { name: 'Check in', exact: true }).click();
  await answer(page, 'Yes');
  await expect(page.getByText('You are checked in. Please take a seat.')).toBeVisible();
  const { appointmentId, visitStatus } = bookingWith(hospital, 'R106');
  await expect(page.locator('.fact', { hasText: 'Visit Id' })).toContainText(String(visitStatus!.encounterId));
  expect(hospital.calls('checkin').map(({ body }) => body)).toEqual([
    {
      personId: 'PER1',
      patientPersonId: 'LP1',
      patientId: 'U1',
      facilityId: 'F1',
      apptRefNumber: appointmentId,
      clinicCode: 'C1',
      localeCode: 'en',
      patientName: 'Amal Karim',
      practitionerName: 'Dr. Yusuf Darwish',
      specialityName: 'Bones and joints',
      gatewayRefNo: '',
    },
  ]);

  await pressBack();
  await inList(page, 'Dr. Yusuf Darwish').click();
  await page.getByRole('button', { name: 'Visit receipt' }).click();
  await expect(page.locator('.fact', { hasText: 'Receipt number' })).toContainText(String(visitStatus!.receiptNo));
});

test('on the clinic’s Wi-Fi the way to check in appears by itself', async ({ openApp, page }) => {
  let ssid = 'HOME';
  await openApp({
    signedInAs: 'Amal Karim',
    plugins: {
      CapacitorWifi: { getSsid: () => ({ ssid }) },
      Geolocation: { getCurrentPosition: () => ({ coords: ACROSS_TOWN }) },
    },
  });
  await openAppointment(page, 'Dr. Khalid Saleh');
  const checkIn = page.getByRole('button', { name: 'Check in', exact: true });
  await expect(page.getByText('Palm Garden Clinic')).toBeVisible();
  await expect(checkIn).toBeHidden();

  ssid = '"MERIDANE-GUEST"';
  await expect(checkIn).toBeVisible({ timeout: 15_000 });
});

test('a failed check-in can be tried again', async ({ hospital, openApp, page, context }) => {
  await context.setGeolocation(AT_CENTRAL_HOSPITAL);
  await openApp({ signedInAs: 'Amal Karim' });
  await openAppointment(page, 'Dr. Yusuf Darwish');
  hospital.fail('checkin', 500, { message: 'The reception is closed.' });
  await page.getByRole('button', { name: 'Check in', exact: true }).click();
  await answer(page, 'Yes');
  await expect(page.getByText('The reception is closed.')).toBeVisible();
  hospital.reply('checkin', { status: 'FAILURE' });
  await answer(page, 'try again');
  await expect(page.getByText('The reception is closed.')).toBeHidden();
  await expect(page.getByText('We couldn’t check you in.'), 'a refusal without a word').toBeVisible();
  hospital.restore('checkin');
  await answer(page, 'try again');
  await expect(page.getByText('You are checked in. Please take a seat.')).toBeVisible();
});

test('a refused cancellation is told; a cancelled appointment leaves the list', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openAppointment(page, 'Dr. Anna Berg');
  const { appointmentId } = bookingWith(hospital, 'R101');
  const cancel = page.getByRole('button', { name: 'Cancel appointment' });

  hospital.reply('cancel', { status: 'FAILURE', message: 'The doctor is waiting for you.' });
  await cancel.click();
  await answer(page, 'Yes');
  await expect(page.getByText('The doctor is waiting for you.')).toBeVisible();
  await expect(page.getByText('We couldn’t cancel this appointment.')).toBeVisible();
  await answer(page, 'try again');
  await cancel.click();
  await answer(page, 'Yes');
  await expect(page.getByText('We couldn’t cancel this appointment.')).toBeVisible();
  await pressBack();
  await inList(page, 'Dr. Anna Berg').click();

  hospital.restore('cancel');
  await cancel.click();
  await answer(page, 'Yes');
  await expect(page.getByText('Your appointment is cancelled')).toContainText(/Amal Karim.*10:30\sam/);
  await expect(inList(page, 'Dr. Yusuf Darwish')).toBeVisible();
  await expect(inList(page, 'Dr. Anna Berg')).toBeHidden();
  expect(hospital.calls('cancel').at(-1)!.body).toEqual({
    resourceId: 'R101',
    personId: 'PER1',
    patientPersonId: 'LP1',
    uhid: 'U1',
    facilityId: 'F1',
    clinicCode: 'C1',
    appointmentNumber: appointmentId,
    practitionerName: 'Dr. Anna Berg',
    specialityName: 'Cardiology',
    patientName: 'Amal Karim',
    localeCode: 'en',
  });
});

test('who goes back while an appointment is being cancelled doesn’t find it in the list', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openAppointment(page, 'Dr. Anna Berg');
  const release = hospital.hold('cancel');
  await page.getByRole('button', { name: 'Cancel appointment' }).click();
  await answer(page, 'Yes');
  await expect.poll(() => hospital.calls('cancel')).toHaveLength(1);
  await pressBack();
  await expect(page.locator('loading-rows')).toBeVisible();
  release();
  await expect(inList(page, 'Dr. Yusuf Darwish')).toBeVisible();
  await expect(inList(page, 'Dr. Anna Berg')).toBeHidden();
});

test('an appointment is moved to another time', async ({ hospital, openApp, page }) => {
  await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
  Object.assign(bookingWith(hospital, 'R101'), { appointmentDateTime: '2027-03-10T10:30:00' });
  await openApp({ signedInAs: 'Amal Karim' });
  await openAppointment(page, 'Dr. Anna Berg');
  await page.getByRole('button', { name: 'Change time' }).click();
  await page.getByRole('button', { name: '9:30 AM' }).click();
  await expect(page.getByText('This takes the place of your earlier time.')).toBeVisible();
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
  expect(bookingWith(hospital, 'R101').appointmentDateTime).toBe('2027-03-08T09:30:00');
});

test('whoever can’t move an appointment because its record is no longer linked reads why', async ({
  hospital,
  openApp,
  page,
}) => {
  await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
  Object.assign(bookingWith(hospital, 'R101'), { appointmentDateTime: '2027-03-10T10:30:00' });
  hospital.state.accounts[0].linkedPatients.shift();
  await openApp({ signedInAs: 'Amal Karim' });
  await openAppointment(page, 'Dr. Anna Berg');
  await page.getByRole('button', { name: 'Change time' }).click();
  await page.getByRole('button', { name: '9:30 AM' }).click();
  await expect(page.getByText('The record is no longer linked')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Book appointment' })).toBeDisabled();
});

test.describe('without deposits', () => {
  test.beforeEach(async ({ hospital, context }) => {
    hospital.state.content.configuration.features.depositWallet = false;
    await context.setGeolocation(AT_CENTRAL_HOSPITAL);
  });

  test('the fee is paid and the patient checked in with it', async ({ hospital, openApp, page }) => {
    await openApp({ signedInAs: 'Amal Karim' });
    await openAppointment(page, 'Dr. Yusuf Darwish');
    await page.getByRole('button', { name: 'Pay and check in' }).dblclick();
    await payByCard(page, 'accepted');

    await expect(page.getByText('You are checked in. Please take a seat.')).toBeVisible();
    await expect(page.locator('.fact', { hasText: 'Amount' })).toContainText('₹ 400');
    const [{ body }, ...others] = hospital.calls('startTransaction');
    expect(others).toEqual([]);
    expect(body).toMatchObject({ requestType: 'CHECKIN', amount: 400, patientId: 'U1', linkedPersonId: 'LP1' });
    expect(body).toHaveProperty('request.apptRefNumber', bookingWith(hospital, 'R106').appointmentId);
  });

  test('what has been done since shows in the stored list too: nobody pays or cancels twice', async ({
    hospital,
    openApp,
    page,
    pressBack,
  }) => {
    await openApp({ signedInAs: 'Amal Karim' });
    await openAppointment(page, 'Dr. Yusuf Darwish');
    hospital.fail('getupcoming');
    await page.getByRole('button', { name: 'Pay and check in' }).click();
    await payByCard(page, 'accepted');
    await expect(page.getByText('You are checked in. Please take a seat.')).toBeVisible();
    await pressBack();
    await inList(page, 'Dr. Yusuf Darwish').click();
    await expect(page.getByRole('button', { name: 'Visit receipt' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Pay and check in' })).toBeHidden();

    await pressBack();
    await inList(page, 'Dr. Anna Berg').click();
    await page.getByRole('button', { name: 'Cancel appointment' }).click();
    await answer(page, 'Yes');
    await expect(inList(page, 'Dr. Yusuf Darwish')).toBeVisible();
    await expect(inList(page, 'Dr. Anna Berg')).toBeHidden();
  });

  test('who owes nothing online just checks in', async ({ hospital, openApp, page }) => {
    bookingWith(hospital, 'R106').resourceId = 'R107';
    await openApp({ signedInAs: 'Amal Karim' });
    await openAppointment(page, 'Dr. Elena Rossi');
    await page.getByRole('button', { name: 'Check in', exact: true }).click();
    await answer(page, 'Yes');
    await expect(page.getByText('You are checked in. Please take a seat.')).toBeVisible();
  });
});

test('a deposit that is too small is topped up before checking in', async ({ hospital, openApp, page, context }) => {
  await context.setGeolocation(AT_CENTRAL_HOSPITAL);
  hospital.state.deposits.set('U1', 150);
  await openApp({ signedInAs: 'Amal Karim' });
  await openAppointment(page, 'Dr. Yusuf Darwish');
  await expect(page.getByText('₹ 150')).toBeVisible();
  const checkIn = page.getByRole('button', { name: 'Check in', exact: true });
  await expect(checkIn).toBeHidden();

  await page.getByRole('button', { name: 'Add money' }).click();
  const amount = page.locator('ion-alert input');
  await expect(amount).toHaveValue('250');
  // What is typed takes the place of the proposal.
  await amount.tap();
  await page.keyboard.type('300');
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await payByCard(page, 'accepted');
  await expect(page.getByText('₹ 450')).toBeVisible();
  await expect(checkIn).toBeVisible();
});

test('a cancellation goes on when its page is left, once, and the list knows of it', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openAppointment(page, 'Dr. Anna Berg');
  const cancel = page.getByRole('button', { name: 'Cancel appointment' });
  await cancel.click();
  await pressBack();
  await expect(page.locator('ion-alert')).toHaveCount(0);

  await inList(page, 'Dr. Anna Berg').click();
  const release = hospital.hold('cancel');
  await cancel.click();
  await answer(page, 'Yes');
  await pressBack();
  await inList(page, 'Dr. Anna Berg').click();
  await expect(cancel).toBeDisabled();
  await pressBack();

  release();
  await expect(inList(page, 'Dr. Yusuf Darwish')).toBeVisible();
  await expect(inList(page, 'Dr. Anna Berg')).toBeHidden();
  expect(hospital.calls('cancel')).toHaveLength(1);
});

test('without a connection the last list is still there', async ({ hospital, openApp, page, pressBack }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await page.getByRole('button', { name: 'Appointments' }).click();
  await expect(inList(page, 'Dr. Elena Rossi')).toBeVisible();

  await pressBack();
  hospital.disconnect('getupcoming');
  await page.getByRole('button', { name: 'Appointments' }).click();
  await expect(page.getByText('That didn’t work. Please check your connection')).toBeVisible();
  await expect(inList(page, 'Dr. Elena Rossi')).toBeVisible();
});

test('another person on the same phone never sees the appointments of the first one', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await page.getByRole('button', { name: 'Appointments' }).click();
  await expect(inList(page, 'Dr. Elena Rossi')).toBeVisible();

  hospital.state.accounts.find(({ personName }) => personName === 'Daniel Brooks')!.pin = 'changed';
  hospital.fail('getupcoming');
  const refused = page.waitForResponse('**/api/security/signin');
  await page.reload();
  await refused;
  await expect(page.getByRole('heading', { name: 'Welcome, Guest' })).toBeVisible();
  await page.getByRole('button', { name: 'Health records' }).click();
  await signIn(page);
  await page.getByRole('button', { name: 'Appointments' }).click();
  await expect(page.locator('page-appointment').getByRole('button', { name: 'try again' })).toBeVisible();
  await expect(inList(page, 'Dr. Elena Rossi')).toBeHidden();
  await expect(page.getByText('No appointments')).toBeHidden();
});
