import dayjs, { type Dayjs } from 'dayjs';
import type { PeriodFactor, PeriodUnit, TimeWindowPolicy } from '../../records/content';
import { localDate } from '../../values/dates';

const UNITS = { H: 'hour', M: 'minute', D: 'day' } as const;

/** Whether a window around an appointment is open; both its ends belong to it, and without a policy it never closes. */
export function isWindowOpen(policy: TimeWindowPolicy | undefined, appointmentTime: string, now = dayjs()): boolean {
  const start = localDate(appointmentTime);
  if (!policy || !start) return true;
  const { minPeriod, minPeriodUnit, minPeriodFactor, maxPeriod, maxPeriodUnit, maxPeriodFactor } = policy;
  const tooEarly = minPeriod !== '' && now.isBefore(shifted(start, minPeriod, minPeriodUnit, minPeriodFactor));
  const tooLate = maxPeriod !== '' && now.isAfter(shifted(start, maxPeriod, maxPeriodUnit, maxPeriodFactor));
  return !tooEarly && !tooLate;
}

/** A period, unit or direction that says nothing leaves the time as it is. */
function shifted(start: Dayjs, period?: string, unit?: PeriodUnit, factor?: PeriodFactor): Dayjs {
  const size = Number.parseInt(String(period), 10);
  const name = unit && UNITS[unit];
  if (!size || !name) return start;
  if (factor === 'BEFORE') return start.subtract(size, name);
  return factor === 'AFTER' ? start.add(size, name) : start;
}
