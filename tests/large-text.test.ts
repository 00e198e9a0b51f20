import type { Page } from '@playwright/test';
import type { MedicalReport } from '../src/records/report.ts';
import { accessibilityFaults } from './support/accessibility-faults.ts';
import { layoutFaults } from './support/layout-faults.ts';
import { pageFields } from './support/page-fields.ts';
import { openPage, pageNames } from './support/pages.ts';
import { roughen, roughResults } from './support/rough-texts.ts';
import { expect, test } from './support/test.ts';

for (const [language, width, textSize] of [
  ['en', 320, '130%'],
  ['ar', 320, '130%'],
  ['en', 360, '200%'],
  ['ar', 360, '200%'],
] as const) {
  test(`every page keeps to a screen of ${width} pixels with text at ${textSize}, and shuts nobody out (${language})`, async ({
    hospital,
    openApp,
    page,
  }) => {
    await page.setViewportSize({ width, height: 640 });
    roughen(hospital.state);
    const given = pageFields(hospital);
    const { resultData } = given['FullBloodCount'] as { resultData: MedicalReport };
    hospital.reply(new URL(resultData.url!).pathname.slice(1), roughResults);
    await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
    await openApp({ language, signedInAs: 'Daniel Brooks' });
    await page.addStyleTag({ content: `html { font-size: ${textSize} }` });
    for (const name of await pageNames(page)) {
      // They send home whoever is signed in; one looks like `NewMobile`, the other like the start screen.
      if (name === 'Account' || name === 'SplashScreen') continue;
      await test.step(name, async () => {
        await openPage(page, name, given[name]);
        await expectNoFaults(page, name);
        const [, ...closedTopics] = await page.locator('form-topics .card.row').all();
        for (const topic of closedTopics) {
          await topic.click();
          await expectNoFaults(page, name);
        }
      });
    }
  });
}

test('large letters on a small phone hide neither for whom an appointment is booked nor, as it is moved, their deposit', async ({
  hospital,
  openApp,
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
  await openApp({ signedInAs: 'Daniel Brooks' });
  await page.addStyleTag({ content: 'html { font-size: 130% }' });
  const time = pageFields(hospital)['DrConfirmation'];
  await openPage(page, 'DrConfirmation', time);
  await expect(page.getByText('This deposit is less than the fee.')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Daniel Brooks' })).toBeInViewport();

  await openPage(page, 'DrConfirmation', { ...time, oldRef: 'A161598', olduhid: 'U3' });
  await expect(page.getByText('₹ 350')).toBeInViewport();
});

async function expectNoFaults(page: Page, name: string) {
  expect.soft(await layoutFaults(page), name).toEqual([]);
  expect.soft(await accessibilityFaults(page), name).toEqual([]);
}
