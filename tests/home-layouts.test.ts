import type { Page } from '@playwright/test';
import type { LabelKey } from '../src/records/labels.ts';
import { accessibilityFaults } from './support/accessibility-faults.ts';
import { layoutFaults } from './support/layout-faults.ts';
import { returnHome } from './support/pages.ts';
import { signIn } from './support/sign-in.ts';
import { expect, test } from './support/test.ts';

/** The pages that taps open, by the labels of what is tapped. */
type Ways = Record<string, string>;

const account: Ways = {
  'hme_my hme_family': 'page-update-link',
  'hme_my hme_appt': 'page-appointment',
  'hme_my hme_prescriptions': 'page-prescriptions',
  'hme_my hme_visits': 'page-history',
  'hme_my hme_report': 'page-recent-reports',
  'hme_my hme_deposit': 'page-wallet',
};
const records: Ways = {
  ttl_managelink: 'page-update-link',
  hme_appt: 'page-appointment',
  hme_prescriptions: 'page-prescriptions',
  hme_visits: 'page-history',
  hme_report: 'page-recent-reports',
  lst_my_req: 'page-my-request',
};
const signInFirst = (ways: Ways): Ways =>
  Object.fromEntries(Object.keys(ways).map((labels) => [labels, 'page-account']));

interface Layout {
  everybody: Ways;
  guest: Ways;
  patient: Ways;
  /** What a patient taps to see all of it. */
  folded?: LabelKey[];
}

const LAYOUTS: Record<string, Layout> = {
  1: {
    everybody: {
      hme_about: 'page-multi-facility',
      sub_contactus: 'page-contact',
      hme_emer: 'page-modal-test',
      btn_book_new: 'page-multi-facility',
      ttl_packages: 'page-services',
      hme_opinion: 'page-econs',
    },
    guest: signInFirst(account),
    patient: account,
  },
  2: {
    everybody: {
      hme_opinion: 'page-econs',
      hme_otps: 'page-home-care-services',
      ttl_packages: 'page-services',
      sub_contactus: 'page-contact',
    },
    guest: { btn_book_new: 'page-multi-facility', mnu_account: 'page-account' },
    patient: { ...account, 'hme_my ttl_clin_hist': 'page-recent-reports', ttl_about: 'page-multi-facility' },
    folded: ['mnu_account', 'hme_about'],
  },
  3: {
    everybody: {
      hme_about: 'page-multi-facility',
      hme_emer: 'page-modal-test',
      btn_book_new: 'page-multi-facility',
      ttl_packages: 'page-services',
      hdr_alerts: 'page-broadcast',
    },
    guest: signInFirst(account),
    patient: account,
  },
  4: {
    everybody: { hme_find_doctor: 'page-multi-facility', tab_contact: 'page-contact', lst_packages: 'page-services' },
    guest: { tab_health_records: 'page-account', btn_get_started: 'page-account' },
    patient: { mnu_account: 'page-my-account', ...records },
    folded: ['tab_health_records'],
  },
  5: {
    everybody: { hme_find_doctor: 'page-multi-facility', tab_contact: 'page-contact', lst_packages: 'page-services' },
    guest: { tab_health_records: 'page-account' },
    patient: records,
    folded: ['tab_health_records'],
  },
};

const home = (page: Page) => page.locator('page-new-home');

test.describe('with large text on a small phone', () => {
  test.use({ viewport: { width: 320, height: 640 } });

  for (const [version, { everybody, guest, patient, folded = [] }] of Object.entries(LAYOUTS))
    for (const signedInAs of [undefined, 'Amal Karim'])
      test(`home layout ${version} leads ${signedInAs ? 'a patient' : 'a guest'} everywhere`, async ({
        hospital,
        openApp,
        page,
      }) => {
        const ways = { ...everybody, ...(signedInAs ? patient : guest) };
        const button = (labels: string, language: 'en' | 'ar') => {
          const texts = hospital.state.content.labels.localization!.find(({ locale }) => locale === language)!.labels;
          const name = labels.split(' ').map((key) => texts[key as LabelKey]);
          // The news say how many there are; an open row may hold one of its own name.
          return home(page)
            .getByRole('button', { name: new RegExp(`^${name.join(' ').trim()}(: \\d+)?$`) })
            .last();
        };
        await openApp({ language: 'en', signedInAs, settings: { home_version: version } });
        await page.addStyleTag({ content: 'html { font-size: 130% }' });
        if (signedInAs && folded.length) {
          for (const label of folded) await button(label, 'en').click();
          await expect(button(Object.keys(patient).at(-1)!, 'en'), 'what opened last').toBeInViewport();
        }

        for (const [labels, opened] of Object.entries(ways)) {
          await button(labels, 'en').click();
          await expect(page.locator(opened), labels).toBeVisible();
          await returnHome(page);
        }
        expect(await layoutFaults(page)).toEqual([]);
        expect(await accessibilityFaults(page)).toEqual([]);

        await home(page).getByRole('button', { name: 'Menu' }).click();
        await expect(page.locator('ion-menu')).toBeVisible();
        expect(await accessibilityFaults(page), 'menu').toEqual([]);
        await page.getByRole('radio', { name: 'العربية' }).click();
        for (const labels of Object.keys(ways)) await expect(button(labels, 'ar')).toBeVisible();
        expect(await layoutFaults(page)).toEqual([]);
      });
});

test('a guest who asks for the health records finds them open after signing in, and closed after signing out', async ({
  openApp,
  page,
}) => {
  await openApp({ language: 'en', settings: { home_version: '4' } });
  const healthRecords = page.getByRole('button', { name: 'Health records' });
  await healthRecords.click();
  await signIn(page);
  await expect(page.getByRole('button', { name: 'Prescriptions' })).toBeInViewport();

  await page.getByRole('button', { name: 'My account' }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(home(page).getByText('Guest')).toBeVisible();
  await expect(healthRecords).toHaveAttribute('aria-expanded', 'false');
});

test('the tiles of layout 4 stand at the foot of the screen, whatever opens below them', async ({ openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim', settings: { home_version: '4' } });
  const healthRecords = page.getByRole('button', { name: 'Health records' });
  const bottom = async () => {
    const { y, height } = (await healthRecords.boundingBox())!;
    return y + height;
  };
  expect(await bottom()).toBeGreaterThan(780);
  const before = await home(page).locator('.page-body').boundingBox();
  await healthRecords.click();
  await expect(page.getByRole('button', { name: 'Prescriptions' })).toBeInViewport();
  expect((await home(page).locator('.page-body').boundingBox())!.height).toBe(before!.height);
});
