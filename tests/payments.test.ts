import type { Page } from '@playwright/test';
import type { Account } from '../hospital/accounts.ts';
import { offerConsultations } from '../hospital/content/content.ts';
import type { Hospital } from '../hospital/server.ts';
import { choose, fillRegistration, openRegistration } from './support/fill-registration.ts';
import { chooseTime, findDoctor, findDoctorSignedIn } from './support/find-doctor.ts';
import { openPage, returnHome } from './support/pages.ts';
import { bankWindow, openCardPage, payAtBank, payByCard, payForThisToo, readPaid } from './support/pay-by-card.ts';
import { pressBackIn } from './support/phone/windows.ts';
import { changePinElsewhere, enterNumber, enterPin, signIn } from './support/sign-in.ts';
import { expect, test } from './support/test.ts';

/** A Monday morning on which the doctors have free times. Fees are paid ahead, also for a registration. */
test.beforeEach(async ({ hospital, page }) => {
  await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
  const { features, identityRules } = hospital.state.content.configuration;
  Object.assign(features, { depositWallet: false });
  identityRules.newRegistration = { chargeApplicable: 'true', charges: '100' };
});

const YUSUF = 'Dr. Yusuf Darwish';
const startedPayments = (hospital: Hospital) => hospital.calls('startTransaction').length;

async function closeResult(page: Page) {
  await page.locator('page-retry-modal').getByRole('button', { name: 'Dismiss' }).click();
}

/** The money comes in once the payer has read that it hasn't. */
async function payLate(hospital: Hospital, page: Page) {
  await payByCard(page, 'pending');
  await closeResult(page);
  await payAtBank(hospital);
}

const payRegistration = (page: Page) => page.getByRole('button', { name: 'Pay ₹ 100' }).click();
const payFee = (page: Page) => page.getByRole('button', { name: 'Confirm and pay ₹ 400' }).click();

/** From the home page to the bank’s window. */
async function payForTime(page: Page, time = '9:30 AM') {
  await chooseTime(page, YUSUF, time);
  await payFee(page);
}

/** Likewise. */
async function registerChild(page: Page) {
  await openRegistration(page);
  await fillRegistration(page);
  await payRegistration(page);
}

/** The fee has been paid before, for the appointment that the list shows then. */
async function expectPaidBefore(page: Page, time: string, patient = 'Daniel Brooks') {
  await readPaid(page, '400', YUSUF, `Mon, 8 Mar 2027 ${time}`, patient);
  const booked = page.locator('page-appointment').getByRole('button', { name: YUSUF });
  await expect(booked.filter({ hasText: time }).filter({ hasText: patient })).toBeVisible();
}

test('a fee that was paid while the phone had ended the app books the appointment once', async ({
  hospital,
  openApp,
  page,
}) => {
  const before = hospital.state.bookings.of('PER2').length;
  await openApp({ signedInAs: 'Daniel Brooks' });
  await payForTime(page);
  await openCardPage(page);
  await page.reload();

  // The time is free until the money is there.
  await chooseTime(page, YUSUF, '9:30 AM');
  await payAtBank(hospital);
  await payFee(page);
  await expectPaidBefore(page, '9:30 am');
  expect(startedPayments(hospital)).toBe(1);
  expect(hospital.state.bookings.of('PER2')).toHaveLength(before + 1);
});

test('Android’s back button leaves the bank, and the fee can be paid after all', async ({ openApp, page, system }) => {
  test.skip(system === 'iphone', 'iPhones have no such button.');
  await openApp({ signedInAs: 'Daniel Brooks' });
  await payForTime(page);
  const bank = await bankWindow(page);
  // The app has filled in the first page: from now on it hears of the button.
  await expect(bank.getByLabel('Name')).not.toHaveValue('');
  await pressBackIn(bank);
  await payFee(page);
  await payByCard(page, 'accepted');
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
});

test('an iPhone says so when the bank can’t be reached', async ({ openApp, page, system }) => {
  test.skip(system !== 'iphone', 'Android has a page of its own for that.');
  await openApp({ signedInAs: 'Daniel Brooks' });
  await page.context().route('**/initTransaction/**', (route) => route.abort());
  await payForTime(page);
  const bank = await bankWindow(page);
  await expect(bank.getByText('Please check your connection and try again.')).toBeVisible();
  await bank.close();
  await expect(page.getByRole('button', { name: 'Confirm and pay ₹ 400' })).toBeEnabled();
});

