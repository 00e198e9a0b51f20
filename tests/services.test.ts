import type { Page } from '@playwright/test';
import { offerConsultations } from '../hospital/content/content.ts';
import type { Hospital } from '../hospital/server.ts';
import { bankWindow, payByCard, readPaid } from './support/pay-by-card.ts';
import { signIn } from './support/sign-in.ts';
import { expect, test } from './support/test.ts';

/** A Monday evening: in Greenwich it is Tuesday already. */
test.beforeEach(({ page }) => page.clock.setFixedTime('2027-03-08T22:00:00-05:00'));

async function openOffers(page: Page, group: string) {
  await page.getByRole('button', { name: 'Check-up packages' }).click();
  await page.locator('page-services').getByRole('button', { name: group }).click();
}

const offer = (page: Page, name: string) => page.locator('offer-card', { hasText: name });

const lastRequestOf = ({ state }: Hospital, personName: string) =>
  state.accounts.find((account) => account.personName === personName)!.requests.at(-1);

test('a guest chooses a package, signs in, buys that very package once, and finds it among the requests', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ language: 'en' });
  await openOffers(page, 'Check-up packages');
  await offer(page, 'Heart check').getByRole('button', { name: 'Pay now' }).click();
  await signIn(page);

  await expect(page.locator('page-pack')).toContainText('Heart check');
  await page.getByRole('radio', { name: 'Mr. Sami Karim' }).click();
  await page.getByLabel('Preferred date').selectOption('Wednesday 10 March 2027');
  await page.getByRole('button', { name: 'Confirm and pay ₹ 999' }).dblclick();
  await payByCard(page, 'accepted');
  await expect(page.getByText('We have your request')).toBeVisible();
  const bought = page.locator('page-my-request').getByRole('button', { name: 'Heart check' });
  await expect(bought.filter({ hasText: 'Mr. Sami Karim' })).toBeVisible();
  await pressBack();
  await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);

  const [{ body }, ...others] = hospital.calls('startTransaction');
  expect(others).toEqual([]);
  const request = {
    payment: true,
    description: 'Heart check',
    personId: 'PER1',
    mobile: '501234567',
    email: 'amal@example.test',
    preferredDate: '2027-03-10',
    facilityName: 'Central Hospital',
    charge: '999',
    chargeCurrency: 'AED',
    patientName: 'Mr. Sami Karim',
    patientId: 'U2',
    notify: { email: 'checkup@example.test', mobile: '+97140000031' },
    locale: 'en',
    directiveName: 'Heart check',
  };
  expect(body).toEqual({
    personId: 'PER1',
    linkedPersonId: 'LP2',
    patientId: 'U2',
    amount: '999',
    currency: 'INR',
    episodeType: 'R',
    encounterId: '0',
    requestType: 'SRVREQ',
    request,
  });
  expect(lastRequestOf(hospital, 'Amal Karim')).toMatchObject({ reqType: 'SERVICE', reqBody: request });
});

test('whoever pays for a package on the morning after they have chosen it chooses another day first', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openOffers(page, 'Check-up packages');
  await offer(page, 'Heart check').getByRole('button', { name: 'Pay now' }).click();
  const pay = page.getByRole('button', { name: 'Confirm and pay ₹ 999' });
  await pay.waitFor();
  await page.clock.setFixedTime('2027-03-09T08:00:00-05:00');
  await pay.click();
  await expect(page.getByText('This time has passed.')).toBeVisible();
  expect(hospital.calls('startTransaction')).toEqual([]);

  await pay.click();
  await bankWindow(page);
  expect(hospital.calls('startTransaction')).toMatchObject([{ body: { request: { preferredDate: '2027-03-09' } } }]);
});

test('a request for a new patient is sent once; after a refusal all that was chosen is still there', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openOffers(page, 'Home services');
  await offer(page, 'Nurse visit').getByRole('button', { name: 'Pay now' }).click();
  await page.getByRole('radio', { name: 'New patient' }).click();
  const request = page.locator('page-pack').getByRole('button', { name: 'Request' });
  await request.click();
  await expect(page.getByText('Enter a name')).toBeVisible();
  await page.getByPlaceholder('Patient’s name').fill('Tom Brooks');
  await page.getByLabel('Preferred date').selectOption('Friday 12 March 2027');

  hospital.reply('services/request', { status: 'FAILURE', message: 'All nurses are busy that day.' });
  await request.click();
  await expect(page.getByText('All nurses are busy that day.')).toBeVisible();
  hospital.restore();
  await page.getByLabel('Preferred date').selectOption('Saturday 13 March 2027');
  await request.dblclick();
  await expect(page.getByText('We have your request')).toBeVisible();
  await expect(request).toBeDisabled();
  await expect(page.locator('page-pack')).toHaveCount(0);

  expect(hospital.calls('services/request')).toHaveLength(2);
  expect(lastRequestOf(hospital, 'Daniel Brooks')!.reqBody).toMatchObject({
    description: 'Nurse visit',
    patientName: 'Tom Brooks',
    patientId: null,
    preferredDate: '2027-03-13',
    payment: false,
    charge: null,
  });
});

