import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import { InAppBrowser, type PageEvents } from '../../platform/in-app-browser';
import { ProtectedStore } from '../../platform/protected-store';
import type { PaymentRequest } from '../../records/payment';
import type { Login } from '../../records/person';
import { Refusal, ServiceFailure, Told, Unanswered } from '../../records/service';
import { BackEnd } from '../calls/back-end';
import { Session } from '../calls/session';
import { Dialogs } from '../navigation/dialogs';
import { Navigation } from '../navigation/navigation';
import { PageStack } from '../navigation/page-stack';
import { GatewayCheckout } from './gateway-checkout';

const RESPONSE = 'https://pay.example/ccavResponseHandler/';
const booking: PaymentRequest = {
  requestType: 'APPTBK',
  matter: 'booking/U1/D1',
  amount: 300,
  patientId: 'U1',
  linkedPersonId: 'LP1',
  request: { resourceId: 'D1' },
};
const PAID = { status: 'S', response: { apptRefNumber: 17 } };
const refusal = new Refusal('Not now');

const resource = {
  payment_url: 'https://pay.example/',
  payment_timeout: 5000,
  method_payments: 'api/payments',
  personId: 'PER1',
  person_context: { personName: 'Amal' },
  labels: {
    btn_ok: 'OK',
    btn_pay: 'Pay',
    btn_pay_another: 'Pay for this one too',
    msg_pay_unclear: 'You may pay twice',
  },
  getFormattedDateTime: (time?: string) => time,
};
const backEnd = { perform: vi.fn(), call: vi.fn() };
const navigation = { modal: vi.fn(), returnHome: vi.fn() };
/** Leaves the page behind the payment. */
let leave: () => void;
const stack = {
  watch: () => async () => true,
  isShownWith: vi.fn(async () => false),
  uncovered: vi.fn(),
  settled: async () => {},
  onLeave: async (act: () => void) => {
    leave = act;
    return () => {};
  },
};
const dialogs = { ask: vi.fn() };
const describe = () => ({ title: 'Dr. Yusuf', patient: 'Sami' });
const gatewayWindow = { run: vi.fn(async () => {}), close: vi.fn(async () => {}) };
/** What the payment window reports; each test speaks for it. */
let events: PageEvents;
const browser = {
  watch: vi.fn(async (_address: string, heard: PageEvents) => {
    events = heard;
    return gatewayWindow;
  }),
};

/** What the phone keeps when the app ends. */
const secrets = new Map<string, string>();
const store = {
  get: async (key: string) => secrets.get(key),
  set: async (key: string, text: string) => void secrets.set(key, text),
  remove: async (key: string) => void secrets.delete(key),
};

beforeEach(() => {
  vi.useFakeTimers();
  // Hashing takes real time.
  vi.stubGlobal('crypto', {});
  vi.clearAllMocks();
  secrets.clear();
  backEnd.perform.mockResolvedValue({ transaction_id: 'T1' });
  backEnd.call.mockReset().mockResolvedValue(PAID);
  dialogs.ask.mockReset().mockResolvedValue({ role: 'ok' });
  startApp();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

function startApp() {
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: Resource, useValue: resource },
      { provide: BackEnd, useValue: backEnd },
      { provide: Navigation, useValue: navigation },
      { provide: PageStack, useValue: stack },
      { provide: Dialogs, useValue: dialogs },
      { provide: InAppBrowser, useValue: browser },
      { provide: ProtectedStore, useValue: store },
    ],
  });
  browser.watch.mockClear();
  signIn('PER1');
}

const signIn = (personId: string) =>
  TestBed.inject(Session).begin({ personId, credentials: { success: true, token: 'T' } }, {} as Login);

/** Pays, lets the window report, and waits for the end: the result or what it failed with. */
async function pay(request: Partial<PaymentRequest>, reports: () => void = () => events.loaded(RESPONSE)) {
  const paying = TestBed.inject(GatewayCheckout)
    .pay({ ...booking, ...request }, describe)
    .catch((reason) => reason);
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
  end: 'paid' | typeof Told;
  reads: number;
  shows?: 'result' | 'question';
  goesHome?: boolean;
}

const pastFirstPage = () => {
  events.loaded('https://pay.example/initTransaction/');
  events.loaded('https://bank.example/');
  events.closed();
};

