import type { LabEvent } from '../../records/report';
import { resultNumber, resultText } from '../../services/lab-values';

export function hasRange({ Range: range }: LabEvent): boolean {
  return typeof range === 'string' && !['', '-', ' '].includes(range);
}

const FLAGS = { L: 'low', H: 'high', '': 'normal' } as const;

/** How the value lies to its range, as the laboratory says. No mark on "Positive" doesn't make it normal. */
export function flagOf(event: LabEvent): 'low' | 'high' | 'normal' | undefined {
  const { Result_num: result, 'Normalcy Ind': mark } = event;
  if (mark === undefined || !hasRange(event) || !resultText(result)) return undefined;
  return mark === '' && resultNumber(result) === undefined ? undefined : FLAGS[mark];
}
