import { englishTexts } from './support/english-texts.ts';
import { changePinElsewhere } from './support/sign-in.ts';
import { expect, test } from './support/test.ts';

test('whoever reads only Arabic signs in on a new phone, calls for help, fills in a form and sends it', async ({
  hospital,
  openApp,
  page,
}) => {
  const [amal] = hospital.state.accounts;
  amal.asksCodeOnNewDevice = true;
  const tap = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  const expectOnlyArabic = (step: string) =>
    test.step(step, async () => expect.soft(await englishTexts(page, hospital), step).toEqual([]));

  await openApp({ language: 'ar', settings: { home_version: '3' } });
  await expectOnlyArabic('home');
  await tap('لم يتم تسجيل الدخول');
  await page.getByLabel('رقم الهاتف المتحرك').fill(amal.mobile);
  await expectOnlyArabic('number');
  await tap('متابعة');
  await expectOnlyArabic('PIN');
  await page.getByLabel('الرقم السري').fill('0000');
  await tap('تسجيل الدخول');
  await expect(page.getByText('تعذر ذلك. رد المستشفى')).toBeVisible();
  await page.getByLabel('الرقم السري').fill(amal.pin);
  await tap('تسجيل الدخول');
  await tap('تأكيد وتسجيل الدخول');
  await expect(page.getByText('يرجى إدخال رمز التحقق المكون من 6 أرقام.')).toBeVisible();
  await expectOnlyArabic('code');
  await page.getByLabel('رمز التحقق').fill(hospital.state.codes.read(amal.countryCode, amal.mobile)!);
  await tap('تأكيد وتسجيل الدخول');

  await tap('الطوارئ');
  await expectOnlyArabic('emergency');
  await tap('طلب المساعدة: المستشفى المركزي');
  await expect(page.getByText('نرتب لك المساعدة')).toBeVisible();
  await expectOnlyArabic('help');
  await tap('حسنا');
  await expect(page.locator('request-card').first()).toContainText('نداء طوارئ');
  await expectOnlyArabic('requests');
  await tap('إغلاق');

  await tap('القائمة');
  await tap('خطة رعايتي');
  await expectOnlyArabic('tasks');
  await tap('متابعة: Pain diary');
  await tap('Done');
  await tap('إرسال');
  await expect(page.getByRole('heading', { name: 'أسئلة تحتاج إلى إجابة' })).toBeVisible();
  await expectOnlyArabic('form');
  await tap('حسنا');
  await page.getByRole('group', { name: 'How strong is the pain right now?' }).getByLabel('More').click();
  await page.getByRole('radio', { name: 'Never' }).click();
  await tap('عرض الإجابات');
  await expectOnlyArabic('answers');
  await page.locator('page-form-display').getByRole('button', { name: 'إرسال' }).click();
  await expect(page.getByText('✓ Pain diary')).toBeVisible();
  expect(hospital.calls('updateTaskStatus')).toHaveLength(1);

  changePinElsewhere(hospital);
  await tap(/زياراتي/);
  await expect(page.getByText('يرجى تسجيل الدخول مرة أخرى.')).toBeVisible();
  await expectOnlyArabic('turned away');

  hospital.fail('signin', 403, { message: 'This account is locked.' });
  await page.reload();
  await expect(page.getByText(/تعذر ذلك. رد المستشفى:[\s\u2068]+This account is locked/)).toBeVisible();
});
