import dayjs from 'dayjs';
import { localDate } from '../../values/dates';

/** What the schedule service answers: by date and clinic, times like "09:00,09:30,". */
export interface Availability {
  facilityId: string;
  slots?: Record<string, ClinicHours | null> | null;
}

/** A clinic may have none at all. */
type ClinicHours = Record<string, string | null>;

export interface ClinicTimes {
  id: string;
  /** "HH:mm". */
  value: string[];
}

/**
 * The clinics that have free times on a day, the one with the earliest first: phones bring them in any order.
 * @param hoursAhead how long before its time an appointment has to be booked.
 */
export function freeTimes(clinics: ClinicHours, date: string, hoursAhead: number): ClinicTimes[] {
  const earliest = dayjs().add(hoursAhead * 60, 'minute');
  const isToday = dayjs().format('YYYY-MM-DD') === date;
  return Object.entries(clinics)
    .map(([id, times]) => ({
      id,
      value: (times ?? '')
        .split(',')
        .filter((time) => time && !(isToday && localDate(`${date}T${time}`)?.isBefore(earliest))),
    }))
    .filter(({ value }) => value.length)
    .sort((one, other) => (rank(one) < rank(other) ? -1 : 1));
}

const rank = ({ id, value: [first] }: ClinicTimes) => `${first} ${id}`;
