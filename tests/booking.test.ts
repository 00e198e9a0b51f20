import type { Page } from '@playwright/test';
import type { Hospital } from '../hospital/server.ts';
import { fillRegistration } from './support/fill-registration.ts';
import { chooseTime, findDoctor, findDoctorSignedIn } from './support/find-doctor.ts';
import { openMenu } from './support/open-menu.ts';
import { bankWindow, openCardPage, payAtBank, payByCard } from './support/pay-by-card.ts';
import { signIn } from './support/sign-in.ts';
import { expect, test } from './support/test.ts';

/** A Monday morning on which the doctors have free times. */
test.beforeEach(({ page }) => page.clock.setFixedTime('2027-03-08T08:00:00-05:00'));

const anna = { resourceId: 'R101', facilityId: 'F1', clinicCode: 'C1' };

const withoutDeposits = ({ state }: Hospital) =>
  void Object.assign(state.content.configuration.features, { depositWallet: false });

test('a guest finds a doctor, signs in, books for a relative and finds the appointment in the list', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ language: 'en' });
  await findDoctor(page, 'Dr. Anna Berg');
  await page.getByRole('button', { name: '9:30 AM' }).click();
  await signIn(page);

  await expect(page.getByText('Mon, 8 Mar 2027 9:30 AM')).toBeVisible();
  await page.getByRole('radio', { name: 'Mr. Sami Karim' }).click();
  await page.getByRole('button', { name: 'Book appointment' }).dblclick();
  await expect(page.getByText('Your appointment is booked')).toBeVisible();

  const [{ body }, ...others] = hospital.calls('confirm');
  expect(others).toEqual([]);
  expect(body).toEqual({
    ...anna,
    personId: 'PER1',
    patientPersonId: 'LP2',
    uhid: 'U2',
    date: '2027-03-08',
    time: '09:30',
    personName: 'Mr. Sami Karim',
    dob: '2015-09-30',
    gender: 'M',
    localeCode: 'en',
    practitionerName: 'Dr. Anna Berg',
    specialityName: 'Cardiology',
    patientName: 'Mr. Sami Karim',
  });

  await page.locator('page-appoint-confirm').getByRole('button', { name: 'Dismiss' }).click();
  const booked = page.getByRole('button', { name: 'Dr. Anna Berg' }).filter({ hasText: '9:30 am' });
  await expect(booked).toContainText('Mr. Sami Karim');
});

test('the fee is paid once before the booking; a closed payment window neither pays nor books', async ({
  hospital,
  openApp,
  page,
}) => {
  withoutDeposits(hospital);
  const before = hospital.state.bookings.of('PER2').length;
  await openApp({ signedInAs: 'Daniel Brooks' });
  await chooseTime(page, 'Dr. Yusuf Darwish', '9:30 AM');

  const pay = page.getByRole('button', { name: 'Confirm and pay ₹ 400' });
  await pay.click();
  await (await bankWindow(page)).close();
  await expect(pay).toBeEnabled();
  expect(hospital.state.bookings.of('PER2')).toHaveLength(before);

  await pay.dblclick();
  await payByCard(page, 'accepted');
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
  expect(hospital.calls('startTransaction')).toHaveLength(2);
  expect(hospital.calls('startTransaction')[1].body).toMatchObject({
    linkedPersonId: 'LP3',
    patientId: 'U3',
    amount: 400,
    requestType: 'APPTBK',
    request: { resourceId: 'R106', uhid: 'U3', time: '09:30' },
  });
  expect(hospital.calls('confirm')).toEqual([]);
  expect(hospital.state.bookings.of('PER2')).toHaveLength(before + 1);
});

test('a time that somebody else has taken meanwhile is refused, and another one can be booked', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await chooseTime(page, 'Dr. Anna Berg', '9:30 AM');
  hospital.state.calendar.book({ ...anna, date: '2027-03-08', time: '09:30' });
  const book = page.getByRole('button', { name: 'Book appointment' });
  await book.click();
  await expect(page.getByText('Somebody has just taken this time.')).toBeVisible();
  await expect(book).toBeEnabled();

  await page.locator('page-dr-confirmation').getByRole('button', { name: 'Dismiss' }).click();
  await expect(page.getByRole('button', { name: '9:30 AM' })).toBeHidden();
  await page.getByRole('button', { name: '10:00 AM' }).click();
  await book.click();
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
});

