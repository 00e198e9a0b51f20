import { openPage } from './support/pages.ts';
import { expect, test } from './support/test.ts';
import { moveOn, openTasks } from './support/tasks.ts';

test('a notice takes the last one’s place and leaves the buttons free', async ({ hospital, openApp, page }) => {
  await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
  await openApp({ signedInAs: 'Daniel Brooks' });
  await openPage(page, 'DrConfirmation', {
    type: 'C',
    resId: 'R101',
    fId: 'F1',
    dateId: '2027-03-08',
    timeId: '09:30',
  });
  const book = page.getByRole('button', { name: 'Book appointment' });
  const notice = page.locator('ion-toast .toast-wrapper');
  for (const message of ['Somebody has just taken this time.', 'The clinic is closed on that day.']) {
    hospital.reply('confirm', { status: 'FAILURE', message });
    await book.click();
    await expect(page.getByText(message)).toBeVisible();
    // By itself a notice goes only later.
    await expect(notice).toHaveCount(1, { timeout: 2500 });
    await expect(book).toBeFocused();
  }
  await expect(async () => {
    const [shown, needed] = [await notice.boundingBox(), await book.boundingBox()];
    expect(shown!.y + shown!.height).toBeLessThan(needed!.y);
  }).toPass();
});

test('a screen reader reads only what lies on top, and then goes on where it was', async ({ openApp, page }) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  const spoken = (name: string) => page.getByRole('heading', { name, exact: true });
  await openTasks(page);
  await expect(spoken('My care plan')).toBeVisible();
  await moveOn(page, 'Your week with diabetes');
  await expect(spoken('Daniel Brooks, U3, Central Hospital')).toBeVisible();
  await expect(spoken('My care plan')).toHaveCount(0);

  const submit = page.getByRole('button', { name: 'Submit' });
  await submit.click();
  await expect(spoken('Mandatory Fields')).toBeVisible();
  await expect(submit).toHaveCount(0);
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(submit).toBeFocused();

  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(spoken('My care plan')).toBeVisible();

  await moveOn(page, 'Your week with diabetes');
  await submit.click();
  await expect(spoken('Mandatory Fields')).toBeVisible();
  // Both close at the same time.
  await page.evaluate("document.querySelectorAll('ion-modal, ion-alert').forEach((overlay) => overlay.dismiss())");
  await expect(spoken('My care plan')).toBeVisible();

  await moveOn(page, 'Your week with diabetes');
  await expect(submit).toBeVisible();
  // The side menu is tapped while something still fades.
  await page.evaluate("addEventListener('ionModalWillDismiss', () => document.querySelector('ion-menu').open())");
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(spoken('My care plan')).toHaveCount(0);
});

test('each way back leads a screen reader to what was opened last, and a keyboard too', async ({
  openApp,
  page,
  pressBack,
}) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openPage(page, 'RecentReports');
  for (const position of [1, 3]) {
    const report = page.locator('report-rows button').nth(position);
    await report.click();
    await expect(page.locator('page-full-blood-count h1')).toBeFocused();
    await pressBack();
    await expect(report).toBeFocused();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Shift+Tab');
    await expect(report).toBeFocused();
  }
});
