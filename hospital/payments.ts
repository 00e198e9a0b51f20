import { randomInt } from 'node:crypto';
import type { PaymentPurpose, TransactionDetail } from '../src/records/payment.ts';
import type { ServiceReply } from '../src/records/service.ts';
import { Refusal, type Call } from './operation.ts';
import { paidRequests } from './paid-requests.ts';
import type { State } from './state.ts';

export interface Transaction {
  requestType: PaymentPurpose;
  amount: number;
  /** The request to carry out, as if its payer had sent it without payment. */
  request: Call;
  detail: TransactionDetail & { transactionId: string };
}

/** The payment service's test cards and how a payment with each ends. */
export const cards: Record<string, { outcome: TransactionDetail['status']; text: string }> = {
  '4000 0000 0000 0001': { outcome: 'S', text: 'is accepted' },
  '4000 0000 0000 0002': { outcome: 'R', text: 'is refused by the bank' },
  '4000 0000 0000 0003': { outcome: 'F', text: 'fails on the way' },
  '4000 0000 0000 0004': { outcome: 'P', text: 'stays pending' },
};

export function openTransaction(state: State, transaction: Omit<Transaction, 'detail'>) {
  const transactionId = `MP${randomInt(10_000_000, 100_000_000)}`;
  const detail = { status: 'P' as const, requestType: transaction.requestType, transactionId };
  state.transactions.set(transactionId, { ...transaction, detail });
  return transactionId;
}

/** Charges a card and, where that succeeds, carries out what was paid for. A pending payment can still be charged. */
export async function charge({ detail, requestType, request }: Transaction, cardNumber: string, state: State) {
  if (detail.status !== 'P') return;
  const digits = cardNumber.replace(/\D/g, '');
  const card = Object.entries(cards).find(([number]) => number.replaceAll(' ', '') === digits)?.[1];
  detail.gatewayRefId = `GW${randomInt(100_000, 1_000_000)}`;
  detail.status = card?.outcome ?? 'R';
  if (detail.status !== 'S') return;
  detail.bankRefId = `BK${randomInt(100_000, 1_000_000)}`;
  try {
    const answer = (await paidRequests[requestType]?.(request, state, detail)) as ServiceReply | undefined;
    if (answer?.status === 'SUCCESS') detail.response = answer.data;
    else detail.status = 'F';
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    detail.status = 'F';
  }
}
