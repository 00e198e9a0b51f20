/*
 * Adds a request to the end of an account's list or takes one out by its id, changing the account
 * itself.
 */
import { randomInt } from 'node:crypto';
import type { ServiceRequest } from '../src/records/request.ts';
import type { Account } from './accounts.ts';
import { Refusal } from './operation.ts';

/** Keeps what somebody has asked for as it was sent. */
export function addRequest(account: Account, reqType: ServiceRequest['reqType'], reqBody: unknown, made = new Date()) {
  const dttm = made.toISOString();
  // The upper bound is excluded, so the number has six digits, 100000 to 999999.
  const reqId = `SR${randomInt(100_000, 1_000_000)}`;
  account.requests.push({ reqId, reqType, reqBody: reqBody as ServiceRequest['reqBody'], dttm, addedDate: dttm });
}

export function removeRequest(account: Account, requestId: string) {
  const others = account.requests.filter(({ reqId }) => reqId !== requestId);
  // Equal lengths mean that nothing was filtered out, so an unknown id is refused before the list
  // is replaced.
  if (others.length === account.requests.length) throw new Refusal('We don’t know this request.', 404);
  account.requests = others;
}
