import type { Page } from '@playwright/test';
import { ask, options } from '../hospital/forms/fields.ts';
import { signIn } from './support/sign-in.ts';
import { expect, test } from './support/test.ts';

async function openVisits(page: Page) {
  await page.getByRole('button', { name: 'Health records' }).click();
  await page.getByRole('button', { name: 'Visits' }).click();
  await expect(page.getByRole('heading', { name: 'Visits' })).toBeVisible();
}

const visits = (page: Page) => page.locator('page-history section');

test('whoever is at the hospital sees where and until when, then the earlier visits', async ({
  hospital,
  openApp,
  page,
}) => {
  await openApp({ signedInAs: 'Daniel Brooks' });
  await page.getByRole('button', { name: 'Health records' }).click();
  await page.getByRole('button', { name: 'Link records' }).click();
  await page.getByRole('button', { name: 'Ella Brooks U5' }).click();
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Visits' }).click();
  await expect(page.getByRole('radio', { name: 'Ella Brooks' }), 'the last of the row').toBeInViewport({ ratio: 1 });
  const stay = visits(page).first();
  for (const text of ['(Central Hospital)', '2nd day', 'Dr. Grace Okafor', 'Dr. Stefan Weiss', 'Bed: B', '(expected)'])
    await expect(stay).toContainText(text);
  await expect(visits(page).last()).toContainText(/12:00\spm\s*No reports yet/);
  expect(hospital.calls('list').map(({ body }) => body)).toEqual([{ patientId: 'U5' }]);
});

test('whoever signs in again finds the visits of the same patient', async ({ hospital, openApp, page }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openVisits(page);
  hospital.fail('visits/list', 401, { message: 'Please sign in again.' });
  hospital.fail('signin', 401, { message: 'Please sign in again.' });
  const sami = page.getByRole('radio', { name: 'Mr. Sami Karim' });
  await sami.click();
  const signInAgain = page.locator('page-history').getByRole('button', { name: 'Sign in' });
  await expect(signInAgain).toBeVisible();
  hospital.restore();
  await signInAgain.click();
  await signIn(page);
  await expect(visits(page).first()).toContainText('Dr. Rania Khoury');
  await expect(sami).toBeChecked();
});

test('a visit leads to its reports and medicines, read once', async ({ hospital, openApp, page, pressBack }) => {
  await openApp({ signedInAs: 'Amal Karim' });
  await openVisits(page);
  hospital.fail('reports');
  await visits(page).filter({ hasText: 'Dr. Yusuf Darwish' }).first().getByRole('button').first().click();
  await expect(page.getByRole('heading', { name: 'Your visit' })).toBeVisible();
  const tryAgain = page.getByRole('button', { name: 'try again' });
  await expect(tryAgain).toBeVisible();
  hospital.restore('reports');
  await tryAgain.click();
  await page.getByRole('button', { name: 'X-ray of the right shoulder' }).click();
  await expect(page.getByText('Calcific tendinitis of the right shoulder.')).toBeVisible();

  await pressBack();
  await page.locator('ion-segment-button', { hasText: 'Medicines' }).click();
  await expect(page.locator('medicine-row')).toHaveText([/Naproxen/, /Omeprazole/, /Diclofenac/]);
  const [{ encounterId: visitId }] = hospital.state.charts.of('U1').visits.slice(1);
  expect(hospital.calls('reports').at(-1)!.body).toEqual({ patientId: 'U1', visitId, limit: 50 });
  expect(hospital.calls('prescriptions').map(({ body }) => body)).toEqual([{ patientId: 'U1', visitId }]);
});

test('feedback that the hospital didn’t take is still there, and is given once', async ({
  hospital,
  openApp,
  page,
}) => {
  const { visits: all, feedback } = hospital.state.charts.of('U1');
  const [{ encounterId, admnDate }] = all;
  const sami = hospital.state.charts.of('U2');
  const question = ask('radio', 'Would you come again?', { answer: options('Yes', 'No') });
  feedback.set(encounterId, { feedbackForm: { topics: [{ topic: 'Your visit', sections: [question] }] } });
  // His visit has the same number.
  sami.visits[0].encounterId = encounterId;
  sami.feedback.set(encounterId, structuredClone(feedback.get(encounterId)!));
  await openApp({ signedInAs: 'Amal Karim' });
  await openVisits(page);
  const strip = visits(page)
    .first()
    .getByRole('button', { name: /How was your visit\? Dr\. .*\d{4}/ });
  const submit = page.getByRole('button', { name: 'Submit' });
  hospital.reply('recordFeedback', { status: 'FAILURE', message: 'Please try again in an hour.' });
  await strip.click();
  await page.getByRole('radio', { name: 'Yes' }).click();
  await submit.click();
  await expect(page.getByText('Please try again in an hour.')).toBeVisible();

  hospital.restore('recordFeedback');
  await page.locator('patient-strip').getByText('Sami').click();
  await strip.click();
  await expect(page.getByRole('radio', { name: 'Yes' })).not.toBeChecked();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.locator('patient-strip').getByText('Amal').click();
  await strip.click();
  await expect(page.getByRole('radio', { name: 'Yes' })).toBeChecked();
  hospital.spoil('recordFeedback');
  await submit.click();
  await expect(page.getByText('Your answers help us')).toBeVisible();
  expect(feedback.get(encounterId)).toMatchObject({
    isComplete: true,
    feedbackForm: { topics: [{ sections: [{ selected: 'Yes' }] }] },
  });
  expect(hospital.calls('recordFeedback').at(-1)!.body).toMatchObject({
    patientId: 'U1',
    encounterId,
    visitDetail: {
      admnDate,
      patientClass: 'OP',
      patientInfo: { patientName: 'Amal Karim', location: null, dob: '1985-04-12', sex: 'F' },
    },
    form: { topicOutcomes: [{ topic: 'Your visit', outcome: '' }], outcomes: null },
  });

  await strip.click();
  const given = page.locator('page-form-display');
  await expect(given).toContainText(/Would you come again\?\s*Yes/);
  await expect(given.getByRole('button', { name: 'Submit' })).toHaveCount(0);
});
