import { expect, test } from 'vitest';
import { type CheckInOffer, checkInOffer, type FeeState } from './check-in-offer';

const gateway = { paymentGateway: { enabled: true }, payableServices: { appointments: true } };
const deposits = { ...gateway, depositWallet: true };

const checkIn: CheckInOffer = { button: 'checkIn' };
const ready: CheckInOffer = { showsReady: true, button: 'checkIn' };

test.each<[string, object, Partial<FeeState>, CheckInOffer]>([
  ['no online payment', { depositWallet: true }, { fee: 500 }, checkIn],
  ['online payment, but not of appointments', { ...deposits, payableServices: {} }, { fee: 500 }, checkIn],
  ['a fee to pay', gateway, { fee: 500 }, { button: 'payAndCheckIn' }],
  ['a fee that is paid', gateway, { fee: 500, isPaid: true }, checkIn],
  ['no usable fee', gateway, {}, checkIn],
  ['a deposit that just covers the fee', deposits, { fee: 500, balance: 500 }, { showsDeposit: true, ...ready }],
  ['a deposit that doesn’t', deposits, { fee: 500, balance: 499 }, { showsDeposit: true }],
  ['a deposit not known yet', deposits, { fee: 500 }, { showsDeposit: true }],
  ['an unreadable deposit', deposits, { fee: 500, balance: NaN }, { showsDeposit: true }],
  [
    'a small deposit, but the fee is paid',
    deposits,
    { fee: 500, balance: 0, isPaid: true },
    { showsDeposit: true, ...ready },
  ],
  ['deposits, but no usable fee', deposits, { balance: 0 }, ready],
])('%s', (_name, features, state, offer) => {
  expect(checkInOffer(features, { isPaid: false, ...state })).toEqual(offer);
});
