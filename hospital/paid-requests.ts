/*
 * Maps the purpose of a payment to the work that follows it. Each entry gets the original call,
 * the shared state and the payment's details, and hands over to an ordinary operation or, for a
 * deposit, changes the balance itself.
 */
import type { AppointmentBooking } from '../src/records/booking.ts';
import type { ServiceRequestBody } from '../src/records/offer.ts';
import type { PaymentPurpose, TransactionDetail } from '../src/records/payment.ts';
import { success, type Call } from './operation.ts';
import { appointments } from './operations/appointments.ts';
import { book } from './operations/booking.ts';
import { linkedPatients } from './operations/linked-patients.ts';
import { takeRequest } from './operations/offer-requests.ts';
import type { State } from './state.ts';

/**
 * Taken from a method on purpose of typing: method parameters are checked loosely, so each entry
 * may declare its own body type for `Call`.
 */
type PaidRequest = { run(request: Call, state: State, payment: TransactionDetail): unknown }['run'];

/**
 * What the hospital does once a payment has gone through: the operation that does the same without payment.
 * The payment's record gets the `data` of its answer.
 */
export const paidRequests: Partial<Record<PaymentPurpose, PaidRequest>> = {
  APPTBK(request: Call<AppointmentBooking>, state, { transactionId, gatewayRefId }) {
    return book(request, state, {
      transactionNo: transactionId ?? undefined,
      paymentDetail: { status: 'PAID', reference: gatewayRefId ?? undefined },
    });
  },

  CHECKIN(request: Call<{ apptRefNumber: string }>, state, { transactionId, gatewayRefId }) {
    const appointment = state.bookings.find(request.account.personId, request.body.apptRefNumber);
    const paymentDetail = { status: 'PAID', reference: gatewayRefId ?? undefined };
    // Must come before `checkin`, which isn't handed the payment and gets only the request and the
    // state.
    if (appointment) Object.assign(appointment, { transactionNo: transactionId, paymentDetail });
    return appointments.checkin(request, state);
  },

  DEPOSIT({ body }: Call<{ patientId: string; amount: string }>, { deposits }) {
    // The amount arrives as text, and `Number` keeps `+` from joining strings: 100 and "50" make
    // 150. A patient without a deposit starts from 0.
    deposits.set(body.patientId, (deposits.get(body.patientId) ?? 0) + Number(body.amount));
    return success();
  },

  PATREGN: linkedPatients.registerNewPatient,

  SRVREQ(request: Call<ServiceRequestBody>, _state, { gatewayRefId }) {
    return takeRequest(request, { amount: request.body.charge ?? '', gatewayRefNo: gatewayRefId ?? '' });
  },
};
