import type { MedicalReport } from '../src/records/report.ts';
import { accessibilityFaults } from './support/accessibility-faults.ts';
import { layoutFaults } from './support/layout-faults.ts';
import { pageFields } from './support/page-fields.ts';
import { openPage, pageNames } from './support/pages.ts';
import { roughen, roughResults } from './support/rough-texts.ts';
import { expect, test } from './support/test.ts';

test.use({ viewport: { width: 320, height: 640 } });

for (const language of ['en', 'ar'] as const) {
  test(`with large text on a small phone every page keeps to the screen, and shuts nobody out (${language})`, async ({
    hospital,
    openApp,
    page,
  }) => {
    roughen(hospital.state);
    const given = pageFields(hospital);
    const { resultData } = given['FullBloodCount'] as { resultData: MedicalReport };
    hospital.reply(new URL(resultData.url!).pathname.slice(1), roughResults);
    await page.clock.setFixedTime('2027-03-08T08:00:00-05:00');
    await openApp({ language, signedInAs: 'Daniel Brooks' });
    await page.addStyleTag({ content: 'html { font-size: 130% }' });
    for (const name of await pageNames(page)) {
      // They send home whoever is signed in; one looks like `NewMobile`, the other like the start screen.
      if (name === 'Account' || name === 'SplashScreen') continue;
      await test.step(name, async () => {
        await openPage(page, name, given[name]);
        expect.soft(await layoutFaults(page), name).toEqual([]);
        expect.soft(await accessibilityFaults(page), name).toEqual([]);
      });
    }
  });
}
