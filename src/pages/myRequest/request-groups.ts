import type { ServiceRequest } from '../../records/request';
import { groupBy } from '../../services/group-by';
import { timeAgo } from '../../services/time-ago';
import { localDate } from '../resource/dates';

/** Requests of about the same age: "3 days ago". */
export interface RequestGroup {
  id: string;
  value: ServiceRequest[];
}

/** The newest first. */
export function groupResult(requests: ServiceRequest[]): RequestGroup[] {
  const groups = groupBy([...requests].sort(reqSort), ({ dttm }) => timeAgo(dttm));
  return groups.map((value) => ({ id: timeAgo(value[0].dttm), value }));
}

/** A request without a readable time comes last. */
function reqSort(one: ServiceRequest, other: ServiceRequest) {
  return timeOf(other) - timeOf(one);
}

const timeOf = ({ dttm }: ServiceRequest) => localDate(dttm)?.valueOf() ?? 0;
