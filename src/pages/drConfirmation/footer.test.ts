import { expect, test } from 'vitest';
import { type FooterItem, footerItems, type Situation } from './footer';

const base: Situation = { type: 'C', payment: 'none', fee: 'known', deposit: 'covers', isChange: false };

test.each<[string, Partial<Situation>, FooterItem[]]>([
  ['without payment a time is booked', {}, ['proceed']],
  ['without payment a day is requested', { type: 'R' }, ['request']],
  ['the card is charged before the booking', { payment: 'card' }, ['pay']],
  ['a change is never paid as if it were another booking', { payment: 'card', isChange: true }, ['proceed']],
  ['nobody pays an amount that the content doesn’t name', { payment: 'card', fee: 'unknown' }, ['proceed']],
  ['a request is never paid by card', { type: 'R', payment: 'card' }, ['request']],
  ['a deposit that covers the fee lets the time be booked', { payment: 'deposit' }, ['balance', 'fee', 'proceed']],
  [
    'nothing is proposed from a deposit that is still being read',
    { payment: 'deposit', deposit: 'reading' },
    ['balance', 'fee', 'wait'],
  ],
  [
    'a deposit that can’t be read can be read again',
    { payment: 'deposit', deposit: 'unknown' },
    ['balance', 'fee', 'readDeposit'],
  ],
  ['a short deposit comes first', { payment: 'deposit', deposit: 'short' }, ['balance', 'fee', 'addDeposit']],
  [
    'no deposit stands in the way of an unknown fee',
    { payment: 'deposit', deposit: 'short', fee: 'unknown' },
    ['balance', 'proceed'],
  ],
  ['a deposit belongs to somebody', { payment: 'deposit', deposit: 'nobody' }, []],
  [
    'a short deposit doesn’t hold a request up',
    { type: 'R', payment: 'deposit', deposit: 'short' },
    ['balance', 'fee', 'addDeposit', 'request'],
  ],
  [
    'a request without a known fee never books',
    { type: 'R', payment: 'deposit', deposit: 'short', fee: 'unknown' },
    ['request'],
  ],
])('%s', (_rule, situation, items) => {
  expect(footerItems({ ...base, ...situation })).toEqual(items);
});