test('whoever finds the time gone that a late payment has booked pays for no other one', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await payForTime(page);
  await payLate(hospital, page);

  await findDoctorSignedIn(page, YUSUF);
  await expect(page.getByRole('button', { name: '10:30 AM' })).toBeVisible();
  await expect(page.getByRole('button', { name: '9:30 AM' })).toBeHidden();
  // They pass their appointments again, and don't read them.
  for (let pages = 3; pages; pages--) await pressBack();
  await findDoctor(page, YUSUF);
  await page.getByRole('button', { name: '10:30 AM' }).click();
  await expect(page.getByText('Mon, 8 Mar 2027 10:30 AM')).toBeVisible();
  await payFee(page);
  await expectPaidBefore(page, '9:30 am');
  expect(startedPayments(hospital)).toBe(1);
});

test('whoever goes to another doctor instead learns when the first one is paid after all', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await payForTime(page);
  await payByCard(page, 'pending');
  await closeResult(page);
  const payOther = async () => {
    await chooseTime(page, 'Dr. Mei Lin', '9:30 AM');
    await page.getByRole('button', { name: 'Confirm and pay ₹ 300' }).click();
  };
  await payOther();
  await payByCard(page, 'refused');
  await closeResult(page);

  await payAtBank(hospital);
  await payOther();
  await expectPaidBefore(page, '9:30 am');
  expect(startedPayments(hospital)).toBe(2);
});

test('whoever goes back while the app asks about a late payment hears of it all the same', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await payForTime(page);
  await payByCard(page, 'pending');
  await closeResult(page);
  await chooseTime(page, YUSUF, '9:30 AM');
  await payAtBank(hospital);
  const release = hospital.hold('transactionDetail');
  await payFee(page);
  await expect.poll(() => hospital.calls('transactionDetail')).toHaveLength(2);
  await pressBack();
  // The page is still sliding away.
  release();
  await readPaid(page, '400', YUSUF, 'Mon, 8 Mar 2027 9:30 am', 'Daniel Brooks');

  // There they couldn't say whether they want another one.
  await returnHome(page);
  await payForTime(page, '10:30 AM');
  await expectPaidBefore(page, '9:30 am');
  expect(startedPayments(hospital)).toBe(1);
});

test('whoever is signed out while they pay signs in again, finds the booking as it was and pays once', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await chooseTime(page, YUSUF, '9:30 AM');
  const sami = page.getByRole('radio', { name: 'Sami Karim' });
  await sami.check();
  await payFee(page);
  await bankWindow(page);
  changePinElsewhere(hospital);
  await payByCard(page, 'accepted');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('Please sign in again.')).toBeVisible();
  await signIn(page, '4321');
  await expect(sami).toBeChecked();
  await payFee(page);
  await expectPaidBefore(page, '9:30 am', 'Sami Karim');
  expect(startedPayments(hospital)).toBe(1);
});

for (const change of ['cancelled', 'moved'])
  test(`an appointment that was paid late and then ${change} is paid for anew at the same time`, async ({
    hospital,
    openApp,
    page,
  }) => {
    const { bookings, content } = hospital.state;
    // At the other hospital, appointments can be given up until they begin.
    const [central, marina] = content.facilities.facilities!.map(({ facilityControls }) => facilityControls!);
    Object.assign(central, { schedulingRules: marina.schedulingRules });
    const yusuf = () => bookings.of('PER2').filter(({ resourceId, uhid }) => resourceId === 'R106' && uhid === 'U3');
    const before = yusuf().length;
    await openApp({ signedInAs: 'Daniel Brooks' });
    await payForTime(page);
    await payLate(hospital, page);

    await page.getByRole('button', { name: 'Appointments' }).click();
    await page.getByRole('button', { name: YUSUF }).filter({ hasText: '9:30 am' }).first().click();
    if (change === 'cancelled') {
      await page.getByRole('button', { name: 'Cancel appointment' }).click();
      await page.getByRole('button', { name: 'Yes' }).click();
      await expect(page.locator('page-appointment-details')).toHaveCount(0);
      expect(yusuf()).toHaveLength(before);
    } else {
      await page.getByRole('button', { name: 'Change time' }).click();
      await page.getByRole('button', { name: '10:30 AM' }).click();
      await page.getByRole('button', { name: 'Book appointment' }).click();
      await expect(page.getByText('Your appointment is booked')).toBeVisible();
    }
    await page.reload();

    await payForTime(page);
    await payForThisToo(page, '400', YUSUF, 'Mon, 8 Mar 2027 9:30 am', 'Daniel Brooks');
    await payByCard(page, 'accepted');
    await expect(page.getByText('Your appointment is booked')).toBeVisible();
    expect(startedPayments(hospital)).toBe(2);
    expect(yusuf()).toHaveLength(before + (change === 'moved' ? 2 : 1));
  });

