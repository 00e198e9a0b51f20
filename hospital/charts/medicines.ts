import type { PrescriptionItem } from '../../src/records/prescription.ts';
import { inDays, inMinutes } from '../dates.ts';

/** A medicine of a visit; `until` is its last day, counted from today. */
export interface PrescribedMedicine extends Omit<PrescriptionItem, 'startDateTime' | 'endDateTime'> {
  until: number;
}

/**
 * @param dose "1 tablet"
 * @param often as the hospital's system words it: "2 X DAILY"
 * @param how the times and quantities of a day, "08:00-1;20:00-1", or a text where there are none
 */
export function medicine(
  drugText: string,
  routeText: string,
  dose: string,
  often: string,
  until: number,
  how?: string,
  rest?: Partial<PrescriptionItem>,
): PrescribedMedicine {
  const [dosage, ...unit] = dose.split(' ');
  return {
    drugText,
    routeText,
    dosage,
    dosageUomDesc: unit.join(' '),
    frequencyText: often,
    // The system ends a list of times like this.
    dosageBreakdown: how && (/^\d\d:\d\d-/.test(how) ? `${how}; ` : how),
    cancelled: 'N',
    stopped: 'N',
    discontinuedDateTime: null,
    onHoldDate: null,
    until,
    ...rest,
  };
}

/** As the repository hands it out. What ends today ends later today, wherever the phone is. */
export function prescribed({ until, ...item }: PrescribedMedicine, startDateTime: string): PrescriptionItem {
  return { ...item, startDateTime, endDateTime: until ? inDays(until, '21:00:00') : inMinutes(5 * 60) };
}
