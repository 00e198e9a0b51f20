import type { Labels } from '../../records/labels';
import type { Visit } from '../../records/visit';
import { dateText, localDate } from '../../values/dates';

/** The stay at the hospital that still goes on. Only the latest visit can be one. */
export function currentStay([latest]: Visit[]): Visit | undefined {
  return latest?.patientClass === 'IP' && !latest.dischargeDate ? latest : undefined;
}

/** How long a stay is meant to last, in whole days: "3rd", in Arabic "3". Nothing for less than a day. */
export function getStayDay({ admnDate, expectedDischargeDate }: Partial<Visit>, language?: string): string {
  const admission = localDate(admnDate);
  const days = admission && localDate(expectedDischargeDate)?.diff(admission, 'day');
  if (!days) return '';
  return language === 'ar' ? String(days) : ordinal_suffix_of(days);
}

function ordinal_suffix_of(number: number): string {
  const isTeen = [11, 12, 13].includes(number % 100);
  return `${number}${(!isTeen && ['', 'st', 'nd', 'rd'][number % 10]) || 'th'}`;
}

/** "Ward 4", "Room: 12" and "Bed: B", each in its pieces: they may be in different languages. */
export function getLocationName({ location, assignedRoom, assignedBed }: Partial<Visit>, labels: Labels): string[][] {
  const room = assignedRoom && [`${labels.lbl_room}:`, assignedRoom];
  const bed = assignedBed && [`${labels.lbl_bed}:`, assignedBed];
  return [location && [location], room, bed].filter((part) => !!part);
}

export const getCurrentDischargeDate = dateText('ddd, DD MMM YYYY h:mm\u00a0A');
export const getEstimatedDischargeDate = dateText('ddd, DD MMM YYYY');
