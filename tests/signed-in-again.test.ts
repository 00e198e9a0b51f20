import type { Page } from '@playwright/test';
import { fillRegistration, openRegistration } from './support/fill-registration.ts';
import { chooseTime } from './support/find-doctor.ts';
import { attach, field } from './support/form-fields.ts';
import { openPage } from './support/pages.ts';
import { changePinElsewhere, chooseCountry, endTokens, enterNumber, enterPin, signIn } from './support/sign-in.ts';
import { moveOn, openTasks } from './support/tasks.ts';
import { expect, test } from './support/test.ts';

test('whoever comes back after hours goes on with whatever they tap', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await page.getByRole('button', { name: 'Health records' }).click();
  endTokens(hospital);
  await page.getByRole('button', { name: 'Visits' }).click();
  const visit = page.locator('page-history section').first();
  await expect(visit).toBeVisible();
  endTokens(hospital);
  await visit.getByRole('button', { name: 'How was your visit?' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  endTokens(hospital);
  await visit.getByRole('button').first().click();
  await expect(page.locator('page-reports report-rows button').first()).toBeVisible();
  await pressBack();
  await pressBack();

  await page.getByRole('button', { name: 'Link records' }).click();
  endTokens(hospital);
  await page.getByRole('button', { name: 'Remove: Mr. Sami Karim' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.locator('page-update-link section b')).toHaveText(['Amal Karim']);
  expect(hospital.calls('signin'), 'at the start, and once for each time away').toHaveLength(5);
});

/** Fills in a form of Amal's as far as it has to be. */
async function fillPainDiary(page: Page) {
  await openTasks(page);
  await moveOn(page, 'Pain diary');
  await field(page, 'How strong is the pain').getByRole('button', { name: 'More' }).click();
  await page.getByText('On some days').click();
  await page.getByRole('button', { name: 'Your medicines' }).click();
}

async function addPhoto(page: Page) {
  await attach(page, 'A picture of the painful spot', 'Add Photo', 'src/assets/img/Doctor/doctor.png');
  await expect(page.getByRole('button', { name: 'Photo 1' })).toBeVisible();
}

test('a form with answers and a photo goes out after hours, with one new sign-in', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await fillPainDiary(page);
  await addPhoto(page);
  endTokens(hospital);
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('✓ Pain diary')).toBeVisible();
  expect(hospital.calls('signin')).toHaveLength(2);
});

test('who has to sign in while a form is open finds it as it was, and nobody else does', async ({
  hospital,
  openApp,
  page,
  pressBack,
  takeScreenshot,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await fillPainDiary(page);
  await addPhoto(page);
  changePinElsewhere(hospital);
  const submit = page.getByRole('button', { name: 'Submit' });
  await submit.click();
  await expect(page.getByText('Please sign in again.')).toBeVisible();
  await expect(submit).toBeHidden();
  await takeScreenshot('sign-in');
  await pressBack();
  await expect(page.getByRole('button', { name: 'Photo 1' })).toBeVisible();

  await submit.click();
  await signIn(page, '4321');
  await expect(page.getByRole('button', { name: 'Photo 1' })).toBeVisible();
  await takeScreenshot('form');
  changePinElsewhere(hospital, '5432');
  await submit.click();
  await chooseCountry(page, 'united k', '+44 United Kingdom');
  await enterNumber(page, '7400123456');
  await enterPin(page, '2345');
  await expect(page.getByText('Welcome, Daniel Brooks')).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  expect(hospital.calls('updateTaskStatus')).toEqual([]);
});

test('who has to sign in after a form was sent off reads that it hasn’t arrived, and finds the answers', async ({
  hospital,
  openApp,
  page,
  takeScreenshot,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await fillPainDiary(page);
  changePinElsewhere(hospital);
  await page.getByRole('button', { name: 'Submit' }).click();
  await signIn(page, '4321');
  await expect(page.getByText('isn’t done yet')).toBeVisible();
  await takeScreenshot('tasks');
  await moveOn(page, 'Pain diary');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('✓ Pain diary')).toBeVisible();
});

test('who has to sign in for a tap in a list comes back to the list', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openPage(page, 'UpdateLink');
  changePinElsewhere(hospital);
  const remove = page.getByRole('button', { name: 'Remove: Mr. Sami Karim' });
  await remove.click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await signIn(page, '4321');
  await remove.click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.locator('page-update-link section b')).toHaveText(['Amal Karim']);
});

test('a mistyped current PIN is told, counts once and signs nobody out', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.getByRole('button', { name: 'Change PIN' }).click();
  hospital.fail('changepin', 401, { message: 'Your current PIN is not right.' });
  await page.getByLabel('Current PIN').fill('1243');
  await page.getByLabel('New PIN').fill('8091');
  await page.getByLabel('Repeat the PIN').fill('8091');
  const save = page.locator('page-update-pin').getByRole('button', { name: 'Save' });
  await save.click();
  await expect(page.getByText('Your current PIN is not right.')).toBeVisible();
  expect(hospital.calls('changepin')).toHaveLength(1);

  hospital.restore('changepin');
  await page.getByLabel('Current PIN').fill('1234');
  await save.click();
  await expect(page.locator('page-update-pin')).toHaveCount(0);
  expect(hospital.state.accounts[0].pin).toBe('8091');
});

