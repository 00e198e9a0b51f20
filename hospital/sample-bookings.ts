/*
 * Fills a new Bookings with appointments for four patients under two accounts, PER1 and PER2. The
 * times are counted from the moment of the call, so they fit the clock whenever it runs. Each
 * booking is put together from a patient, a place, a resourceId and a time.
 */
import { Bookings } from './bookings.ts';
import { inDays, inMinutes } from './dates.ts';

const amal = { personName: 'Amal Karim', personId: 'LP1', uhid: 'U1' };
const sami = { personName: 'Mr. Sami Karim', personId: 'LP2', uhid: 'U2' };
const daniel = { personName: 'Daniel Brooks', personId: 'LP3', uhid: 'U3' };
const grace = { personName: 'Mrs. Grace Brooks', personId: 'LP4', uhid: 'U4' };
const central = { facilityId: 'F1', clinicCode: 'C1' };
const palmGarden = { facilityId: 'F3', clinicCode: 'C1' };

/** Appointments around now, so that the time to check in, to change and to cancel can be seen open and over. */
export function sampleBookings(): Bookings {
  const bookings = new Bookings();
  // One value for three bookings, so they fall at the same moment in both accounts.
  const soon = inMinutes(45);
  bookings.add('PER1', { ...amal, ...central, resourceId: 'R106', appointmentDateTime: soon });
  bookings.add('PER1', { ...sami, ...palmGarden, resourceId: 'R112', appointmentDateTime: soon });
  bookings.add('PER1', { ...sami, ...central, resourceId: 'R103', appointmentDateTime: inMinutes(10 * 60) });
  bookings.add('PER1', { ...amal, ...central, resourceId: 'R101', appointmentDateTime: inDays(4, '10:30') });

  const seenNow = bookings.add('PER2', {
    ...daniel,
    ...central,
    resourceId: 'R107',
    appointmentDateTime: inMinutes(0),
  });
  // checkedIn is the text 'true', not a boolean, and the visit's number stands in visitStatus.
  seenNow.checkedIn = 'true';
  seenNow.visitStatus = { billNo: 'B104417', receiptNo: 'RC88120', receiptAmount: 0, encounterId: 'V52077' };
  bookings.add('PER2', { ...grace, ...central, resourceId: 'R108', appointmentDateTime: soon });
  const paymentDetail = { status: 'PAID', reference: 'GW104417' };
  // Only this booking is given a transactionNo and a paymentDetail here. Its time is added in the
  // next line.
  const paid = { ...daniel, ...central, resourceId: 'R106', transactionNo: 'MP20260117', paymentDetail };
  bookings.add('PER2', { ...paid, appointmentDateTime: inDays(6, '09:00') });
  return bookings;
}
