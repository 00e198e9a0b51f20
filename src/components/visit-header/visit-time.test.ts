import { expect, test } from 'vitest';
import type { Visit } from '../../records/visit';
import { visitTime } from './visit-time';

const stay = { patientClass: 'IP', admnDate: '2018-03-06 14:07' };

test.each<[string, Partial<Visit>, string | undefined, string]>([
  ['a visit', { patientClass: 'OP', admnDate: '2018-03-06 15:07' }, undefined, 'Tuesday, 03:07 pm'],
  ['a stay', { ...stay, dischargeDate: '2018-03-09 10:00' }, '2018-03-20', 'Tue, Mar 06 - Fri, Mar 09'],
  ['a stay that goes on', { ...stay, dischargeDate: null }, undefined, 'Tue, Mar 06'],
  ['the same where it is shown until today', { ...stay, dischargeDate: '' }, '2018-03-20', 'Tue, Mar 06 - Tue, Mar 20'],
  ['a stay that began nobody knows when', { ...stay, admnDate: undefined }, '2018-03-20', ''],
  ['another class', { patientClass: 'ip', admnDate: '2018-03-06 14:07' }, undefined, ''],
  ['no readable date', { patientClass: 'OP', admnDate: 'soon' }, undefined, 'soon'],
])('%s', (_, visit, openEnd, expected) => expect(visitTime(visit, openEnd).replaceAll('\u00a0', ' ')).toBe(expected));