test.each<Case>([
  { name: 'paid', end: 'paid', reads: 1 },
  { name: 'refused', results: [{ status: 'R' }], end: Told, reads: 1, shows: 'result', goesHome: true },
  {
    name: 'pending, in a form that stays open',
    request: { staysOpen: true },
    results: [{ status: 'P' }],
    end: Told,
    reads: 1,
    shows: 'result',
  },
  {
    name: 'closed on the first page',
    reports: () => {
      events.loaded('https://pay.example/initTransaction/');
      events.closed();
    },
    end: Told,
    reads: 0,
  },
  { name: 'closed after the bank’s page, but paid', reports: pastFirstPage, end: 'paid', reads: 1 },
  {
    name: 'closed after the bank’s page, not paid',
    reports: pastFirstPage,
    results: [{ status: 'P' }],
    end: Told,
    reads: 1,
  },
  { name: 'closed after the bank’s page, unreadable', reports: pastFirstPage, results: [refusal], end: Told, reads: 1 },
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
  { name: 'readable at the third try', results: [refusal, { status: '?' }, PAID], end: 'paid', reads: 3 },
  { name: 'never readable', results: [refusal, null, refusal], end: Told, reads: 3, shows: 'question' },
])('$name', async ({ reports, results = [PAID], request = {}, end, reads, shows, goesHome = false }) => {
  for (const result of results)
    if (result instanceof Error) backEnd.call.mockRejectedValueOnce(result);
    else backEnd.call.mockResolvedValueOnce(result);

  const result = await pay(request, reports);
  if (end === 'paid') expect(result).toEqual(PAID.response);
  else expect(result).toBeInstanceOf(end);
  expect(backEnd.call).toHaveBeenCalledTimes(reads);
  expect(navigation.modal).toHaveBeenCalledTimes(shows === 'result' ? 1 : 0);
  expect(dialogs.ask).toHaveBeenCalledTimes(shows === 'question' ? 1 : 0);
  expect(navigation.returnHome).toHaveBeenCalledTimes(goesHome ? 1 : 0);
});

interface FirstTry {
  name: string;
  reports?: () => void;
  /** What its result reads as at the end; a failure fails. */
  result?: object;
  /** What happens before the second try. */
  meanwhile?: () => void;
}

test.each<FirstTry>([
  { name: 'failed', result: { status: 'F' } },
  { name: 'pending', result: { status: 'P' } },
  { name: 'unreadable', result: refusal },
  { name: 'pending when its window was closed', reports: pastFirstPage, result: { status: 'P' } },
  { name: 'unreadable when its window was closed', reports: pastFirstPage, result: refusal },
  { name: 'under way when the phone ended the app', reports: () => {}, meanwhile: startApp },
  { name: 'pending before the app ended', result: { status: 'P' }, meanwhile: startApp },
  {
    name: 'pending when somebody else used the phone',
    result: { status: 'P' },
    meanwhile: () => (signIn('PER2'), signIn('PER1')),
  },
])('a payment that was $name isn’t paid again before it is known to be unpaid', async (first) => {
  if (first.result instanceof Error) backEnd.call.mockRejectedValue(first.result);
  else backEnd.call.mockResolvedValue(first.result);
  void pay({}, first.reports);
  await vi.runAllTimersAsync();
  first.meanwhile?.();

  backEnd.call.mockReset().mockResolvedValue({ status: 'P' });
  await pay({ request: { note: 'corrected' } });
  expect(backEnd.perform, 'not without a question').toHaveBeenCalledTimes(1);
  dialogs.ask.mockResolvedValueOnce({ role: 'pay' });
  backEnd.perform.mockResolvedValueOnce({ transaction_id: 'T2' });
  await pay({});
  expect(backEnd.perform).toHaveBeenCalledTimes(2);

  backEnd.call.mockImplementation(async (_level, _path, { transactionId }) =>
    transactionId === 'T1' ? PAID : { status: 'F' },
  );
  dialogs.ask.mockClear();
  expect(await pay({ amount: 500 }), 'paid by now').toEqual(PAID.response);
  expect(dialogs.ask).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ header: expect.stringContaining('₹\u00a0300') }),
  );
  expect(backEnd.perform).toHaveBeenCalledTimes(2);
});

interface LateCase {
  name: string;
  /** What the user taps, if anything. */
  role?: string;
  /** As the question comes. */
  meanwhile?: () => void;
  /** The buttons. */
  offers: string[];
  /** Whether a second payment starts, and whether the next try asks again. */
  paysAgain?: true;
  asksAgain?: true;
}

const both = ['OK', 'Pay for this one too'];

test.each<LateCase>([
  { name: 'that is enough', role: 'ok', offers: both },
  { name: 'another one is wanted', role: 'pay', offers: both, paysAgain: true },
  { name: 'the page is left, or the app ends, before an answer', offers: both, asksAgain: true },
  { name: 'another page shows by then', role: 'ok', meanwhile: () => leave(), offers: ['OK'], asksAgain: true },
])('an earlier payment has come in: $name', async ({ role, meanwhile, offers, paysAgain, asksAgain }) => {
  backEnd.call.mockResolvedValueOnce({ status: 'P' });
  await pay({}, pastFirstPage);
  backEnd.call.mockImplementationOnce(async () => {
    meanwhile?.();
    return PAID;
  });
  dialogs.ask.mockClear().mockResolvedValueOnce({ role });
  backEnd.perform.mockResolvedValue({ transaction_id: 'T2' });
  await pay({});
  const [[{ buttons }]] = dialogs.ask.mock.calls;
  expect(buttons.map(({ text }: { text: string }) => text)).toEqual(offers);
  expect(backEnd.perform).toHaveBeenCalledTimes(paysAgain ? 2 : 1);

  dialogs.ask.mockClear();
  await pay({});
  expect(dialogs.ask).toHaveBeenCalledTimes(asksAgain ? 1 : 0);
});

