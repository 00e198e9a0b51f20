import type { UpcomingAppointment } from '../../src/records/appointment.ts';
import type { AppointmentBooking, BookingResult } from '../../src/records/booking.ts';
import { slotOf } from '../bookings.ts';
import { failure, Refusal, success, type Call, type Operations } from '../operation.ts';
import { requireLinked } from '../patients.ts';
import type { State } from '../state.ts';

export const booking = {
  confirm(call: Call<AppointmentBooking>, state) {
    return book(call, state);
  },

  change(call: Call<AppointmentBooking>, state) {
    const { bookings, calendar } = state;
    const account = call.account.personId;
    const old = bookings.find(account, String(call.body.appointmentNumber));
    if (!old) return failure('This appointment is no longer there. Please look at your appointments.');
    const { transactionNo, paymentDetail } = old;
    const reply = book(call, state, { transactionNo, paymentDetail });
    if (reply.status === 'SUCCESS') {
      calendar.release(slotOf(old));
      bookings.remove(account, old.appointmentId);
    }
    return reply;
  },
} satisfies Operations;

type Payment = Pick<UpcomingAppointment, 'transactionNo' | 'paymentDetail'>;

export function book({ account, body }: Call<AppointmentBooking>, { bookings, calendar }: State, payment?: Payment) {
  const { resourceId, facilityId, clinicCode, date, time, uhid, patientPersonId, patientName } = body;
  requireLinked(account, uhid);
  if (!date || !time || !clinicCode) throw new Refusal('Please choose a time.');
  if (!calendar.book({ resourceId, facilityId, clinicCode, date, time }))
    return failure('Somebody has just taken this time. Please go back and choose another one.');
  const { appointmentId, appointmentDateTime } = bookings.add(account.personId, {
    appointmentDateTime: `${date}T${time}:00`,
    personName: patientName,
    personId: patientPersonId,
    uhid,
    resourceId,
    facilityId,
    clinicCode,
    ...payment,
  });
  return success<BookingResult>({ appointmentDateTime, apptRefNumber: appointmentId });
}
