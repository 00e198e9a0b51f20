/*
 * Lists, checks in and cancels the appointments of the signed-in account. Check-in settles an open
 * fee from the deposit, marks the appointment and opens a visit in the patient's chart; cancelling
 * returns what was paid and frees the slot. Both look the appointment up first and work out money
 * through `feeOf`.
 */
import { randomInt } from 'node:crypto';
import type { UpcomingAppointment, VisitStatus } from '../../src/records/appointment.ts';
import type { Account } from '../accounts.ts';
import { slotOf } from '../bookings.ts';
import { consultingRoom, placeName } from '../charts/consulting-room.ts';
import { inDays, timeNow } from '../dates.ts';
import { feedbackOn } from '../forms/feedback.ts';
import { failure, Refusal, success, type Call, type Operations } from '../operation.ts';
import type { State } from '../state.ts';

export const appointments = {
  getupcoming({ account }, { bookings }) {
    return success({ appointments: bookings.of(account.personId) });
  },

  /** Takes what isn't paid yet out of the patient's deposit, where the hospitals keep deposits. */
  checkin({ account, body }: Call<{ apptRefNumber: string }>, state) {
    const appointment = find(state, account.personId, body.apptRefNumber);
    // Stands before any payment, so that checking in again neither charges twice nor adds a second
    // visit.
    if (appointment.checkedIn === 'true') return failure('This appointment is checked in already.');
    const { resourceId, facilityId, clinicCode, uhid, paymentDetail } = appointment;
    const fee = feeOf(state, resourceId, facilityId, clinicCode);
    // Without deposits in the configuration, check-in goes ahead and leaves the payment status as
    // it is.
    if (fee && paymentDetail?.status !== 'PAID' && state.content.configuration.features.depositWallet) {
      const deposit = state.deposits.get(uhid) ?? 0;
      // Returns before anything has changed. A deposit equal to the fee is enough: 200 for a fee
      // of 200 leaves 0.
      if (deposit < fee) return failure('The deposit doesn’t cover the fee.');
      state.deposits.set(uhid, deposit - fee);
      appointment.paymentDetail = { status: 'PAID', reference: '' };
    }
    appointment.checkedIn = 'true';
    appointment.visitStatus = {
      billNo: `B${randomInt(100_000, 1_000_000)}`,
      receiptNo: `RC${randomInt(10_000, 100_000)}`,
      receiptAmount: fee,
      encounterId: `V${randomInt(10_000, 100_000)}`,
    } satisfies VisitStatus;
    // Has to follow the new `visitStatus`, from which the visit takes its `encounterId`.
    openVisit(state, account, appointment);
    return success(appointment.visitStatus);
  },

  /** What has been paid goes back to the patient's deposit. */
  cancel({ account, body }: Call<{ appointmentNumber: string }>, state) {
    const appointment = find(state, account.personId, body.appointmentNumber);
    const { uhid, resourceId, facilityId, clinicCode, transactionNo = '', paymentDetail } = appointment;
    if (paymentDetail?.status === 'PAID') {
      // The amount of the recorded transaction counts; where none is found, the doctor's present
      // fee stands in.
      const paid = state.transactions.get(transactionNo)?.amount ?? feeOf(state, resourceId, facilityId, clinicCode);
      state.deposits.set(uhid, (state.deposits.get(uhid) ?? 0) + paid);
    }
    state.bookings.remove(account.personId, appointment.appointmentId);
    // The slot can be booked again from here on.
    state.calendar.release(slotOf(appointment));
    return success();
  },
} satisfies Operations;

function find({ bookings }: State, account: string, id: string) {
  const appointment = bookings.find(account, id);
  if (!appointment) throw new Refusal('We don’t know this appointment. It may have been cancelled.', 404);
  return appointment;
}

/** Whoever has checked in is at the hospital: from now on the visit stands among the patient's others. */
function openVisit(state: State, account: Account, { uhid, resourceId, facilityId, visitStatus }: UpcomingAppointment) {
  const { visits, feedback } = state.charts.of(uhid);
  const encounterId = String(visitStatus?.encounterId);
  // Starts with an empty form, under the same id as the visit.
  feedback.set(encounterId, feedbackOn());
  // Puts the newest visit first.
  visits.unshift({
    encounterId,
    patientId: uhid,
    ...consultingRoom(resourceId, state.content.facilityServices.facilities),
    facilityId,
    facilityName: placeName(facilityId),
    patientClass: 'OP',
    admnDate: inDays(0, timeNow()).replace('T', ' '),
    mobileNumber: account.mobile,
  });
}

/** In whole units; 0 for a doctor who isn't paid online. */
function feeOf({ content }: State, doctor: string, facilityId: string, clinic?: string): number {
  const facility = content.facilityServices.facilities.find((one) => one.facilityId === facilityId);
  const controls = facility?.practitioners.find(({ resourceId }) => resourceId === doctor)?.schedulerControls;
  if (controls?.payableOnline !== 'true') return 0;
  // Used only when the doctor charges by clinic; otherwise the single `charge` applies.
  const perClinic = controls.locationCharges.find(({ locationCode }) => locationCode === clinic)?.charges;
  return Number(controls.practChargesLoc === 'true' ? perClinic : controls.charge);
}
