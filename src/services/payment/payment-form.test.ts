import { expect, test } from 'vitest';
import { formFilling } from './payment-form';

test('fills the fields that are there, with any text, and leaves the others alone', () => {
  document.body.innerHTML =
    '<input id="billing_name"><input id="billing_email" value="own"><input id="other" value="1">';
  const name = `Máire "M." O'Neill \\ </script>\u2028\``;

  new Function(formFilling({ billing_name: name, billing_email: undefined, order_id: '7' }))();

  const values = [...document.querySelectorAll('input')].map(({ value }) => value);
  expect(values).toEqual([name, 'own', '1']);
});
