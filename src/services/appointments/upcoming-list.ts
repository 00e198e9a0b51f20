import dayjs from 'dayjs';
import type { UpcomingAppointment } from '../../records/appointment';
import type { AppointmentBooking, BookingResult } from '../../records/booking';
import { dateText, localDate } from '../../values/dates';
import { type Id, sameId } from '../../values/lookups';

/** What tells one booking from another before it has a number. */
export type BookedTime = Pick<UpcomingAppointment, 'uhid' | 'facilityId' | 'resourceId' | 'appointmentDateTime'>;

export const bookedTime = ({ uhid, facilityId, resourceId, date, time }: AppointmentBooking): BookedTime => ({
  uhid,
  facilityId,
  resourceId,
  appointmentDateTime: `${date}T${time}`,
});

export const PAID = { paymentDetail: { status: 'PAID' } };

const toTheMinute = dateText('YYYY-MM-DD HH:mm');

/** Without its offset: a free time is on the hospital's clock, which may not be the phone's. */
const atHospital = (time: string | undefined) => toTheMinute(time?.replace(/[+-]\d\d:?\d\d$/, ''));

const withId = (id: Id) => (appointment: UpcomingAppointment) => sameId(appointment.appointmentId, id);

const isAt = (wanted: BookedTime) => (appointment: UpcomingAppointment) =>
  sameId(appointment.uhid, wanted.uhid) &&
  sameId(appointment.facilityId, wanted.facilityId) &&
  sameId(appointment.resourceId, wanted.resourceId) &&
  [toTheMinute, atHospital].some(
    (read) => read(appointment.appointmentDateTime) === toTheMinute(wanted.appointmentDateTime),
  );

/** The booking, if the list has it. One that was to be moved there must have gone from its old time. */
export function findBooked(list: UpcomingAppointment[], wanted: AppointmentBooking) {
  const booked = list.find(isAt(bookedTime(wanted)));
  const isLeft = list.some((appointment) => withId(wanted.appointmentNumber)(appointment) && appointment !== booked);
  if (!booked || isLeft) return undefined;
  const { appointmentDateTime, appointmentId: apptRefNumber } = booked;
  return { data: { appointmentDateTime, apptRefNumber } satisfies BookingResult };
}

/** A cancelled appointment isn't listed any more; but one that is over may not be either. */
export function isCancelled(
  list: UpcomingAppointment[],
  { appointmentId, appointmentDateTime }: UpcomingAppointment,
): boolean {
  const isOver = localDate(appointmentDateTime)?.isBefore(dayjs());
  return !isOver && !list.some(withId(appointmentId));
}

export function findCheckedIn(list: UpcomingAppointment[], { appointmentId }: UpcomingAppointment) {
  const listed = list.find(withId(appointmentId));
  return listed?.checkedIn === 'true' ? { data: listed.visitStatus } : undefined;
}

/** What may be done with a new appointment only the hospital's own list tells. */
const UNKNOWN = {
  checkedIn: 'false',
  checkInAllowed: 'false',
  changeAllowed: 'false',
  cancelAllowed: 'false',
} as const;

/** The list with what has been booked, in place of the one that was moved. */
export function withBooked(
  list: UpcomingAppointment[],
  { appointmentNumber: oldRef, ...body }: AppointmentBooking,
  result: BookingResult | null | undefined,
  payment?: typeof PAID,
): UpcomingAppointment[] {
  const { patientPersonId: personId, patientName: personName, clinicCode } = body;
  const wanted = bookedTime(body);
  const { apptRefNumber = oldRef, appointmentDateTime = wanted.appointmentDateTime } = result ?? {};
  const isBooked = (one: UpcomingAppointment) => withId(apptRefNumber)(one) && isAt(wanted)(one);
  if (list.some(isBooked)) return list;

  const old = list.find(withId(oldRef));
  const facts = { ...wanted, appointmentDateTime, personId, personName, clinicCode, ...payment };
  const booked = { ...UNKNOWN, ...old, ...facts, appointmentId: String(apptRefNumber ?? '') };
  const byTime = ({ appointmentDateTime: one }: BookedTime, { appointmentDateTime: other }: BookedTime) =>
    toTheMinute(one).localeCompare(toTheMinute(other));
  return [...list.filter((one) => one !== old), booked].sort(byTime);
}

export const withoutCancelled = (list: UpcomingAppointment[], { appointmentId }: UpcomingAppointment) =>
  list.filter((one) => !withId(appointmentId)(one));

export const withCheckedIn = (
  list: UpcomingAppointment[],
  { appointmentId }: UpcomingAppointment,
  receipt: Partial<UpcomingAppointment>,
) => list.map((one) => (withId(appointmentId)(one) ? { ...one, ...receipt, checkedIn: 'true' as const } : one));
