import type { LabEvent } from '../../records/report';
import { resultMark } from '../../services/lab-values';

export function hasRange({ Range: range }: LabEvent): boolean {
  return typeof range === 'string' && !['', '-', ' '].includes(range);
}

const FLAGS = { L: 'low', H: 'high', '': 'normal' } as const;

/** How the value lies to its range, as the laboratory says. */
export function flagOf(event: LabEvent): 'low' | 'high' | 'normal' | undefined {
  const mark = resultMark(event.Result_num, event['Normalcy Ind']);
  return mark !== undefined && hasRange(event) ? FLAGS[mark] : undefined;
}
