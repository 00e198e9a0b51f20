import type { ServiceRequestBody } from '../../src/records/offer.ts';
import type { PaymentPurpose } from '../../src/records/payment.ts';
import { failure, success, type Call, type Operations } from '../operation.ts';
import { openTransaction } from '../payments.ts';
import { objectionTo } from './offer-requests.ts';

interface PaymentStart {
  amount: string | number;
  requestType: PaymentPurpose;
  request: object;
}

export const payments = {
  getDepositBalance({ account, body }: Call<{ patients: string }>, { deposits }) {
    const asked = account.linkedPatients.filter(({ uhid }) => body.patients === '0' || body.patients === uhid);
    return success(asked.map(({ uhid }) => ({ patientId: uhid, balance: (deposits.get(uhid) ?? 0).toFixed(2) })));
  },

  startTransaction({ account, base, body }: Call<PaymentStart>, state) {
    const amount = Number(body.amount);
    if (!(amount > 0)) return failure('There is nothing to pay.');
    const request = { body: body.request, account, base };
    const objection =
      body.requestType === 'SRVREQ' && objectionTo({ account, body: body.request as ServiceRequestBody });
    if (objection) return failure(objection);
    return success({
      transaction_id: openTransaction(state, { requestType: body.requestType, amount, request }),
    });
  },

  transactionDetail({ account, body }: Call<{ transactionId: string }>, { transactions }) {
    const transaction = transactions.get(body.transactionId);
    return transaction?.request.account === account ? transaction.detail : null;
  },
} satisfies Operations;
