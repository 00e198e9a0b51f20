import type { Practitioner, Weekday } from '../src/records/content.ts';

export interface Slot {
  resourceId: string;
  facilityId: string;
  clinicCode: string;
  /** "YYYY-MM-DD". */
  date: string;
  /** "HH:mm". */
  time: string;
}

const WEEKDAYS: Weekday[] = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];

/** The hours of a doctor's clinics: the first one in the morning, the second one in the afternoon. */
const HOURS = [
  ['09:00', '09:30', '10:00', '10:30', '11:00', '11:30', '12:00'],
  ['14:00', '14:30', '15:00', '15:30', '16:00', '16:30'],
];

/** The doctors' free times; a booked one is gone until it is released. */
export class Calendar {
  private readonly booked = new Set<string>();

  /** The free times of each clinic on a day; a clinic without any is listed with none. */
  freeTimes(doctor: Practitioner, facilityId: string, date: string): Record<string, string[]> {
    const { daysAvailable, locationCharges } = doctor.schedulerControls;
    const day = new Date(`${date}T12:00Z`);
    const works = String(daysAvailable[WEEKDAYS[day.getUTCDay()]]) === 'true';
    const clinics = locationCharges.length ? locationCharges.map(({ locationCode }) => locationCode) : ['C1', 'C2'];
    return Object.fromEntries(
      clinics.map((clinicCode, clinic) => {
        const hours = works ? HOURS[clinic % HOURS.length] : [];
        const free = hours.filter(
          (time, index) =>
            !isTakenByOthers(day.getUTCDate(), clinic, index) &&
            !this.booked.has(keyOf({ resourceId: doctor.resourceId, facilityId, clinicCode, date, time })),
        );
        return [clinicCode, free];
      }),
    );
  }

  /** Answers false when somebody else has the time already. */
  book(slot: Slot): boolean {
    const key = keyOf(slot);
    if (this.booked.has(key)) return false;
    this.booked.add(key);
    return true;
  }

  release(slot: Slot) {
    this.booked.delete(keyOf(slot));
  }
}

const keyOf = ({ resourceId, facilityId, clinicCode, date, time }: Slot) =>
  [resourceId, facilityId, clinicCode, date, time].join(' ');

/** The second clinic is full on every third day, both are on the 7th, 14th, 21st and 28th. */
function isTakenByOthers(day: number, clinic: number, index: number) {
  if (day % 7 === 0 || (clinic === 1 && day % 3 === 0)) return true;
  return (day + index) % 4 === 0;
}