test.each([
  ['pending', { status: 'P' }],
  ['failed, maybe after the bank', { status: 'F' }],
  ['without an outcome', { status: 'I' }],
  ['unknown to the hospital', null],
  ['kept secret', refusal],
  ['past finding out', new Unanswered()],
])('whoever pays although earlier payments are %s has read that they may pay twice', async (_name, outcome) => {
  if (outcome instanceof Error) backEnd.call.mockRejectedValue(outcome);
  else backEnd.call.mockResolvedValue(outcome);
  await pay({}, pastFirstPage);
  for (const payments of [2, 3]) {
    dialogs.ask.mockClear().mockResolvedValueOnce({ role: 'pay' });
    backEnd.perform.mockResolvedValueOnce({ transaction_id: `T${payments}` });
    await pay({}, pastFirstPage);
    expect(dialogs.ask).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ message: expect.stringContaining('twice') }),
    );
    expect(backEnd.perform).toHaveBeenCalledTimes(payments);
  }
});

test.each([
  ['nobody answers', new Unanswered()],
  ['nobody can sign in again', new ServiceFailure()],
])('nor does anybody pay another doctor unawares while %s about an earlier payment', async (_name, failure) => {
  const bookedTime = '2100-03-08T09:30';
  backEnd.call.mockResolvedValue({ status: 'P' });
  await pay({ bookedTime }, pastFirstPage);
  dialogs.ask.mockClear();
  backEnd.call.mockRejectedValueOnce(failure);
  await pay({ bookedTime, matter: 'booking/U1/D2' });
  expect(dialogs.ask).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ subHeader: undefined, message: expect.stringContaining('twice') }),
  );
  expect(backEnd.perform).toHaveBeenCalledTimes(1);
});

test('once a payment has gone through, earlier ones raise no doubt any more, but are told when they come in', async () => {
  const outcomes: Record<string, object> = { T1: { status: 'P' }, T2: PAID, T3: PAID };
  backEnd.call.mockImplementation(async (_level, _path, { transactionId }) => outcomes[transactionId]);
  await pay({}, pastFirstPage);
  dialogs.ask.mockResolvedValueOnce({ role: 'pay' });
  for (const transaction_id of ['T2', 'T3']) {
    backEnd.perform.mockResolvedValueOnce({ transaction_id });
    await pay({});
  }
  expect(backEnd.perform).toHaveBeenCalledTimes(3);
  expect(dialogs.ask).toHaveBeenCalledOnce();

  outcomes['T1'] = PAID;
  await pay({});
  expect(dialogs.ask).toHaveBeenLastCalledWith(expect.objectContaining({ header: expect.stringContaining('✓') }));
  expect(backEnd.perform).toHaveBeenCalledTimes(3);
});

test('the payment for one new patient leaves the doubt about that for another', async () => {
  const newPatient = { matter: 'registration', patientId: undefined, linkedPersonId: undefined };
  const outcomes: Record<string, object> = { T1: { status: 'P' }, T2: PAID };
  backEnd.call.mockImplementation(async (_level, _path, { transactionId }) => outcomes[transactionId]);
  await pay(newPatient, pastFirstPage);
  dialogs.ask.mockResolvedValueOnce({ role: 'pay' });
  backEnd.perform.mockResolvedValueOnce({ transaction_id: 'T2' });
  await pay(newPatient);
  await pay(newPatient);
  expect(dialogs.ask).toHaveBeenCalledTimes(2);
  expect(backEnd.perform).toHaveBeenCalledTimes(2);
});

test('money that comes in while its payer reads that they may pay twice counts', async () => {
  backEnd.call.mockResolvedValue({ status: 'P' });
  await pay({}, pastFirstPage);
  dialogs.ask.mockImplementationOnce(async () => {
    backEnd.call.mockResolvedValue(PAID);
    return { role: 'pay' };
  });
  expect(await pay({})).toEqual(PAID.response);
  expect(backEnd.perform).toHaveBeenCalledTimes(1);
});

