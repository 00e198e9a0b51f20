import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import type { Practitioner, SchedulerControls } from '../../records/content';
import { Fees } from './fees';

const doctor = (controls: Partial<SchedulerControls>) =>
  ({ resourceId: 'R1', schedulerControls: { daysAvailable: {}, ...controls } }) as Practitioner;

function fees(...facilities: Practitioner[][]) {
  const serviceList = facilities.map((practitioners, index) => ({ facilityId: `F${index + 1}`, practitioners }));
  TestBed.overrideProvider(Resource, { useValue: { serviceList } });
  return TestBed.inject(Fees);
}

test.each<[string, Partial<SchedulerControls>, number | undefined]>([
  ['one fee for all clinics', { charge: '350.75' }, 350],
  ['thousands', { charge: '1,500.00' }, 1500],
  ['no number', { charge: 'on request' }, undefined],
  ['nothing to pay', { charge: '0' }, undefined],
  [
    'the fee of the clinic, the later entry',
    {
      practChargesLoc: 'true',
      charge: '100',
      locationCharges: [
        { locationCode: 'C1', charges: '300' },
        { locationCode: 'C2', charges: '450' },
        { locationCode: 'C2', charges: '500' },
      ],
    },
    500,
  ],
  [
    'none for this clinic',
    { practChargesLoc: 'true', charge: '100', locationCharges: [{ locationCode: 'C1', charges: '300' }] },
    undefined,
  ],
])('%s', (_case, controls, amount) => {
  const fee = fees([doctor({ payableOnline: 'true', ...controls })]).find('R1', 'F1', 'C2');
  expect(fee).toEqual({ payableOnline: true, amount });
});

test('only the text "true" makes a doctor payable online', () => {
  const payableOnline = true as unknown as string;
  expect(fees([doctor({ payableOnline, charge: '300' })]).find('R1', 'F1', 'C1')).toEqual({ payableOnline: false });
});

test('a doctor of several facilities costs what the chosen one takes', () => {
  const [first, second] = ['300', '700'].map((charge) => doctor({ payableOnline: 'true', charge }));
  const service = fees([first], [second], []);
  expect(service.find('R1', 'F1', 'C1').amount).toBe(300);
  expect(service.find('R1', 'F2', 'C1').amount).toBe(700);
  expect(service.find('R1', 'F3', 'C1').payableOnline).toBe(false);
  expect(service.find('R1', 'F3', 'C1', [first, second]).amount).toBe(700);
});
