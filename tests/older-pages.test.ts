import { openMenu } from './support/open-menu.ts';
import { openPage, pushPage, tellPage } from './support/pages.ts';
import { signIn } from './support/sign-in.ts';
import { expect, test } from './support/test.ts';

test('the older start brings content up to date, hands over to the home page and goes on telling the news', async ({
  hospital,
  openApp,
  page,
}) => {
  hospital.fail('getAlerts');
  await openApp({ signedInAs: 'Daniel Brooks', stored: { dismissedMessages: '2,7' } });
  await expect(page.getByText('Welcome, Daniel Brooks')).toBeVisible();
  hospital.state.content.labels.localization![0].labels.lbl_welcome = 'Good to see you,';
  const release = hospital.hold('updateCheck');
  await pushPage(page, 'SplashScreen');
  await expect(page.locator('start-screen ion-spinner')).toBeVisible();
  release();
  await expect(page.getByText('Good to see you, Daniel Brooks')).toBeVisible();
  await expect(page.locator('#ion-view-container-root > .ion-page')).toHaveCount(1);

  const news = page.locator('page-new-home .badge');
  await expect(news).toHaveText('2');
  hospital.state.alerts.push({ ...hospital.state.alerts[0], id: 8 });
  await expect(news).toHaveText('3');
});

test('without a connection the older start shows what the phone holds', async ({ hospital, openApp, page }) => {
  await openApp({ language: 'ar' });
  await expect(page.getByText('مرحبا')).toBeVisible();
  await expect(page.locator('ion-toast', { hasText: 'اكتمل التحقق من التحديثات' })).toBeVisible();
  hospital.disconnect('api');
  await pushPage(page, 'SplashScreen');
  await expect(page.locator('ion-toast', { hasText: 'تعذر إتمام ذلك' })).toBeVisible();
  await expect(page.getByText('مرحبا')).toBeVisible();
  await expect(page.locator('#ion-view-container-root > .ion-page')).toHaveCount(1);
});

test('with nothing on the phone and no connection the older start can be tried again', async ({
  hospital,
  openApp,
  page,
}) => {
  await page.addInitScript(() => {
    IDBFactory.prototype.open = () => {
      throw new DOMException('Not in a private window', 'InvalidStateError');
    };
  });
  await openApp();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  hospital.disconnect('updateCheck');
  await pushPage(page, 'SplashScreen');
  await expect(page.getByText('No connection')).toBeVisible();
  hospital.restore();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
});

test('while the hospital has the app switched off, the older start offers its own menu', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ language: 'en' });
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  hospital.state.content.configuration.features.appEnabled = false;
  await pushPage(page, 'SplashScreen');
  await expect(page.getByText('isn’t available')).toBeVisible();
  const menu = page.locator('page-splashscreen ion-menu');
  const open = () => menu.evaluate((element: HTMLElement & { open(): Promise<boolean> }) => element.open());
  await open();
  await expect(menu.getByRole('button', { name: 'My actions' })).toBeVisible();
  await expect(menu.getByRole('button', { name: 'Questions and answers' })).toHaveCount(0);
  await menu.getByRole('radio', { name: 'العربية' }).click();
  await open();
  const terms = page.waitForEvent('popup');
  await menu.getByRole('button', { name: 'استرداد المبالغ' }).click();
  await expect((await terms).getByRole('heading')).toHaveText('استرداد المبالغ');

  // The app's own menu is there again on other pages, which know more than the older ones.
  await pressBack();
  await page.getByRole('button', { name: 'القائمة' }).click();
  await page.getByRole('button', { name: 'أسئلة وأجوبة' }).click();
  await expect(page.locator('page-help .row').first()).toBeVisible();
});

test('each tab keeps its pages, and the phone’s back button leaves them all', async ({ openApp, page, pressBack }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await expect(page.getByText('Welcome, Daniel Brooks')).toBeVisible();
  await openPage(page, 'Template');
  const tab = (name: string) => page.getByRole('tab', { name }).click();
  await expect(page.getByText('You’re signed in')).toBeVisible();
  await expect(page.getByRole('tab')).toHaveCount(4);

  await tab('Appointments');
  await page.locator('page-appointment button.card').first().click();
  const details = page.locator('page-appointment-details');
  await expect(details).toBeVisible();
  await tab('Visits');
  await expect(page.locator('page-history visit-header').first()).toBeVisible();
  await expect(details).toBeHidden();
  await tab('Appointments');
  await expect(details).toBeVisible();
  await details.getByRole('button', { name: 'Dismiss' }).click();
  await expect(page.locator('page-appointment')).toBeVisible();
  await expect(page.getByRole('tab')).toHaveCount(4);

  await tab('Home');
  await page.getByRole('button', { name: 'Find a doctor' }).click();
  await expect(page.locator('.facility')).toHaveCount(3);
  await pressBack();
  await expect(page.getByText('Welcome, Daniel Brooks')).toBeVisible();
  await expect(page.locator('page-template')).toHaveCount(0);
});

