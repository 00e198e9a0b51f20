import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import type { UpcomingAppointment } from '../../records/appointment';
import { AppointmentsCopy } from './appointments-copy';

test('a list that was read before a change doesn’t undo it', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: Resource, useValue: { personId: 'PER1' } }] });
  const copy = TestBed.inject(AppointmentsCopy);
  const list = ['A1', 'A2'].map((appointmentId) => ({ appointmentId }) as UpcomingAppointment);
  copy.writer()(list);
  const write = copy.writer();
  await copy.change('PER1', (appointments) => appointments.slice(1));
  write(list);
  expect(await copy.read()).toEqual([{ appointmentId: 'A2' }]);
  copy.writer()(list);
  expect(await copy.read()).toHaveLength(2);
});
