import type { ServiceRequest } from '../../records/request';
import { localDate } from '../../values/dates';
import { groupBy } from '../../values/group-by';
import { sortedBy } from '../../values/sorted-by';
import { timeAgo } from '../../values/time-ago';

/** Requests of about the same age: "3 days ago". */
interface RequestGroup {
  id: string;
  value: ServiceRequest[];
}

/** The newest first; a request without a readable time comes last. */
export function groupResult(requests: ServiceRequest[]): RequestGroup[] {
  return groupBy(sortedBy(requests, timeSince), ageOf).map((value) => ({ id: ageOf(value[0]), value }));
}

/** Nothing without a readable time: what stands there shows in the request's card. */
const ageOf = ({ dttm }: ServiceRequest) => timeAgo(localDate(dttm));

const timeSince = ({ dttm }: ServiceRequest) => -(localDate(dttm)?.valueOf() ?? 0);