test('what is cancelled in one tab, or belongs to whoever signs out there, is gone from all', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();
  await openPage(page, 'Template');
  await page.getByRole('tab', { name: 'Appointments' }).click();
  await page.locator('page-appointment').getByRole('button', { name: 'Dr. Anna Berg' }).click();
  const release = hospital.hold('cancel');
  await page.getByRole('button', { name: 'Cancel appointment' }).click();
  await page.locator('ion-alert').getByRole('button', { name: 'Yes' }).click();
  await page.getByRole('tab', { name: 'Contact' }).click();
  release();
  await expect(page.locator('ion-toast')).toBeVisible();
  await page.getByRole('tab', { name: 'Appointments' }).click();
  await expect(page.locator('page-appointment')).toBeVisible();
  await expect(page.locator('page-appointment').getByRole('button', { name: 'Dr. Anna Berg' })).toHaveCount(0);

  await page.getByRole('tab', { name: 'Home' }).click();
  await page.getByRole('button', { name: 'You’re signed in' }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('tab', { name: 'Appointments' }).click();
  await expect(page.getByText('Sign in to see your appointments.')).toBeVisible();
});

test('a sign-in from the older home page ends there; the menu leads out of the tabs', async ({
  hospital,
  openApp,
  page,
}) => {
  hospital.state.content.configuration.features.medicalRecords_enabled = 'false';
  await openApp({ language: 'en' });
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  await openPage(page, 'Template');
  await expect(page.getByRole('tab')).toHaveCount(3);
  await page.getByRole('tab', { name: 'Appointments' }).click();
  await expect(page.getByText('Sign in to see your appointments.')).toBeVisible();
  await page.getByRole('tab', { name: 'Home' }).click();
  await page.getByRole('button', { name: 'Sign in to see your records' }).click();
  await signIn(page);
  await expect(page.locator('page-home').getByText('You’re signed in')).toBeVisible();
  await page.getByRole('tab', { name: 'Appointments' }).click();
  await expect(page.locator('page-appointment').getByRole('button', { name: 'Dr. Anna Berg' })).toBeVisible();
  await page.getByRole('tab', { name: 'Home' }).click();
  const menu = async (entry: string) => {
    await page.locator('page-home').getByRole('button', { name: 'Menu' }).click();
    await page.locator('ion-menu').getByRole('button', { name: entry }).click();
  };
  await menu('My account');
  await page.locator('page-my-account').getByRole('button', { name: 'Change name or e-mail' }).click();
  await expect(page.locator('page-update-account')).toBeVisible();
  await page.locator('page-update-account').getByRole('button', { name: 'Dismiss' }).click();
  await page.locator('page-my-account').getByRole('button', { name: 'Dismiss' }).click();
  await menu('Home');
  await expect(page.getByText('Welcome, Amal Karim')).toBeVisible();
});

test('a few letters of a speciality, then of a name, lead to free times', async ({ openApp, page }) => {
  await page.clock.setFixedTime('2027-03-12T22:10:00-05:00');
  await openApp({ language: 'en' });
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  await openPage(page, 'Dept');
  const specialities = page.locator('page-dept .row');
  await expect(specialities).toHaveText([
    'Bones and joints',
    'Cardiology',
    'Eye care',
    'Paediatrics',
    'Women’s health',
  ]);
  await page.getByPlaceholder('Speciality').fill('CARD');
  await specialities.click();

  const doctors = page.locator('doctor-card b');
  await expect(doctors).toHaveText(['Dr. Anna Berg', 'Dr. Omar Haddad']);
  await expect(page.getByPlaceholder('Name')).toHaveValue('Cardiology');
  await page.getByPlaceholder('Name').fill('rossi');
  await expect(doctors).toHaveText(['Dr. Elena Rossi']);
  await page.getByPlaceholder('Name').fill('berg');
  await doctors.click();
  await expect(page.getByRole('heading', { name: 'Choose a time' })).toBeVisible();
  await page.locator('.dates button').nth(1).click();
  await expect(page.locator('.times button').first()).toHaveText(/^ *9:00 AM/);
});

