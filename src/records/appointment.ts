import type { StringFlag } from './content';

/** A booked appointment, as the list of upcoming ones holds it. */
export interface UpcomingAppointment {
  appointmentId: string;
  /** Without a zone it is the phone's local time. */
  appointmentDateTime: string;
  personName: string;
  /** The patient's own person id, not the account's. */
  personId: string;
  uhid: string;
  resourceId: string;
  facilityId: string;
  clinicCode?: string;
  transactionNo?: string;
  checkedIn: StringFlag;
  checkInAllowed: StringFlag;
  changeAllowed: StringFlag;
  cancelAllowed: StringFlag;
  paymentDetail?: { status?: string; reference?: string };
  /** There once the appointment is checked in. */
  visitStatus?: VisitStatus;
}

/** The receipt of a check-in. */
export interface VisitStatus {
  billNo?: string;
  receiptNo?: string;
  receiptAmount?: string | number;
  encounterId?: string | number | null;
}
