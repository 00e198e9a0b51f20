import type { Page } from '@playwright/test';
import { findDoctor, findDoctorSignedIn } from './support/find-doctor.ts';
import { openMenu } from './support/open-menu.ts';
import { placeOf } from './support/place-of.ts';
import { tapOnce } from './support/tap-once.ts';
import { expect, test } from './support/test.ts';

const doctors = (page: Page) => page.locator('doctor-card b');

test('the nearest hospital comes first; a speciality or a few letters lead to its doctors', async ({
  openApp,
  page,
  context,
}) => {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 25.11, longitude: 55.2 });
  await openApp({ language: 'en' });
  await page.getByRole('button', { name: 'Book an appointment' }).click();
  await expect(page.locator('.facility b')).toHaveText(['Palm Garden Clinic', 'Marina Clinic', 'Central Hospital']);
  await expect(page.locator('.facility').last()).toContainText('5\u00a0Specialities\u00a0&\u00a07\u00a0Doctors');

  await page.getByRole('button', { name: 'Central Hospital' }).click();
  await page.getByPlaceholder('Speciality').fill('CARD');
  await page.getByRole('button', { name: 'Cardiology' }).click();
  await expect(doctors(page)).toHaveText(['Dr. Anna Berg', 'Dr. Omar Haddad']);

  const search = page.getByPlaceholder('Name');
  await expect(search).toHaveValue('Cardiology');
  await search.fill(' h');
  await expect(doctors(page)).toHaveText(['Dr. Omar Haddad', 'Dr. Hana Aziz']);
  await search.fill('zzz');
  await expect(page.getByText('Nothing found')).toBeVisible();
  await search.fill('  ');
  await expect(doctors(page)).toHaveCount(7);

  await openMenu(page);
  await page.getByRole('radio', { name: 'العربية' }).click();
  await expect(doctors(page).first()).toHaveText('د. يوسف درويش');
});

test('new content keeps the nearest hospital first; a card that has just come there takes no tap yet', async ({
  hospital,
  openApp,
  page,
  context,
}) => {
  const { facilities, facilityServices } = hospital.state.content;
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 25.11, longitude: 55.2 });
  const release = hospital.hold('updateCheck');
  await openApp({ language: 'en' });
  await expect.poll(() => hospital.calls('updateCheck')).toHaveLength(1);
  await page.getByRole('button', { name: 'Book an appointment' }).click();
  const names = page.locator('.facility b');
  await expect(names).toHaveText(['Palm Garden Clinic', 'Marina Clinic', 'Central Hospital']);

  facilities.facilities![1].facilityGeoLocation = '25.11,55.2';
  facilityServices.facilities![0].practitioners!.pop();
  const place = await placeOf(page.locator('.facility').first());
  await tapOnce(page, { selector: '.facility', text: 'Marina Clinic', ...place }, release);
  await expect(names).toHaveText(['Marina Clinic', 'Palm Garden Clinic', 'Central Hospital']);
  const central = page.getByRole('button', { name: 'Central Hospital' });
  await expect(central).toContainText('6\u00a0Doctors');
  await central.click();
  await expect(page.getByRole('button', { name: 'Cardiology' })).toBeVisible();
});

test('of thousands of doctors only those near the screen are drawn, and the way back leads to the same ones', async ({
  hospital,
  openApp,
  page,
}) => {
  const [central] = hospital.state.content.facilityServices.facilities!;
  const [anna] = central.practitioners!;
  central.practitioners = Array.from({ length: 2000 }, (_, index) => ({
    ...anna,
    resourceId: `N${index}`,
    resourceName: [{ locale: 'en', name: `Dr. Number ${index}` }],
  }));
  await openApp({ language: 'en' });
  await page.getByRole('button', { name: 'Book an appointment' }).click();
  await page.getByRole('button', { name: 'Central Hospital' }).click();
  await page.locator('ion-segment-button', { hasText: 'Doctors' }).click();
  await page.getByText('Dr. Number 0', { exact: true }).hover();
  await page.mouse.wheel(0, 1_000_000);
  await page.getByRole('button', { name: 'Dr. Number 1999' }).click();
  await expect(page.getByRole('heading', { name: 'Choose a time' })).toBeVisible();
  await page.locator('page-testing').getByRole('button', { name: 'Dismiss' }).click();
  await expect(doctors(page).last()).toHaveText('Dr. Number 1999');
  await expect(doctors(page).last()).toBeInViewport();
  expect(await doctors(page).count()).toBeLessThan(20);

  await page.getByPlaceholder('Name').fill('77');
  await expect(page.getByText('Dr. Number 77', { exact: true })).toBeInViewport();
});

