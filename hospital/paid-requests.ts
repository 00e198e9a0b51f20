import type { PaymentPurpose } from '../src/records/payment.ts';
import { success, type Call, type Operation } from './operation.ts';

/**
 * What the hospital does once a payment has gone through: the operation that does the same without payment.
 * The payment's record gets the `data` of its answer.
 */
export const paidRequests: Partial<Record<PaymentPurpose, Operation>> = {
  DEPOSIT({ body }: Call<{ patientId: string; amount: string }>, { deposits }) {
    deposits.set(body.patientId, (deposits.get(body.patientId) ?? 0) + Number(body.amount));
    return success();
  },
};