test('a payment closed early leaves everything as it was; one that can’t be read isn’t taken twice', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openOffers(page, 'Vaccinations');
  await offer(page, 'Vaccines for a journey').getByRole('button', { name: 'Pay now' }).click();
  const pay = page.getByRole('button', { name: 'Confirm and pay ₹ 180' });
  await page.getByRole('radio', { name: 'New patient' }).click();
  await pay.click();
  await expect(page.getByText('Enter a name')).toBeVisible();
  await page.getByRole('radio', { name: 'Ella Brooks' }).click();
  await expect(page.getByText('Enter a name')).toBeHidden();
  await pay.click();
  await (await bankWindow(page)).close();
  await expect(pay).toBeEnabled();
  await expect(page.getByRole('radio', { name: 'Ella Brooks' })).toBeChecked();

  hospital.fail('transactionDetail');
  await pay.click();
  await payByCard(page, 'accepted');
  await expect(page.locator('ion-alert')).toContainText('MP', { timeout: 20_000 });
  await page.getByRole('button', { name: 'OK' }).click();
  await pressBack();
  await offer(page, 'Vaccines for a journey').getByRole('button', { name: 'Pay now' }).click();
  await page.getByRole('radio', { name: 'Ella Brooks' }).click();
  await page.getByLabel('Preferred date').selectOption({ index: 2 });
  hospital.restore();
  await pay.click();
  await readPaid(page, '180', 'Vaccines for a journey', 'Ella Brooks');
  await expect(page.locator('page-my-request')).toContainText('Vaccines for a journey');
  expect(hospital.calls('startTransaction')).toHaveLength(2);
});

test('a package can be bought at each hospital that has it; one that has ended isn’t paid for, and its text runs no script', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  const { userDefined = [] } = hospital.state.content.directives;
  const { concepts = [] } = userDefined.find(({ code }) => code === 'CHK')!;
  const [heart] = concepts;
  heart.facilities[0].expires = '2027-03-08';
  heart.detail[0].packageContent =
    '<p onclick="window.hurt = 1">Blood tests</p><script>window.hurt = 1</script><img src="x:" onerror="window.hurt = 1">';
  await openApp({ signedInAs: 'Amal Karim' });
  await openOffers(page, 'Check-up packages');

  const severalPlaces = offer(page, 'General check-up');
  await severalPlaces.getByRole('button', { name: 'Available in 2 facilities' }).click();
  await expect(severalPlaces.getByRole('button', { name: 'What’s included' })).toBeVisible();
  await severalPlaces
    .locator('.row', { hasText: 'Palm Garden Clinic' })
    .getByRole('button', { name: 'Pay now' })
    .click();
  await expect(page.locator('page-pack')).toContainText('Palm Garden Clinic');
  await pressBack();

  const card = offer(page, 'Heart check');
  await card.getByRole('button', { name: 'What’s included' }).click();
  await page.getByText('Blood tests').click();
  expect(await page.evaluate(() => 'hurt' in window)).toBe(false);
  await page.locator('page-detail-modal').getByRole('button', { name: 'Dismiss' }).click();

  // It ended today: there is no day to choose, and nothing is paid for it.
  await card.getByRole('button', { name: 'Pay now' }).click();
  await expect(page.locator('page-pack')).toContainText('Heart check');
  await expect(page.getByLabel('Preferred date')).toHaveCount(0);
  await page.getByRole('button', { name: 'Confirm and pay' }).click();
  await expect(page.getByText('This offer has ended.')).toBeVisible();
  await expect.poll(() => page.context().pages()).toHaveLength(1);
});

test('a hospital group without offers and doctors says so', async ({ hospital, openApp, page, pressBack }) => {
  const { directives, facilityServices } = hospital.state.content;
  directives.userDefined = [];
  for (const facility of facilityServices.facilities) Object.assign(facility, { practitioners: [], specialities: [] });
  await openApp({ language: 'en' });
  for (const way of [['Insurance'], ['Check-up packages'], ['Book an appointment', 'Central Hospital']]) {
    for (const name of way) await page.getByRole('button', { name }).click();
    await expect(page.getByText('There is nothing here at the moment.')).toBeVisible();
    await pressBack();
    if (way.length > 1) await pressBack();
  }
});

test('a doctor is asked from home, in the words of the patient, which outlast a refused card', async ({
  hospital,
  openApp,
  page,
}) => {
  offerConsultations(hospital.state.content);
  await openApp({ language: 'ar', signedInAs: 'Amal Karim', settings: { home_version: '1' } });
  const openConsultation = async () => {
    await page.getByRole('button', { name: 'استشارة طبيب' }).click();
    await page.locator('section', { hasText: 'بالفيديو' }).getByRole('button', { name: '₹ 200' }).click();
  };
  const note = page.getByLabel('ما الذي يجب أن يعرفه الطبيب؟');
  const pay = page.locator('ion-footer').getByRole('button');
  await openConsultation();
  await note.fill('ألم في الركبة');
  await pay.click();
  await payByCard(page, 'refused');
  await page.locator('page-retry-modal page-header').getByRole('button').click();

  await openConsultation();
  await page.getByRole('radio', { name: 'Sami' }).click();
  await expect(note).toHaveValue('');
  await page.getByRole('radio', { name: 'Amal' }).click();
  await expect(note).toHaveValue('ألم في الركبة');
  await pay.click();
  await payByCard(page, 'accepted');
  await expect(page.locator('page-my-request')).toContainText('بالفيديو');
  expect(lastRequestOf(hospital, 'Amal Karim')!.reqBody).toMatchObject({
    description: 'بالفيديو',
    directiveName: 'بالفيديو',
    packComment: 'ألم في الركبة',
    amount: '200',
  });
});