test('a registration that is corrected while its payment is pending is paid for once', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await registerChild(page);
  await payLate(hospital, page);
  await page.getByLabel('First name').fill('Youssef');
  await choose(page, 'Relationship', 'Other relative');
  await payRegistration(page);
  await readPaid(page, '100', 'Register a new patient', 'Yusuf Karim');
  await expect(page.locator('page-update-link section b')).toHaveText(['Amal Karim', 'Mr. Sami Karim', 'Yusuf Karim']);
  expect(startedPayments(hospital)).toBe(1);
});

test('a registration waits as it was written when the phone has ended the app at the bank', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await registerChild(page);
  await openCardPage(page);
  await page.reload();
  await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();

  await openRegistration(page);
  await expect(page.getByLabel('First name')).toHaveValue('Yusuf');
  await expect(page.getByLabel('Date of birth')).toHaveValue('2026-03-08');
  await payAtBank(hospital);
  await payRegistration(page);
  await readPaid(page, '100', 'Register a new patient', 'Yusuf Karim');
  expect(startedPayments(hospital)).toBe(1);
  await page.getByRole('button', { name: 'Register a new patient' }).click();
  await expect(page.getByLabel('First name')).toHaveValue('');
});

test('whoever signs in while another’s payment is read sees nothing of it; its payer doesn’t pay twice', async ({
  hospital,
  openApp,
  page,
}) => {
  const [amal, , noor] = hospital.state.accounts;
  noor.asksCodeOnNewDevice = false;
  await openApp({ signedInAs: 'Amal Karim' });
  await openPage(page, 'Wallet');
  const sami = page.locator('section', { hasText: 'Sami' });
  const topUp = async (amount: string) => {
    await sami.getByRole('button', { name: 'Add money' }).click();
    await page.locator('ion-alert input').fill(amount);
    await page.getByRole('button', { name: 'Add', exact: true }).click();
  };
  const release = hospital.hold('transactionDetail');
  await topUp('250');
  await payByCard(page, 'pending');
  await expect.poll(() => page.context().pages()).toHaveLength(1);
  await returnHome(page);
  await changePerson(page, noor);
  release();
  await openPage(page, 'Wallet');
  await expect(page.locator('page-retry-modal, ion-alert')).toHaveCount(0);

  await payAtBank(hospital);
  await returnHome(page);
  await changePerson(page, amal);
  await openPage(page, 'Wallet');
  await expect(sami).toContainText('INR 250');
  await topUp('100');
  await readPaid(page, '250', 'Deposit', 'Sami Karim');
  expect(startedPayments(hospital)).toBe(1);
  await topUp('100');
  await payByCard(page, 'accepted');
  await expect(sami).toContainText('INR 350');
});

async function changePerson(page: Page, { mobile, pin, personName }: Account) {
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('button', { name: 'Health records' }).click();
  await enterNumber(page, mobile);
  await enterPin(page, pin);
  await expect(page.getByText(`Welcome, ${personName}`)).toBeVisible();
}

test('of two doctors’ consultations by video, each is asked for and paid for', async ({ hospital, openApp, page }) => {
  const { content } = hospital.state;
  offerConsultations(content);
  const { userDefined } = content.directives;
  const [first] = userDefined!.filter(({ directiveGroup }) => directiveGroup === 'ECONSULT');
  userDefined!.push({ ...structuredClone(first), code: 'ECON2' });
  await openApp({ signedInAs: 'Amal Karim' });
  const video = page.locator('section', { hasText: 'video' }).getByRole('button', { name: '₹ 200' });
  for (const [place, card] of (['pending', 'accepted'] as const).entries()) {
    await openPage(page, 'Econs');
    await video.nth(place).click();
    await page.getByLabel('Preferred date').selectOption({ index: place });
    await page.locator('ion-footer').getByRole('button').click();
    await payByCard(page, card);
    if (card === 'accepted') continue;
    await closeResult(page);
    await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();
    await payAtBank(hospital);
  }
  await expect(page.getByText('We have your request')).toBeVisible();
  expect(startedPayments(hospital)).toBe(2);
});