test('moving an unpaid appointment leaves one appointment, not two, and asks for no payment', async ({
  hospital,
  openApp,
  page,
}) => {
  withoutDeposits(hospital);
  const { bookings, calendar } = hospital.state;
  const yusuf = { resourceId: 'R106', facilityId: 'F1', clinicCode: 'C1' };
  const grace = { personName: 'Mrs. Grace Brooks', personId: 'LP4', uhid: 'U4' };
  const { appointmentId } = bookings.add('PER2', { ...yusuf, ...grace, appointmentDateTime: '2027-03-10T09:30:00' });
  calendar.book({ ...yusuf, date: '2027-03-10', time: '09:30' });
  await openApp({ signedInAs: 'Daniel Brooks' });
  await page.getByRole('button', { name: 'Appointments' }).click();
  await page.getByRole('button', { name: 'Dr. Yusuf Darwish' }).filter({ hasText: '9:30 am' }).last().click();
  await page.getByRole('button', { name: 'Change time' }).click();
  await page.getByRole('button', { name: '10:30 AM' }).click();
  await expect(page.getByText('Mrs. Grace Brooks').last()).toBeVisible();
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await expect(page.getByText('Your appointment is booked')).toBeVisible();

  expect(hospital.calls('change')[0].body).toMatchObject({ appointmentNumber: appointmentId, uhid: 'U4' });
  expect(hospital.calls('confirm')).toEqual([]);
  const times = bookings.of('PER2').filter(({ uhid, resourceId }) => uhid === 'U4' && resourceId === 'R106');
  expect(times.map(({ appointmentDateTime }) => appointmentDateTime)).toEqual(['2027-03-08T10:30:00']);
  expect(calendar.book({ ...yusuf, date: '2027-03-10', time: '09:30' }), 'the old time is free again').toBe(true);
});

test('leaving while a booking runs gives no second chance to book the same time', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await chooseTime(page, 'Dr. Anna Berg', '9:30 AM');
  const release = hospital.hold('confirm');
  const book = page.getByRole('button', { name: 'Book appointment' });
  await book.click();
  await expect(book).toBeDisabled();
  await pressBack();
  await page.getByRole('button', { name: '9:30 AM' }).click();
  await expect(book).toBeDisabled();

  release();
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
  expect(hospital.calls('confirm')).toHaveLength(1);
});

test('who has gone on hears of the booking, and finds its page gone', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await chooseTime(page, 'Dr. Anna Berg', '9:30 AM');
  const release = hospital.hold('confirm');
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await openMenu(page);
  await page.getByRole('button', { name: 'Notifications' }).click();
  await expect(page.getByRole('heading', { name: 'Notifications' })).toBeVisible();

  release();
  await expect(page.getByText('Your appointment is booked')).toContainText(/Amal Karim.*Mon, 8 Mar 2027 9:30\sam/);
  await expect(page.locator('page-dr-confirmation')).toHaveCount(0);
  await pressBack();
  await expect(page.getByRole('heading', { name: 'Choose a time' })).toBeVisible();
  await expect(page.getByRole('button', { name: '10:00 AM' })).toBeVisible();
  await expect(page.getByRole('button', { name: '9:30 AM' })).toBeHidden();
});

for (const { deposit, missing } of [
  { deposit: '350.00', missing: '50' },
  { deposit: '', missing: '400' },
  { deposit: null, missing: '400' },
])
  test(`a deposit of “${deposit}” is added to, and then lets the appointment be booked`, async ({
    hospital,
    openApp,
    page,
  }) => {
    const balance = (amount: string | null) =>
      hospital.reply('getDepositBalance', { status: 'SUCCESS', data: [{ patientId: 'U3', balance: amount }] });
    balance(deposit);
    await openApp({ signedInAs: 'Daniel Brooks' });
    await chooseTime(page, 'Dr. Yusuf Darwish', '9:30 AM');
    const book = page.getByRole('button', { name: 'Book appointment' });
    const add = page.getByRole('button', { name: 'Add money' });
    await expect(page.getByText('This deposit is less than the fee.')).toBeVisible();
    await expect(add).toBeEnabled();
    await expect(book).toBeHidden();
    await add.click();
    await expect(page.locator('ion-alert input')).toHaveValue(missing);
    await page.getByRole('button', { name: 'Add', exact: true }).click();
    balance('400');
    await payByCard(page, 'accepted');
    await book.click();
    await expect(page.getByText('Your appointment is booked')).toBeVisible();
    expect(hospital.calls('startTransaction')).toHaveLength(1);
  });