test('doctors are found where the hospital sends numbers; only clear weekdays have their letter', async ({
  hospital,
  openApp,
  page,
}) => {
  const [{ specialities, practitioners }] = hospital.state.content.facilityServices.facilities!;
  const [, cardiology] = specialities!;
  const [anna, omar, mei] = practitioners!;
  Object.assign(cardiology, { specialityId: 7 });
  Object.assign(anna, { specialityId: 7 });
  Object.assign(omar, { specialityId: '7' });
  Object.assign(mei, { specialityId: undefined });
  anna.schedulerControls.daysAvailable = { mon: 1, wed: 'true', fri: false };
  await openApp({ language: 'en' });
  await page.getByRole('button', { name: 'Book an appointment' }).click();
  await page.getByRole('button', { name: 'Central Hospital' }).click();
  await page.getByRole('button', { name: 'Cardiology' }).click();
  await expect(doctors(page)).toHaveText(['Dr. Anna Berg', 'Dr. Omar Haddad']);
  const week = page.locator('doctor-card').first().locator('.week');
  await expect(week.locator('.week-table')).toHaveText(['', '', 'W', '', 'F', '', '']);
  await expect(week.locator('.works')).toHaveText(['W']);
});

test('late on the eve of a clock change the days are still the right ones; a failed question can be repeated', async ({
  hospital,
  openApp,
  page,
}) => {
  await page.clock.setFixedTime('2027-03-12T22:10:00-05:00');
  hospital.fail('getavailability');
  await openApp({ language: 'en' });
  await findDoctor(page, 'Dr. Anna Berg');
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await expect(tryAgain).toBeVisible();
  hospital.restore();
  await tryAgain.click();

  await expect(page.getByText('No appointments')).toBeVisible();
  const days = page.locator('.dates button');
  await expect(days.first()).toHaveAttribute('aria-pressed', 'true');
  await expect(days).toHaveText([/Fri *12 *Mar/, /Sat *13/, /Sun *14/, /Mon *15/, ...Array(6).fill(/Mar/)]);
  await days.nth(1).click();
  await expect(page.locator('.times').first()).toHaveText(/^ *9:00 AM/);

  const [question] = hospital.calls('getavailability');
  expect(question.headers).not.toHaveProperty('divur-token');
  expect(question.body).toEqual({
    practitionerId: 'R101',
    facilityId: 'F1',
    dates: [12, 13, 14, 15, 16, 17, 18, 19, 20, 21].map((day) => `2027-03-${day}`),
  });
});

test('an appointment is requested for somebody new; a refusal keeps what was typed', async ({
  hospital,
  openApp,
  page,
}) => {
  await page.clock.setFixedTime('2027-03-12T22:10:00-05:00');
  await openApp({ signedInAs: 'Amal Karim' });
  await findDoctorSignedIn(page, 'Dr. Omar Haddad');
  const request = page.getByRole('button', { name: 'Request', exact: true });
  await expect(request).toBeDisabled();
  await page.locator('#button1').click();
  await request.click();

  const send = page.getByRole('button', { name: 'Request appointment' });
  await page.getByRole('radio', { name: 'New patient' }).click();
  await send.click();
  await expect(page.getByRole('alert')).toHaveText(/Please fill in: *\* Name/);
  const name = page.getByPlaceholder('Patient’s name');
  await name.fill('Lina Karim');
  await page.locator('ion-segment-button', { hasText: 'Female' }).click();

  hospital.reply('appointments/request', { status: 'FAILURE', message: 'The desk is closed.' });
  await send.click();
  await expect(page.locator('ion-toast', { hasText: 'The desk is closed.' })).toBeVisible();
  await expect(name).toHaveValue('Lina Karim');
  hospital.restore();
  await send.click();
  await expect(page.locator('ion-toast', { hasText: 'We have your request' })).toBeVisible();
  await expect(send).toBeDisabled();
  await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();

  const { requests } = hospital.state.accounts.find(({ personName }) => personName === 'Amal Karim')!;
  const forAppointments = requests.filter(({ reqType }) => reqType === 'APPT');
  expect(forAppointments.map(({ reqBody }) => reqBody)).toEqual([
    {
      sendToEmail: 'doctor102@example.test',
      facilityId: 'F1',
      facilityName: 'Central Hospital',
      personName: 'Amal Karim',
      personId: 'PER1',
      patientPersonId: '',
      practitionerName: 'Dr. Omar Haddad',
      practitionerId: 'R102',
      specialityName: 'Cardiology',
      patientName: 'Lina Karim',
      patientUhid: '',
      mobile: '501234567',
      email: 'amal@example.test',
      dob: '',
      gender: 'F',
      preferredAppointmentDate: '2027-03-13',
      appointmentNumber: null,
    },
  ]);
});

test('who has gone on to another doctor stays there when the request has arrived', async ({
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await findDoctorSignedIn(page, 'Dr. Omar Haddad');
  await page.locator('#button1').click();
  await page.getByRole('button', { name: 'Request', exact: true }).click();
  await page.getByRole('button', { name: 'Request appointment' }).click();
  const thanks = page.locator('ion-toast', { hasText: 'We have your request' });
  await expect(thanks).toBeVisible();
  await pressBack();
  await expect(thanks).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Choose a time' })).toBeVisible();
});
