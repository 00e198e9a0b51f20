import { keepOneFacility } from '../hospital/content/content.ts';
import { layoutFaults } from './support/layout-faults.ts';
import { openMenu } from './support/open-menu.ts';
import { openPage } from './support/pages.ts';
import { expect, test } from './support/test.ts';

test('each of several hospitals has a card in the app’s language alone, with its telephone numbers', async ({
  hospital,
  openApp,
  page,
  phone,
}) => {
  const [, marina, palm] = hospital.state.content.facilities.facilities!;
  marina.facilityName = [{ locale: 'en', name: 'Marina Clinic' }];
  Object.assign(marina, { facilityMapsURL: undefined, facilityAddress: {}, directory: {} });
  Object.assign(palm.directory![0], { icon: 7, number: 97140000003 });
  Object.assign(palm.directory![2], { contact: {} });
  await openApp({ language: 'ar' });
  await page.getByRole('button', { name: 'الاتصال بنا' }).click();
  const cards = page.locator('facility-card');
  await expect(cards).toHaveText([/المستشفى المركزي *1 طريق الميناء/, /^ *أرقام الهاتف *$/, /عيادة حديقة النخيل/]);

  const numbers = cards.getByRole('button', { name: 'أرقام الهاتف' });
  await numbers.nth(1).click();
  await numbers.nth(2).click();
  // The ambulance needs no second tap.
  await expect(cards.nth(0).getByRole('button', { name: 'الإسعاف' })).toBeVisible();
  await expect(cards.nth(0)).not.toContainText('+97140000001');
  await expect(cards.nth(2)).toContainText('الاستعلامات على مدار الساعة');
  await expect(cards.nth(2)).not.toContainText('Ambulance');
  await cards.getByRole('button', { name: 'الإسعاف +97140000933' }).click();
  await cards.getByRole('button', { name: 'الاستعلامات على مدار الساعة +97140000003' }).click();
  await expect.poll(() => phone.calls).toEqual(['tel:+97140000933', 'tel:+97140000003']);
});

test('the only hospital shows the way, its profile and a tour, and names its numbers in all languages', async ({
  hospital,
  openApp,
  page,
  context,
  system,
}) => {
  keepOneFacility(hospital.state.content);
  await context.route(/google|apple/, (route) => route.fulfill({ body: 'A map' }));
  await openApp({ language: 'ar' });
  await page.getByRole('button', { name: 'الاتصال بنا' }).click();
  await expect(page.locator('page-contact h2')).toHaveText('Central Hospital');
  const cards = page.locator('page-contact .card');
  await expect(cards).toHaveText([
    /1 Harbour Road/,
    /Information, day and night.*الاستعلامات على مدار الساعة *\+97140000001$/,
    /Ambulance *\+97140000911 *الإسعاف *\+97140000911$/,
    /Appointments *المواعيد *\+97140000010$/,
  ]);

  const [maps, wishes, mode] =
    system === 'iphone'
      ? ['https://maps.apple.com/**', ['saddr', 'daddr', 'dirflg'], 'd']
      : ['https://www.google.com/maps/dir/**', ['origin', 'destination', 'dir_action'], 'navigate'];
  for (const [permissions, start] of [
    [[], null],
    [['geolocation'], '25.11,55.2'],
  ] as const) {
    await context.grantPermissions([...permissions]);
    await context.setGeolocation({ latitude: 25.11, longitude: 55.2 });
    const [map] = await Promise.all([
      context.waitForEvent('page'),
      page.getByRole('button', { name: 'الاتجاهات' }).click(),
    ]);
    await map.waitForURL(maps);
    const { searchParams } = new URL(map.url());
    expect(wishes.map((name) => searchParams.get(name))).toEqual([start, '25.2048,55.2708', mode]);
  }

  const look = page.getByRole('button', { name: 'Take a look around' });
  await context.setOffline(true);
  await look.click();
  await expect(page.getByText('يرجى التحقق من اتصالك')).toBeVisible();
  await context.setOffline(false);
  const [tour] = await Promise.all([context.waitForEvent('page'), look.click()]);
  await tour.waitForURL('**/static/tour.html');
  await page.getByRole('button', { name: 'من نحن' }).click();
  await expect(page.getByRole('heading', { name: 'تابعونا' })).toBeVisible();
});

