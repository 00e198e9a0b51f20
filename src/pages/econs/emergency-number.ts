import type { Facility } from '../../records/content';

/**
 * Whom to call in an emergency. An international number may stand there without its plus; a short one like 998 is the
 * country's own.
 */
export function emergencyNumber(facility: Facility | undefined): string | undefined {
  const number = facility?.directory.findLast(({ type }) => type === 'EMR')?.number;
  return number && String(number).replace(/^(?=[1-9][\d\s]{6})/, '+');
}