test('whoever wants a second appointment with the same doctor pays for it; another patient isn’t asked', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await payForTime(page);
  await payLate(hospital, page);

  await chooseTime(page, YUSUF, '10:30 AM');
  await page.getByRole('radio', { name: 'Sami Karim' }).check();
  await payFee(page);
  await payByCard(page, 'accepted');
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
  await returnHome(page);

  await chooseTime(page, YUSUF, '11:30 AM');
  await page.getByRole('radio', { name: 'Amal Karim' }).check();
  await payFee(page);
  await payForThisToo(page, '400', YUSUF, 'Mon, 8 Mar 2027 9:30 am', 'Amal Karim');
  await payByCard(page, 'accepted');
  await expect(page.getByText('Your appointment is booked')).toBeVisible();
  expect(startedPayments(hospital)).toBe(3);
});

test('whoever signs out with a pending payment doesn’t pay again after signing in', async ({
  hospital,
  openApp,
  page,
}) => {
  const [amal] = hospital.state.accounts;
  await openApp({ signedInAs: 'Amal Karim' });
  await payForTime(page);
  await payByCard(page, 'pending');
  await closeResult(page);
  await changePerson(page, amal);
  await page.reload();
  await chooseTime(page, YUSUF, '9:30 AM');
  await payAtBank(hospital);
  await payFee(page);
  await expectPaidBefore(page, '9:30 am', 'Amal Karim');
  expect(startedPayments(hospital)).toBe(1);
});

test('a late payment for one child registers no other: for that one the user pays too', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await registerChild(page);
  await payLate(hospital, page);

  await page.getByLabel('First name').fill('Noor');
  await page.getByLabel('Date of birth').fill('2024-01-02');
  await payRegistration(page);
  await payForThisToo(page, '100', 'Register a new patient', 'Yusuf Karim');
  await payByCard(page, 'accepted');
  await expect(page.locator('page-update-link section b')).toHaveText([
    'Amal Karim',
    'Mr. Sami Karim',
    'Yusuf Karim',
    'Noor Karim',
  ]);
  expect(startedPayments(hospital)).toBe(2);
});

test('an offer that was paid late for one new patient can be paid for again for another', async ({
  hospital,
  openApp,
  page,
}) => {
  const { userDefined = [] } = hospital.state.content.directives;
  const [heart] = userDefined.find(({ code }) => code === 'CHK')!.concepts!;
  heart.facilities[0].controls.charge = '1,500';
  await openApp({ signedInAs: 'Amal Karim' });
  const buyFor = async (name: string) => {
    await page.getByRole('button', { name: 'Check-up packages' }).click();
    await page.locator('page-services').getByRole('button', { name: 'Check-up packages' }).click();
    await page.locator('offer-card', { hasText: 'Heart check' }).getByRole('button', { name: 'Pay now' }).click();
    await page.getByRole('radio', { name: 'New patient' }).click();
    await page.getByPlaceholder('Patient’s name').fill(name);
    await page.getByRole('button', { name: 'Confirm and pay ₹ 1,500' }).click();
  };
  const requests = page.locator('page-my-request');
  const thanks = page.getByText('We have your request');
  await buyFor('Leila Karim');
  await payLate(hospital, page);
  await buyFor('Leila Karim');
  await readPaid(page, '1500', 'Heart check', 'New patient');
  await expect(requests.or(thanks)).toBeVisible();
  expect(await thanks.count(), 'thanks for what hasn’t been asked for').toBe(0);
  await expect(requests).toContainText('Leila Karim');
  await returnHome(page);

  await buyFor('Omar Karim');
  await payLate(hospital, page);
  await buyFor('Noor Karim');
  await payForThisToo(page, '1500', 'Heart check', 'New patient');
  await payByCard(page, 'accepted');
  await expect(requests).toContainText('Noor Karim');
  await expect(requests).toContainText('Omar Karim');
  expect(startedPayments(hospital)).toBe(3);
});
