import type { LabEvent } from '../../records/report';

/** The measured value; machines leave out the zero before the point. What is no number shows as nothing. */
export function valueText(value: LabEvent['Result_num']): string {
  if (value == null || Number.isNaN(Number(value))) return '';
  return String(value).replace(/^\s*-?(?=\.)/, '$&0');
}

export function hasRange({ Range: range }: LabEvent): boolean {
  return typeof range === 'string' && !['', '-', ' '].includes(range);
}

const FLAGS = { L: 'low', H: 'high', '': 'normal' } as const;

/** How the value lies to its range, as the laboratory says. */
export function flagOf(event: LabEvent): 'low' | 'high' | 'normal' | undefined {
  const flag = event['Normalcy Ind'];
  return flag !== undefined && hasRange(event) ? FLAGS[flag] : undefined;
}
