import type { ServiceRequestBody } from '../../src/records/offer.ts';
import { failure, success, type Call, type Operations } from '../operation.ts';
import { requireLinked } from '../patients.ts';
import { addRequest } from '../requests.ts';

type OfferRequest = Pick<Call<ServiceRequestBody>, 'account' | 'body'>;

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

export function takeRequest(request: OfferRequest, payment?: Payment) {
  const objection = objectionTo(request);
  if (objection) return failure(objection);
  addRequest(request.account, 'SERVICE', { ...request.body, ...payment });
  return success();
}

/** Why the hospital won't take the request; nothing if it will. Asked before any money is taken. */
export function objectionTo({ account, body }: OfferRequest): string | undefined {
  const { description, patientId, patientName, preferredDate } = body;
  if (patientId) requireLinked(account, patientId);
  if (!patientName.trim()) return 'Please tell us the patient’s name.';
  if (!preferredDate) return 'This offer has ended. Please call us, and we will find another one for you.';
  const isKnown = account.requests.some(
    ({ reqBody }) =>
      reqBody?.description === description &&
      reqBody?.patientName === patientName &&
      reqBody?.preferredDate === preferredDate,
  );
  return isKnown ? 'We have this request already and will contact you soon.' : undefined;
}
