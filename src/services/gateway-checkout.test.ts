import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Resource } from '../pages/resource/resource';
import { InAppBrowser, type PageEvents } from '../platform/in-app-browser';
import type { PaymentEnd, PaymentRequest } from '../records/payment';
import { ServiceFailure } from '../records/service';
import { BackEnd } from './back-end';
import { GatewayCheckout } from './gateway-checkout';
import { Dialogs } from './dialogs';
import { Navigation } from './navigation';

const RESPONSE = 'https://pay.example/ccavResponseHandler/';
const booking: PaymentRequest = {
  requestType: 'APPTBK',
  amount: 300,
  patientId: 'U1',
  linkedPersonId: 'LP1',
  request: { resourceId: 'D1' },
};
const refusal = new ServiceFailure('Not now');

const resource = {
  payment_url: 'https://pay.example/',
  payment_timeout: 5000,
  method_payments: 'api/payments',
  personId: 'PER1',
  person_context: { personName: 'Amal' },
  labels: {},
  showError: vi.fn(),
};
const backEnd = { perform: vi.fn(), call: vi.fn() };
const navigation = {
  top: async () => ({ page: {} }),
  isOnTop: () => true,
  settled: async () => {},
  modal: vi.fn(),
  returnHome: vi.fn(),
};
const dialogs = { ask: vi.fn() };
const gatewayWindow = { run: vi.fn(async () => {}), close: vi.fn(async () => {}) };
/** What the payment window reports; each test speaks for it. */
let events: PageEvents;
const browser = {
  watch: vi.fn(async (_address: string, heard: PageEvents) => {
    events = heard;
    return gatewayWindow;
  }),
};

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  backEnd.perform.mockResolvedValue({ transaction_id: 'T1' });
  backEnd.call.mockReset().mockResolvedValue({ status: 'S' });
  TestBed.configureTestingModule({
    providers: [
      { provide: Resource, useValue: resource },
      { provide: BackEnd, useValue: backEnd },
      { provide: Navigation, useValue: navigation },
      { provide: Dialogs, useValue: dialogs },
      { provide: InAppBrowser, useValue: browser },
    ],
  });
});
afterEach(() => void vi.useRealTimers());

/** Pays, lets the window report, and waits for the end. */
async function pay(request: Partial<PaymentRequest>, reports: () => void = () => events.loaded(RESPONSE)) {
  const paying = TestBed.inject(GatewayCheckout).pay({ ...booking, ...request });
  await vi.advanceTimersByTimeAsync(0);
  if (browser.watch.mock.calls.length) reports();
  await vi.runAllTimersAsync();
  return paying;
}

interface Case {
  name: string;
  reports?: () => void;
  /** What each reading of the result brings, in turn; a failure fails. */
  results?: unknown[];
  request?: Partial<PaymentRequest>;
  end: PaymentEnd['end'];
  reads: number;
  goesHome?: boolean;
}

test.each<Case>([
  { name: 'paid', results: [{ status: 'S' }], end: 'paid', reads: 1 },
  { name: 'refused', results: [{ status: 'R' }], end: 'unpaid', reads: 1, goesHome: true },
  {
    name: 'pending, in a form that stays open',
    request: { staysOpen: true },
    results: [{ status: 'P' }],
    end: 'unpaid',
    reads: 1,
  },
  { name: 'closed by the user', reports: () => events.closed(), end: 'closed', reads: 0 },
  {
    name: 'closed after an address that only resembles the response page',
    reports: () => {
      events.loaded(`${RESPONSE}?order=1`);
      events.loaded(RESPONSE.slice(0, -1));
      events.closed();
    },
    end: 'closed',
    reads: 0,
  },
  {
    name: 'response page loaded twice, then closed by the user',
    reports: () => {
      events.loaded(RESPONSE);
      events.loaded(RESPONSE);
      setTimeout(() => events.closed(), 1000);
    },
    end: 'paid',
    reads: 1,
  },
  { name: 'readable at the third try', results: [refusal, { status: '?' }, { status: 'S' }], end: 'paid', reads: 3 },
  { name: 'never readable', results: [refusal, null, refusal], end: 'unknown', reads: 3 },
])('$name', async ({ reports, results = [{ status: 'S' }], request = {}, end, reads, goesHome = false }) => {
  for (const result of results)
    if (result instanceof Error) backEnd.call.mockRejectedValueOnce(result);
    else backEnd.call.mockResolvedValueOnce(result);

  expect(await pay(request, reports)).toMatchObject({ end });
  expect(backEnd.call).toHaveBeenCalledTimes(reads);
  expect(navigation.modal).toHaveBeenCalledTimes(end === 'unpaid' ? 1 : 0);
  expect(dialogs.ask).toHaveBeenCalledTimes(end === 'unknown' ? 1 : 0);
  expect(navigation.returnHome).toHaveBeenCalledTimes(goesHome ? 1 : 0);
});

test('a refused start opens nothing and is told', async () => {
  backEnd.perform.mockRejectedValue(refusal);
  expect(await pay({})).toEqual({ end: 'notStarted' });
  expect(resource.showError).toHaveBeenCalledWith(refusal);
  expect(browser.watch).not.toHaveBeenCalled();
});

test.each(['', '  ', 'ten', '-5', '0.00', '1,200', '1e3', 0, NaN, null, undefined])(
  'an amount of “%s” is not sent',
  async (amount) => {
    expect(await pay({ amount })).toEqual({ end: 'notStarted' });
    expect(backEnd.perform).not.toHaveBeenCalled();
    expect(resource.showError).toHaveBeenCalled();
  },
);

test('one payment at a time, from the tap until its result has been read', async () => {
  const checkout = TestBed.inject(GatewayCheckout);
  const first = checkout.pay(booking);
  expect(await checkout.pay(booking)).toEqual({ end: 'busy' });
  await vi.advanceTimersByTimeAsync(0);
  events.loaded(RESPONSE);
  backEnd.call.mockImplementation(() => new Promise((resolve) => setTimeout(() => resolve({ status: 'S' }), 1000)));
  await vi.advanceTimersByTimeAsync(5500);
  expect(gatewayWindow.close).toHaveBeenCalled();
  expect(await checkout.pay(booking)).toEqual({ end: 'busy' });

  await vi.runAllTimersAsync();
  expect(await first).toMatchObject({ end: 'paid' });
  expect(checkout.running).toBe(false);
  expect(backEnd.perform).toHaveBeenCalledTimes(1);
});
