import { randomUUID } from 'node:crypto';
import type { Account } from './accounts.ts';

/** Something that a person has asked the hospital for. */
export interface ServiceRequest {
  reqId: string;
  reqType: 'SOS' | 'SERVICE' | 'APPT' | 'ENQ';
  /** As it was sent. */
  reqBody: unknown;
  dttm: string;
  addedDate: string;
}

export function addRequest(account: Account, reqType: ServiceRequest['reqType'], reqBody: unknown) {
  const now = new Date().toISOString();
  account.requests.push({ reqId: randomUUID(), reqType, reqBody, dttm: now, addedDate: now });
}