const anna = {
  resourceId: 101,
  resourceName: [
    { locale: 'ar', name: 'د. آنا بيرغ' },
    { locale: 'en', name: 'Dr. Anna Berg' },
  ],
  profile: [{ locale: 'en', sections: [{ title: 'About', content: 'Likes <b>long</b> walks' }] }],
  schedulerControls: [
    { facilityId: 'F1', daysAvailable: [{ mon: 'true', tue: true }], directBooking: 'true' },
    { facilityId: 'F2', directBooking: 'false' },
  ],
};

/** What others hand to the page or ask of it. */
interface Availability {
  dates: string[];
  receiveDate(times: string[], date: string): void;
  requestDate(date: string): void;
}

test('who was sent to sign in for a doctor’s times comes back and finds them', async ({ openApp, page }) => {
  await page.clock.setFixedTime('2027-03-08T22:10:00-05:00');
  await openApp({ language: 'en' });
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  await openPage(page, 'DrProfile');
  await page.evaluate(
    (doctor) => Object.assign(window.home.resource, { pratitioners_api: { practitioners: [doctor] } }),
    anna,
  );
  await openPage(page, 'DrProfile', { resourceId: '101' });
  await expect(page.getByText('Likes <b>long</b> walks')).toBeVisible();
  await page.getByRole('button', { name: 'Request appointment' }).click();
  await signIn(page);

  const times = page.locator('page-dr-availability');
  await expect(times).toBeVisible();
  await tellPage(page, 'page-dr-availability', (shown: Availability) => {
    for (const date of shown.dates) shown.receiveDate(['09:00', '14:05'], date);
  });
  await times.getByRole('combobox').selectOption('Marina Clinic');
  await expect(times.getByRole('heading', { level: 2 })).toHaveCount(0);
  await times.getByRole('combobox').selectOption('Central Hospital');
  await expect(times.getByRole('heading', { level: 2 })).toHaveText([
    /^Monday, 08 Mar 2027/,
    /^Monday, 15/,
    ...Array(8).fill(/^Monday/),
  ]);
  await times.getByRole('button', { name: '2:05PM' }).first().click();
  const confirmation = page.locator('page-dr-confirmation');
  await expect(confirmation).toContainText(/Central Hospital.*Mon, 8 Mar 2027/);
  await confirmation.getByRole('button', { name: 'Dismiss' }).click();

  await times.getByRole('combobox').selectOption('Marina Clinic');
  await tellPage(page, 'page-dr-availability', (shown: Availability) => shown.requestDate('2027-03-15'));
  await expect(confirmation).toContainText(/Marina Clinic.*Mon, 15 Mar 2027/);
  await expect(confirmation.getByRole('button', { name: 'Request' })).toBeVisible();
  await confirmation.getByRole('button', { name: 'Dismiss' }).click();
  await times.getByRole('button', { name: 'Dismiss' }).click();
  await expect(times).toHaveCount(0);
  await expect(page.getByText('Likes <b>long</b> walks')).toBeVisible();
});

test('the walk-through goes picture by picture and ends at the home page', async ({ openApp, page }) => {
  await openApp({ language: 'en' });
  await expect(page.getByText('Welcome, Guest')).toBeVisible();
  await openPage(page, 'AppWalkThrough');
  const ways = page.locator('page-app-walk-through ion-footer button');
  const pictures = page.locator('page-app-walk-through img');
  await expect(ways).toHaveText(['Skip', 'Next']);
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(ways).toHaveText(['Previous', 'Go To App', 'Next']);
  await openMenu(page);
  await page.getByRole('radio', { name: 'العربية' }).click();
  await expect(pictures.nth(1)).toBeInViewport({ ratio: 1 });
  for (let picture = 2; picture < 13; picture++) await page.getByRole('button', { name: 'التالي' }).click();
  await expect(ways).toHaveText(['السابق', 'بدء الاستخدام']);
  await expect(pictures.last()).toBeInViewport();
  await page.getByRole('button', { name: 'بدء الاستخدام' }).click();
  await expect(page.locator('page-app-walk-through')).toHaveCount(0);
});