test('nobody checks in twice: an earlier payment for it counts without a question', async () => {
  backEnd.call.mockResolvedValueOnce({ status: 'P' });
  await pay({}, pastFirstPage);
  const checkout = TestBed.inject(GatewayCheckout);
  expect(await checkout.pay(booking, () => ({ ...describe(), isOnce: true }))).toEqual(PAID.response);
  expect(dialogs.ask).not.toHaveBeenCalled();
});

interface UnpaidTry {
  name: string;
  meanwhile?: () => void;
}

test.each<UnpaidTry>([
  { name: 'was refused for good' },
  { name: 'was left while it started', meanwhile: () => leave() },
  { name: 'could not open its window', meanwhile: () => browser.watch.mockRejectedValueOnce(refusal) },
])('a payment that $name stands in nobody’s way', async ({ meanwhile }) => {
  backEnd.perform.mockImplementationOnce(async () => {
    meanwhile?.();
    return { transaction_id: 'T1' };
  });
  backEnd.call.mockResolvedValueOnce({ status: 'R' });
  expect(await pay({})).toBeInstanceOf(Error);

  backEnd.call.mockReset().mockRejectedValueOnce(refusal).mockResolvedValue(PAID);
  await pay({});
  expect(backEnd.perform).toHaveBeenCalledTimes(2);
});

test('somebody else who has signed in meanwhile hears nothing of a payment, which waits for its payer', async () => {
  const end = await pay({}, () => {
    events.loaded(RESPONSE);
    signIn('PER2');
  });
  expect(end).toBeInstanceOf(Told);
  expect(gatewayWindow.close).toHaveBeenCalled();
  expect([backEnd.call, navigation.modal, dialogs.ask].flatMap(({ mock }) => mock.calls)).toEqual([]);

  signIn('PER1');
  expect(await pay({})).toEqual(PAID.response);
  expect(backEnd.perform).toHaveBeenCalledTimes(1);
});

test.each([[{ status: 'P' }], [null]])(
  'nor do they when its result, %o, has waited for the emergency page to close',
  async (result) => {
    backEnd.call.mockResolvedValue(result);
    stack.isShownWith.mockResolvedValueOnce(true);
    stack.uncovered.mockImplementationOnce(async () => signIn('PER2'));
    expect(await pay({})).toBeInstanceOf(Told);
    expect([navigation.modal, dialogs.ask].flatMap(({ mock }) => mock.calls)).toEqual([]);
  },
);

test('a payment whose number comes as a number isn’t taken for a paid one: it goes to the bank', async () => {
  backEnd.perform.mockResolvedValue({ transaction_id: 39624218 });
  expect(await pay({}, () => events.closed())).toBeInstanceOf(Told);
  expect(browser.watch).toHaveBeenCalledOnce();
});

test('a refused start opens nothing', async () => {
  backEnd.perform.mockRejectedValue(refusal);
  expect(await pay({})).toBe(refusal);
  expect(browser.watch).not.toHaveBeenCalled();
});

test('no payment window opens for a page that has been left meanwhile', async () => {
  backEnd.perform.mockImplementation(async () => {
    leave();
    return { transaction_id: 'T1' };
  });
  expect(await pay({})).toBeInstanceOf(Told);
  expect(browser.watch).not.toHaveBeenCalled();
});

test.each(['', '  ', 'ten', '-5', '0.00', '1e3', 0, NaN, null, undefined])(
  'an amount of “%s” is not sent',
  async (amount) => {
    expect(await pay({ amount })).toBeInstanceOf(ServiceFailure);
    expect(backEnd.perform).not.toHaveBeenCalled();
  },
);

test.each([
  ['250.50', '250.50'],
  ['1,500', '1500'],
  [300, 300],
])('an amount of “%s” goes to the bank as “%s”', async (amount, sent) => {
  await pay({ amount });
  expect(backEnd.perform.mock.calls[0][2]).toMatchObject({ amount: sent });
  expect(gatewayWindow.run).toHaveBeenCalledWith(expect.stringContaining(`"amount_id":"${sent}"`));
});

test('one payment at a time, from the tap until its result has been read', async () => {
  const checkout = TestBed.inject(GatewayCheckout);
  const first = checkout.pay(booking, describe);
  await expect(checkout.pay(booking, describe)).rejects.toThrow(Told);
  await vi.advanceTimersByTimeAsync(0);
  events.loaded(RESPONSE);
  backEnd.call.mockImplementation(() => new Promise((resolve) => setTimeout(() => resolve(PAID), 1000)));
  await vi.advanceTimersByTimeAsync(5500);
  expect(gatewayWindow.close).toHaveBeenCalled();
  await expect(checkout.pay(booking, describe)).rejects.toThrow(Told);

  await vi.runAllTimersAsync();
  expect(await first).toEqual(PAID.response);
  expect(checkout.running).toBe(false);
  expect(backEnd.perform).toHaveBeenCalledTimes(1);
});