test('a question to the hospital is refused with its text kept, then sent once and listed as a request', async ({
  hospital,
  openApp,
  page,
}) => {
  keepOneFacility(hospital.state.content);
  await openApp({ signedInAs: 'Amal Karim' });
  await page.getByRole('button', { name: 'Contact us' }).click();
  await page.getByRole('button', { name: 'Write to our help desk' }).click();
  const send = page.getByRole('button', { name: 'Send' });
  await send.click();
  await expect(page.getByText('Please write down your question first.')).toBeVisible();

  await page.getByLabel('Mobile number').fill('٠٥٠ ١٢٣ ٤٥٦٧');
  await page.getByLabel('How can we help you?').fill('May I bring my dog?\nIt is small.');
  hospital.failOnce('enquiry');
  await send.click();
  await expect(page.getByText('No answer has come')).toBeVisible();

  const release = hospital.hold('enquiry');
  await send.dblclick();
  await expect(send).toBeDisabled();
  release();
  await expect(page.getByText('We have your question')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Contact us' })).toBeVisible();
  expect(hospital.calls('enquiry')).toHaveLength(3);
  expect(hospital.calls('enquiry').at(-1)!.body).toEqual({
    mobile: '501234567',
    email: 'amal@example.test',
    enquiry: 'May I bring my dog?\nIt is small.',
    facilityId: 'F1',
  });
  await openPage(page, 'MyRequest');
  await expect(page.getByText('May I bring my dog?')).toBeVisible();
});

test('whoever has left the question while it was sent hears of its end and stays where they are', async ({
  hospital,
  openApp,
  page,
  pressBack,
}) => {
  keepOneFacility(hospital.state.content);
  await openApp({ signedInAs: 'Amal Karim' });
  await page.getByRole('button', { name: 'Contact us' }).click();
  const question = page.getByLabel('How can we help you?');
  for (const [refused, text, end] of [
    ['', ' ', 'Please write down your question first.'],
    [' ', 'Is there a chapel?', 'We have your question'],
  ]) {
    await page.getByRole('button', { name: 'Write to our help desk' }).click();
    await expect(question).toHaveValue(refused);
    await question.fill(text);
    const release = hospital.hold('enquiry');
    await page.getByRole('button', { name: 'Send' }).click();
    await expect.poll(() => hospital.calls('enquiry')).toHaveLength(refused ? 2 : 1);
    await pressBack();
    await expect(question).toHaveCount(0);
    release();
    await expect(page.getByText(end)).toBeVisible();
    // A refusal stays until it is read.
    if (!refused) await page.getByRole('button', { name: 'OK', exact: true }).click();
    await expect(page.getByRole('heading', { name: 'Contact us' })).toBeVisible();
  }
});

test('links in a hospital’s profile open over the app; scripts don’t run, and untidy parts are left out', async ({
  hospital,
  openApp,
  page,
  phone,
  context,
}) => {
  const { state, address } = hospital;
  const [central] = state.content.facilityProfiles.profiles!;
  const text = `<script>document.title = 'Taken'</script><img src="x" onerror="document.title = 'Taken'">
    <a href="${address}static/guide.html">Guide</a> <a href="tel:%2B971%20(0)4%20000%200001">Call</a>
    <a href="javascript:document.title = 'Taken'">Script</a>
    <map name="wards"><area shape="default" href="${address}static/tour.html"></map>
    <img src="${address}img/place-front.svg" usemap="#wards" alt="Wards" width="100" height="50">
    <table width="900"><tr><td>Open every day</td></tr></table>`;
  const sections = [
    { sectionType: 'text', title: 'Welcome', content: text },
    { sectionType: 'gallery', title: 'Views', content: {} },
    { sectionType: 'detailedlist', title: 'Awards', content: [{ title: 2024 }] },
    { sectionType: 'Text', title: 'Unknown', content: 'Unknown' },
    null,
  ];
  const socialMedia = [
    { type: 'FB' },
    { type: 'XX', URL: address },
    { type: 'YT', URL: ` ${address}static/social.html` },
  ];
  Object.assign(central, { profile: [{ locale: 'en', sections }, { locale: 'en' }], socialMedia });
  await openApp({ language: 'en' });
  await page.getByRole('button', { name: 'About the hospital' }).click();
  await page.getByRole('button', { name: 'Central Hospital' }).click();
  await expect(page.locator('page-about h2')).toHaveText(['Welcome', 'Views', 'Awards', 'Follow us']);
  expect(await layoutFaults(page)).toEqual([]);

  await page.getByRole('link', { name: 'Call' }).click();
  await expect.poll(() => phone.calls).toEqual(['tel:+97140000001']);
  await page.getByText('Script', { exact: true }).click();
  await page.getByRole('button', { name: 'Facebook' }).click();
  for (const [tapped, opened] of [
    [page.getByRole('link', { name: 'Guide' }), 'guide'],
    [page.getByAltText('Wards'), 'tour'],
    [page.getByRole('button', { name: 'YouTube' }), 'social'],
  ] as const) {
    const [over] = await Promise.all([context.waitForEvent('page'), tapped.click()]);
    await over.waitForURL(`**/static/${opened}.html`);
  }
  await expect(page.getByRole('heading', { name: 'Follow us' })).toBeVisible();
  await expect(page).not.toHaveTitle('Taken');
});

test('nothing is cut off a poster in a hospital’s profile', async ({ hospital, openApp, page }) => {
  const poster = '<svg xmlns="http://www.w3.org/2000/svg" width="200" height="300" />';
  hospital.reply('img/place-front.svg', new Response(poster, { headers: { 'Content-Type': 'image/svg+xml' } }));
  await openApp({ language: 'en' });
  await page.getByRole('button', { name: 'About the hospital' }).click();
  await page.getByRole('button', { name: 'Central Hospital' }).click();
  const picture = page.locator('page-about .slides img').first();
  const shape = async () => (await picture.boundingBox())!;
  await expect.poll(async () => (await shape()).height / (await shape()).width).toBeCloseTo(1.5);
  await expect(picture).toBeInViewport({ ratio: 1 });
});

test('questions lead to their answers, which follow the language at once', async ({ hospital, openApp, page }) => {
  const [visiting] = hospital.state.content.directives.userDefined!;
  visiting.concepts![1].name.splice(1);
  await openApp({ language: 'en' });
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Questions and answers' }).click();
  await expect(page.locator('page-help h2')).toHaveText(['Visiting', 'Appointments']);
  await page.getByRole('button', { name: 'May I bring my children?' }).click();
  const answer = page.locator('page-help-detail .card');
  await expect(answer).toHaveText(/^May I bring my children\? *Yes, unless/);

  await openMenu(page);
  await page.getByRole('radio', { name: 'العربية' }).click();
  await expect(answer).toHaveText(/^ *نعم، ما لم/);
});