test('where fees are only taken at the hospital, the deposits show all the same; a bare “booked” is enough', async ({
  hospital,
  openApp,
  page,
}) => {
  hospital.state.content.configuration.features.paymentGateway = { enabled: false };
  await openApp({ signedInAs: 'Daniel Brooks' });
  await chooseTime(page, 'Dr. Yusuf Darwish', '9:30 AM');
  await expect(page.locator('label', { hasText: 'Daniel Brooks' })).toContainText('Deposit: ₹ 350');
  hospital.reply('confirm', { status: 'SUCCESS', data: {} });
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await expect(page.locator('page-appoint-confirm')).toContainText(/Your appointment is booked.*8 Mar 2027.*9:30.am/s);
});

test('a day is requested for the chosen patient; a refused request is told and can be sent again', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await findDoctorSignedIn(page, 'Dr. Tom Reed', 'Marina Clinic');
  await page.getByRole('button', { name: 'Request', exact: true }).click();
  await page.getByRole('radio', { name: 'Mr. Sami Karim' }).click();

  hospital.reply('appointments/request', { status: 'FAILURE', message: 'The clinic is closed that week.' });
  const request = page.locator('page-dr-confirmation').getByRole('button', { name: 'Request', exact: true });
  await request.click();
  await expect(page.getByText('The clinic is closed that week.')).toBeVisible();
  hospital.restore();
  await request.click();
  await expect(page.getByText('We have your request')).toBeVisible();
  await expect(page.locator('page-dr-confirmation')).toHaveCount(0);

  expect(hospital.calls('appointments/request')[1].body).toEqual({
    sendToEmail: 'doctor105@example.test',
    facilityId: 'F2',
    facilityName: 'Marina Clinic',
    personName: 'Amal Karim',
    personId: 'PER1',
    patientPersonId: 'LP2',
    practitionerName: 'Dr. Tom Reed',
    specialityName: 'Paediatrics',
    patientName: 'Mr. Sami Karim',
    patientUhid: 'U2',
    mobile: '501234567',
    email: 'amal@example.test',
    dob: '2015-09-30',
    gender: 'M',
    preferredAppointmentDate: '2027-03-08',
    appointmentNumber: null,
  });
});

test('a request is sent once, and its refusal reaches who has gone on', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await findDoctorSignedIn(page, 'Dr. Tom Reed', 'Marina Clinic');
  const day = page.locator('page-testing').getByRole('button', { name: 'Request', exact: true });
  const request = page.locator('page-dr-confirmation').getByRole('button', { name: 'Request', exact: true });
  await day.click();

  hospital.reply('appointments/request', { status: 'FAILURE', message: 'The clinic is closed that week.' });
  const release = hospital.hold('appointments/request');
  await request.click();
  await pressBack();
  await day.click();
  await expect(request).toBeDisabled();
  await pressBack();

  release();
  await expect(page.getByText('The clinic is closed that week.')).toContainText(
    /Request appointment.*Amal Karim.*Dr. Tom Reed/,
  );
  expect(hospital.calls('appointments/request')).toHaveLength(1);
});

test('no payment window opens for a page that has been left, and one payment takes the money', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  withoutDeposits(hospital);
  await openApp({ signedInAs: 'Daniel Brooks' });
  await chooseTime(page, 'Dr. Yusuf Darwish', '9:30 AM');
  const release = hospital.hold('startTransaction');
  const pay = page.getByRole('button', { name: 'Confirm and pay ₹ 400' });
  await pay.click();
  await pressBack();
  await page.getByRole('button', { name: '9:30 AM' }).click();
  await expect(pay).toBeDisabled();

  release();
  await expect(pay).toBeEnabled();
  await expect.poll(() => page.context().pages()).toHaveLength(1);
  await pay.click();
  await payByCard(page, 'accepted');
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
  expect([...hospital.state.transactions.values()].filter(({ detail }) => detail.status === 'S')).toHaveLength(1);
});

test('who closes the payment window after the bank’s page finds the paid appointment booked', async ({
  hospital,
  openApp,
  page,
}) => {
  withoutDeposits(hospital);
  await openApp({ signedInAs: 'Daniel Brooks', settings: { payment_timeout: 60_000 } });
  await chooseTime(page, 'Dr. Yusuf Darwish', '9:30 AM');
  await page.getByRole('button', { name: 'Confirm and pay ₹ 400' }).click();
  const bank = await openCardPage(page);
  // The bank confirms on its own page; the app's window never gets to the response page.
  await payAtBank(hospital);
  await bank.close();
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
});

