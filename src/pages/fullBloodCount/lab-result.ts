import type { LabEvent } from '../../records/report';
import { markText, resultMark } from '../../values/lab-values';
import { writtenText } from '../../values/written-text';

export const hasRange = ({ Range: range }: LabEvent) => !['', '-'].includes(writtenText(range));

type Flag = 'low' | 'high' | 'normal';
const FLAGS: Partial<Record<string, Flag>> = { L: 'low', H: 'high', '': 'normal' };

const markOf = (event: LabEvent) => resultMark(event.Result_num, event['Normalcy Ind'], event.Range);

/** How the value lies to its range, as the laboratory says. */
export const flagOf = (event: LabEvent) => (hasRange(event) ? FLAGS[markOf(event) ?? 'none'] : undefined);

/** The laboratory's mark as written where no icon tells it: "HH", and "H" without a range. */
export const warningOf = (event: LabEvent) => (flagOf(event) ? '' : markText(markOf(event)));
