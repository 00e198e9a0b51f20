import { expect, test } from 'vitest';
import type { UpcomingAppointment } from '../../records/appointment';
import type { AppointmentBooking } from '../../records/booking';
import { findBooked, withBooked } from './upcoming-list';

const anna = { facilityId: 'F1', resourceId: 'R101' };
const listed = (appointmentId: string, uhid: string, time: string) =>
  ({ ...anna, appointmentId, uhid, appointmentDateTime: `2027-03-08T${time}:00` }) as UpcomingAppointment;
const booking = (time: string, appointmentNumber?: string) =>
  ({ ...anna, uhid: 'U1', date: '2027-03-08', time, appointmentNumber }) as AppointmentBooking;

const list = [listed('A1', 'U1', '09:30'), listed('A2', 'U2', '10:00'), listed('A3', 'U1', '11:00')];

test.each([
  ['booked', booking('09:30'), 'A1'],
  ['taken by a relative', booking('10:00'), undefined],
  ['moved, under its old number', booking('11:00', 'A3'), 'A3'],
  ['moved, under a new one', booking('11:00', 'A0'), 'A3'],
  ['not moved to where another one stands', booking('09:30', 'A3'), undefined],
])('a time that is %s', (_case, wanted, number) => {
  expect(findBooked(list, wanted)?.data.apptRefNumber).toBe(number);
});

test.each(['+04:00', '-05:00'])('wherever the phone is, it finds what it has booked in a list with %s', (offset) => {
  const withOffset = { ...list[0], appointmentDateTime: `${list[0].appointmentDateTime}${offset}` };
  expect(findBooked([withOffset], booking('09:30'))).toBeDefined();
});

test.each([
  ['a new one stands at its time', booking('10:30'), 'A4', ['A1', 'A2', 'A4', 'A3']],
  ['a moved one leaves its old time', booking('10:30', 'A1'), 'A4', ['A2', 'A4', 'A3']],
  ['one that is listed already stays as it is', booking('09:30'), 'A1', ['A1', 'A2', 'A3']],
])('in the stored list, %s', (_case, booked, apptRefNumber, numbers) => {
  expect(withBooked(list, booked, { apptRefNumber }).map(({ appointmentId }) => appointmentId)).toEqual(numbers);
});
