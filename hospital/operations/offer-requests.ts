import type { ServiceRequestBody } from '../../src/records/offer.ts';
import { failure, Refusal, success, type Call, type Operations } from '../operation.ts';
import { requireLinked } from '../patients.ts';
import { addRequest } from '../requests.ts';

/** What was paid for an offer, and the payment's number. */
interface Payment {
  amount: string | number;
  gatewayRefNo: string;
}

export const offerRequests = {
  request(call: Call<ServiceRequestBody>) {
    return takeRequest(call);
  },
} satisfies Operations;

export function takeRequest({ account, body }: Call<ServiceRequestBody>, payment?: Payment) {
  const { description, patientId, patientName, preferredDate } = body;
  if (patientId) requireLinked(account, patientId);
  if (!patientName.trim()) throw new Refusal('Please tell us the patient’s name.');
  if (!preferredDate) return failure('This offer has ended. Please call us, and we will find another one for you.');
  const isKnown = account.requests.some(
    ({ reqBody }) =>
      reqBody?.description === description &&
      reqBody?.patientName === patientName &&
      reqBody?.preferredDate === preferredDate,
  );
  if (isKnown) return failure('We have this request already and will contact you soon.');
  addRequest(account, 'SERVICE', { ...body, ...payment });
  return success();
}
