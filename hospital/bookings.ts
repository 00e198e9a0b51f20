import { randomInt } from 'node:crypto';
import type { UpcomingAppointment } from '../src/records/appointment.ts';
import type { Slot } from './calendar.ts';

type Details = Pick<
  UpcomingAppointment,
  | 'appointmentDateTime'
  | 'personName'
  | 'personId'
  | 'uhid'
  | 'resourceId'
  | 'facilityId'
  | 'clinicCode'
  | 'transactionNo'
  | 'paymentDetail'
>;

/** The booked appointments of each account. */
export class Bookings {
  private readonly lists = new Map<string, UpcomingAppointment[]>();

  /** In order of time. */
  of(account: string): UpcomingAppointment[] {
    return this.lists.get(account) ?? [];
  }

  find(account: string, appointmentId: string) {
    return this.of(account).find((appointment) => appointment.appointmentId === appointmentId);
  }

  add(account: string, details: Details): UpcomingAppointment {
    const appointment: UpcomingAppointment = {
      appointmentId: `A${randomInt(100_000, 1_000_000)}`,
      checkedIn: 'false',
      checkInAllowed: 'true',
      changeAllowed: 'true',
      cancelAllowed: 'true',
      paymentDetail: { status: 'UNPAID', reference: '' },
      ...details,
    };
    const byTime = (one: UpcomingAppointment, other: UpcomingAppointment) =>
      one.appointmentDateTime.localeCompare(other.appointmentDateTime);
    this.lists.set(account, [...this.of(account), appointment].sort(byTime));
    return appointment;
  }

  remove(account: string, appointmentId: string) {
    this.lists.set(
      account,
      this.of(account).filter((appointment) => appointment.appointmentId !== appointmentId),
    );
  }
}

/** The time that an appointment takes from the doctor's calendar. */
export function slotOf(appointment: UpcomingAppointment): Slot {
  const { resourceId, facilityId, clinicCode = '', appointmentDateTime } = appointment;
  return {
    resourceId,
    facilityId,
    clinicCode,
    date: appointmentDateTime.slice(0, 10),
    time: appointmentDateTime.slice(11, 16),
  };
}
