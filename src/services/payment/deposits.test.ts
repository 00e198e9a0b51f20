import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, test, vi } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import type { DepositBalance } from '../../records/payment';
import { Refusal, Unanswered } from '../../records/service';
import { BackEnd } from '../calls/back-end';
import { type Errand, Errands } from '../errands/errands';
import { Dialogs } from '../navigation/dialogs';
import { Deposits } from './deposits';
import { GatewayCheckout } from './gateway-checkout';

const ask = vi.fn();

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      { provide: Resource, useValue: { linkedPatients: [{ uhid: 'U1' }], labels: {}, getPatientName: () => 'Sami' } },
      { provide: BackEnd, useValue: { ask } },
      { provide: GatewayCheckout, useValue: { pay: async () => undefined } },
      { provide: Errands, useValue: { runAside: ({ send }: Errand<unknown>) => send() } },
      {
        provide: Dialogs,
        useValue: { ask: async () => ({ role: 'add', values: { Amount: '100' } }), notice: vi.fn() },
      },
    ],
  });
});

/** What is known of the deposit after one more read. */
async function read() {
  const deposits = TestBed.inject(Deposits);
  await deposits.read();
  return deposits.of('U1');
}

test.each<[string, Partial<DepositBalance>[] | null, object]>([
  ['an amount', [{ patientId: 'U1', balance: '1,200.50' }], { state: 'known', amount: 1200 }],
  ['nothing paid in ever', [{ patientId: 'U1', balance: '' }], { state: 'known' }],
  ['no amount', [{ patientId: 'U1', balance: null }], { state: 'known' }],
  ['nothing for this patient', [{ patientId: 'U2', balance: 5 }], { state: 'known' }],
  ['nothing at all', null, { state: 'known' }],
  [
    'two entries: the later one counts',
    [{ balance: 5 }, { balance: 7 }].map((entry) => ({ patientId: 'U1', ...entry })),
    { state: 'known', amount: 7 },
  ],
  ['words', [{ patientId: 'U1', balance: 'on request' }], { state: 'unknown', failure: expect.any(Error) }],
])('%s', async (_name, balances, deposit) => {
  ask.mockResolvedValueOnce(balances);
  expect(await read()).toEqual(deposit);
});

test('a bare refusal means that there is none, unless there was some', async () => {
  const refusal = new Refusal('', true);
  ask.mockRejectedValueOnce(refusal);
  expect(await read()).toEqual({ state: 'known' });
  ask.mockResolvedValueOnce([{ patientId: 'U1', balance: 2000 }]).mockRejectedValueOnce(new Unanswered());
  await read();
  expect(await read()).toMatchObject({ state: 'unknown' });
  ask.mockRejectedValueOnce(refusal);
  expect(await read()).toEqual({ state: 'known', amount: 2000 });
});

test('once money has been added, the earlier balance is no longer known', async () => {
  ask.mockResolvedValueOnce([{ patientId: 'U1', balance: 350 }]).mockRejectedValueOnce(new Refusal('', true));
  await read();
  const deposits = TestBed.inject(Deposits);
  await deposits.topUp({ patient: { uhid: 'U1', personid: 'LP1', personname: 'Sami' }, addLabel: 'btn_add' });
  await vi.waitFor(() => expect(deposits.of('U1').state).toBe('unknown'));
});
