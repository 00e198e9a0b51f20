/** What the calendar of a doctor hands on: a chosen time, or a day on which an appointment is asked for. */
export type BookingSelection = SlotSelection | RequestSelection | RequestFormSelection;

interface Selection {
  /** "YYYY-MM-DD". */
  dateId: string;
  /** The doctor's `resourceId`. */
  resId: string;
  fId: string;
  /** The appointment that is being changed; null for a new one. */
  oldRef: string | null;
  /** The hospital number of the patient whose appointment is being changed. */
  olduhid?: string;
}

/** A free time for `DrConfirmation` to book. */
export interface SlotSelection extends Selection {
  type: 'C';
  /** "HH:mm", as the schedule service gave it. */
  timeId: string;
  clinicCode: string;
  /** "PAID" when the appointment that is being changed has been paid. */
  payStatus?: string;
}

/** A day for `DrConfirmation` to request. */
export interface RequestSelection extends Selection {
  type: 'R';
  timeId: null;
  /** Where the doctor receives requests. */
  reqEmailId?: string;
}

/** A day for `DrRequest` to request, also for a patient who isn't registered yet. */
export interface RequestFormSelection extends Selection {
  reqEmailId?: string;
  /** The days to choose from, ascending. */
  availDates: string[];
}

/** What the hospital gets to know when an appointment is requested. */
export interface AppointmentRequest {
  sendToEmail?: string;
  facilityId: string;
  facilityName: string;
  /** The account's owner, not the patient. */
  personName?: string;
  personId?: string | null;
  patientPersonId: string;
  practitionerName: string;
  practitionerId?: string;
  specialityName: string;
  patientName: string;
  patientUhid: string;
  mobile?: string;
  email?: string;
  dob: string;
  gender: string;
  preferredAppointmentDate: string;
  appointmentNumber: string | null;
}

/** What the hospital needs to book a time; with an `appointmentNumber`, to move that appointment to it. */
export interface AppointmentBooking {
  resourceId: string;
  /** The account. */
  personId?: string | null;
  patientPersonId: string;
  uhid: string;
  facilityId: string;
  clinicCode?: string;
  /** "YYYY-MM-DD". */
  date: string;
  /** "HH:mm". */
  time: string | null;
  /** The patient's, twice: the account's owner isn't named. */
  personName: string;
  dob?: string;
  gender: string;
  appointmentNumber?: string;
  localeCode?: string;
  practitionerName: string;
  specialityName: string;
  patientName: string;
}

/** A booked appointment. */
export interface BookingResult {
  /** ISO 8601; without a zone it is the phone's local time. */
  appointmentDateTime?: string;
  apptRefNumber?: string | number;
}
