import { expect, test } from 'vitest';
import { completeLabels } from './labels';

test('a text comes from the hospital’s language, else from its default one, else from the app itself', () => {
  const inArabic = completeLabels(
    { btn_ok: 'نعم', hme_my: '' },
    { btn_ok: 'Oui', hme_my: 'Mes', btn_pay: 'Payer' },
    'ar',
  );
  expect(inArabic).toMatchObject({ btn_ok: 'نعم', hme_my: '', btn_pay: 'Payer', btn_signin: 'تسجيل الدخول' });
  expect(completeLabels({}, {}, 'fr')).toMatchObject({ btn_signin: 'Sign in', btn_add: '' });
});