test('whom the hospital turns away without a word signs in again where that shows', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  changePinElsewhere(hospital);
  hospital.fail('getPatientTasks', 401);
  await openPage(page, 'Todo');
  await expect(page.getByText('Please sign in again.')).toBeVisible();
  hospital.restore('getPatientTasks');
  await page.locator('page-todo').getByRole('button', { name: 'Sign in' }).click();
  await signIn(page, '4321');
  await expect(page.locator('page-todo task-card').first()).toBeVisible();
});

test('who is turned away while booking signs in and finds the booking as it was', async ({
  hospital,
  openApp,
  page,
}) => {
  await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
  await openApp({ signedInAs: 'Amal Karim' });
  await chooseTime(page, 'Dr. Anna Berg', '9:30 AM');
  changePinElsewhere(hospital);
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await expect(page.getByText('Please sign in again.')).toBeVisible();
  await signIn(page, '4321');
  await page.getByRole('button', { name: 'Book appointment' }).click();
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
});

test('who is turned away while registering a child signs in and finds what they wrote', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openRegistration(page);
  await fillRegistration(page);
  changePinElsewhere(hospital);
  const register = page.getByRole('button', { name: 'Register', exact: true });
  await register.click();
  await signIn(page, '4321');
  await expect(page.getByLabel('First name')).toHaveValue('Yusuf');
  await register.click();
  await expect(page.locator('page-update-link section b')).toContainText(['Amal Karim', 'Sami Karim', 'Yusuf Karim']);
});

for (const change of ['cancelled', 'moved'])
  test(`somebody else who signs in where an appointment was to be ${change} doesn’t get to see it`, async ({
    hospital,
    openApp,
    page,
    pressBack,
  }) => {
    await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
    const anna = hospital.state.bookings.of('PER1').find(({ resourceId }) => resourceId === 'R101')!;
    anna.appointmentDateTime = '2027-03-10T10:30:00';
    hospital.state.accounts[2].asksCodeOnNewDevice = false;
    await openApp({ signedInAs: 'Amal Karim' });
    await page.getByRole('button', { name: 'Appointments' }).click();
    await page.getByRole('button', { name: 'Dr. Anna Berg' }).click();
    changePinElsewhere(hospital);
    await page.getByRole('button', { name: 'Cancel appointment' }).click();
    await page.getByRole('button', { name: 'Yes' }).click();
    if (change === 'moved') {
      await expect(page.getByLabel('Mobile number')).toBeVisible();
      await pressBack();
      await page.getByRole('button', { name: 'Change time' }).click();
      await page.getByRole('button', { name: '9:30 AM' }).click();
    }
    await enterNumber(page, '0551112233');
    await enterPin(page, '3456');
    await expect(page.getByText('Welcome, Noor Rahman')).toBeVisible();
    await expect(page.locator('page-appointment-details, page-dr-confirmation')).toHaveCount(0);
  });

test('what couldn’t be done for one person isn’t told to another who signs in over an open form', async ({
  hospital,
  openApp,
  page,
}) => {
  hospital.state.accounts[2].asksCodeOnNewDevice = false;
  await openApp({ signedInAs: 'Amal Karim' });
  await openPage(page, 'UpdateLink');
  hospital.reply('persons/remove', { status: 'FAILURE', message: 'He is still in our care.' });
  const refuse = hospital.hold('persons/remove');
  await page.getByRole('button', { name: 'Remove: Mr. Sami Karim' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect.poll(() => hospital.calls('persons/remove')).toHaveLength(1);
  await openPage(page, 'RecentReports');
  await page.locator('ion-segment-button', { hasText: 'Documents' }).click();
  await page.getByRole('button', { name: 'Edit document: Exercises' }).click();
  const save = page.getByRole('button', { name: 'Save' });
  await expect(save).toBeVisible();
  refuse();
  changePinElsewhere(hospital);
  await save.click();
  await enterNumber(page, '0551112233');
  await enterPin(page, '3456');
  await expect(page.getByText('Welcome, Noor Rahman')).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // A question would come up now.
  await page.waitForTimeout(500);
  await expect(page.getByText('He is still in our care.')).toHaveCount(0);
});

test('whoever has forgotten the new PIN chooses another, and still comes back to their page', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  changePinElsewhere(hospital);
  await openPage(page, 'Todo');
  await page.locator('page-todo').getByRole('button', { name: 'Sign in' }).click();
  await enterNumber(page, '501234567');
  await enterPin(page, '1234');
  await expect(page.getByText('The PIN is not right.')).toBeVisible();
  await page.getByRole('button', { name: 'Choose a new one' }).click();
  await page.getByLabel('New PIN').fill('9876');
  await page.getByLabel('Repeat the PIN').fill('9876');
  await expect.poll(() => hospital.state.codes.read('971', '501234567')).toBeTruthy();
  await page.getByLabel('6-digit code').fill(hospital.state.codes.read('971', '501234567')!);
  await page.getByRole('button', { name: 'Save new PIN' }).click();
  await expect(page.getByLabel('PIN', { exact: true })).toHaveValue('');
  await enterPin(page, '9876');
  await expect(page.locator('page-todo task-card').first()).toBeVisible();
});
