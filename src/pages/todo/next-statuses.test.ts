import { expect, test } from 'vitest';
import type { CarePlanTask } from '../../records/task';
import { getAvailStatus } from './next-statuses';

const task = (way: string[], currentStatus: string | number, statusOnCompletion = 'D3') =>
  ({
    currentStatus,
    statusOnCompletion,
    applicableStatus: way.map((code) => ({ code, name: code, seqNo: Number(code.at(-1)) })),
  }) as CarePlanTask;

test.each<[string, CarePlanTask, string[]]>([
  ['the next step', task(['A1', 'B2', 'D3'], 'A1'), ['B2']],
  ['alternatives at the next step', task(['A1', 'B2', 'C2', 'D3'], 'A1'), ['B2', 'C2']],
  ['another status at the same step', task(['A1', 'B1', 'D3'], 'A1'), ['B1']],
  ['the step that the hospital names first', task(['A1', 'D3', 'B2'], 'A1'), ['D3']],
  ['nothing once it is done', task(['A1', 'D3', 'E4'], 'D3'), []],
  ['nothing from a status that is unknown', task(['A1'], 'X'), []],
  ['nothing without a way', { currentStatus: 'A1', applicableStatus: {} } as CarePlanTask, []],
])('a task can go to %s', (_, one, codes) => expect(getAvailStatus(one).map(({ code }) => code)).toEqual(codes));