test('whoever is a patient already can link their record on the way, also where nobody registers by phone', async ({
  hospital,
  openApp,
  page,
}) => {
  const { accounts, content } = hospital.state;
  accounts[0].linkedPatients = [];
  Object.assign(content.configuration.features, { onlineRegistration: false });
  await openApp({ signedInAs: 'Amal Karim' });
  await chooseTime(page, 'Dr. Anna Berg', '9:30 AM');
  await page.getByRole('button', { name: 'Link a hospital record' }).click();
  await page.getByRole('button', { name: 'Under my mobile number' }).click();
  await expect(page.getByText('Sami Karim')).toBeVisible();
});

test('somebody without a hospital record registers on the way and books', async ({ hospital, openApp, page }) => {
  const noor = hospital.state.accounts.find(({ personName }) => personName === 'Noor Rahman')!;
  noor.asksCodeOnNewDevice = false;
  await openApp({ signedInAs: noor.personName });
  await chooseTime(page, 'Dr. Anna Berg', '9:30 AM');
  const book = page.getByRole('button', { name: 'Book appointment' });
  await expect(book).toBeDisabled();
  await page.getByRole('button', { name: 'Register a new patient' }).click();
  await fillRegistration(page);
  await page.getByRole('button', { name: 'Register', exact: true }).click();
  await expect(page.getByRole('radio', { name: 'Yusuf Karim' })).toBeChecked();
  await book.click();
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
  expect(hospital.state.bookings.of(noor.personId)).toHaveLength(1);
});

async function bookForSami(page: Page, doctor: string) {
  await page.getByRole('button', { name: 'Health records' }).click();
  await page.getByRole('button', { name: 'Link records' }).click();
  await page.getByRole('button', { name: 'Mr. Sami Karim U2' }).click();
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Book an appointment' }).click();
  await page.locator('ion-segment-button', { hasText: 'Doctors' }).click();
  await page.getByRole('button', { name: doctor }).click();
}

test('whose name was tapped is booked for, and stays chosen until the way ends', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  const [amal, sami] = ['Amal Karim', 'Mr. Sami Karim'].map((name) => page.getByRole('radio', { name }));
  await bookForSami(page, 'Dr. Anna Berg');
  await page.getByRole('button', { name: '9:30 AM' }).click();
  await expect(sami).toBeChecked();
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
  expect(hospital.calls('confirm').map(({ body }) => body)).toMatchObject([{ uhid: 'U2', patientPersonId: 'LP2' }]);

  await page.locator('page-appoint-confirm').getByRole('button', { name: 'Dismiss' }).click();
  await findDoctor(page, 'Dr. Anna Berg');
  await page.getByRole('button', { name: '10:00 AM' }).click();
  await expect(amal, 'a way that begins without a name').toBeChecked();
  await sami.click();
  await pressBack();
  await page.getByRole('button', { name: '10:30 AM' }).click();
  await expect(sami).toBeChecked();
});

test('the request form begins with whoever’s name was tapped', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await bookForSami(page, 'Dr. Omar Haddad');
  await page.locator('#button1').click();
  await page.getByRole('button', { name: 'Request', exact: true }).click();
  await page.getByRole('button', { name: 'Request appointment' }).click();
  await expect(page.getByText('We have your request')).toBeVisible();
  expect(hospital.calls('appointments/request').map(({ body }) => body)).toMatchObject([{ patientUhid: 'U2' }]);
});

test('a calendar left open overnight offers no yesterday, and a time that has passed goes no further', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ language: 'en' });
  await findDoctor(page, 'Dr. Anna Berg');
  const days = page.locator('.dates button');
  await expect(days.first()).toHaveText(/Mon *8 *Mar/);
  await page.clock.setFixedTime('2027-03-09T08:00:00-05:00');
  await expect(days.first()).toHaveText(/Tue *9 *Mar/);

  const time = page.getByRole('button', { name: '10:00 AM' });
  await time.waitFor();
  await page.clock.setFixedTime('2027-03-09T10:01:00-05:00');
  await time.click();
  await expect(page.getByText('This time has passed.')).toBeVisible();
  await expect(time).toBeHidden();

  await page.getByRole('button', { name: '12:00 PM' }).click();
  await page.clock.setFixedTime('2027-03-09T12:01:00-05:00');
  await signIn(page);
  await expect(page.getByRole('alert')).toContainText('This time has passed.');
  await expect(page.getByRole('button', { name: 'Book appointment' })).toBeDisabled();
  expect(hospital.calls('confirm')).toEqual([]);
});
