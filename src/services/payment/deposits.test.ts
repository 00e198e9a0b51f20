import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import type { DepositBalance } from '../../records/payment';
import { BackEnd } from '../calls/back-end';
import { Errands } from '../errands/errands';
import { Dialogs } from '../navigation/dialogs';
import { Deposits } from './deposits';
import { GatewayCheckout } from './gateway-checkout';

test.each<[string, Partial<DepositBalance>[], object]>([
  ['an amount', [{ patientId: 'U1', balance: '1,200.50' }], { state: 'known', amount: 1200 }],
  ['nothing paid in ever', [{ patientId: 'U1', balance: '' }], { state: 'known' }],
  ['no amount', [{ patientId: 'U1', balance: null }], { state: 'known' }],
  ['nothing for this patient', [{ patientId: 'U2', balance: 5 }], { state: 'known' }],
  ['nothing at all', [], { state: 'known' }],
  [
    'two entries: the later one counts',
    [{ balance: 5 }, { balance: 7 }].map((entry) => ({ patientId: 'U1', ...entry })),
    { state: 'known', amount: 7 },
  ],
  ['words', [{ patientId: 'U1', balance: 'on request' }], { state: 'unknown', failure: expect.any(Error) }],
])('%s', async (_name, balances, deposit) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: Resource, useValue: { linkedPatients: [{ uhid: 'U1' }] } },
      { provide: BackEnd, useValue: { list: async () => balances } },
      { provide: GatewayCheckout, useValue: {} },
      { provide: Errands, useValue: {} },
      { provide: Dialogs, useValue: {} },
    ],
  });
  const deposits = TestBed.inject(Deposits);
  await deposits.read();
  expect(deposits.of('U1')).toEqual(deposit);
});
