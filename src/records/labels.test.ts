import { expect, test } from 'vitest';
import { completeLabels } from './labels';

test('a text that the hospital left out is the app’s own, else as in the hospital’s default language', () => {
  const french = { btn_add: 'Ajouter', btn_ok: 'Oui', btn_pay: 'Payer', hme_my: 'Mes' };
  const inArabic = completeLabels({ btn_ok: 'نعم', hme_my: '' }, french, 'ar');
  expect(inArabic).toMatchObject({ btn_add: 'Ajouter', btn_ok: 'نعم', btn_pay: 'الدفع', hme_my: '' });
  expect(completeLabels({}, french, 'de')).toMatchObject({ btn_pay: 'Payer', btn_signin: 'Sign in' });
  expect(completeLabels({}, {}, 'de').btn_add).toBe('');
});
