import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import type { NewPatientBody } from '../../records/registration';
import { BackEnd } from '../calls/back-end';
import { Errands } from '../errands/errands';
import { Unsent } from '../errands/unsent';
import { GatewayCheckout } from '../payment/gateway-checkout';
import { Registrations } from './registrations';

test.each([
  ['Ms. Noor Karim', true],
  ['Mr. Sami Karim', false],
])('a form for Noor is over once the account has her: %s, born on that day', async (personname, isOver) => {
  const noor = { firstName: 'Noor', familyName: 'Karim', dob: '2027-01-01' };
  const linkedPatients = [{ personname, dob: '2027-01-01T00:00:00' }];
  TestBed.configureTestingModule({
    providers: [
      { provide: Resource, useValue: { linkedPatients } },
      { provide: BackEnd, useValue: {} },
      { provide: Errands, useValue: {} },
      { provide: GatewayCheckout, useValue: {} },
      { provide: Unsent, useValue: { of: async () => noor } },
    ],
  });
  expect(await TestBed.inject(Registrations).unregistered()).toBe(isOver ? undefined : noor);
});

test('a new patient goes by the number in their record, whatever its type in the answer', async () => {
  const answer = { uhid: 17, linkedPatients: [{ personid: 'LP9', uhid: '17' }] };
  TestBed.configureTestingModule({
    providers: [
      { provide: Resource, useValue: { linkedPatients: [], labels: {}, person_context: {} } },
      { provide: BackEnd, useValue: { perform: async () => answer } },
      { provide: Errands, useValue: { run: ({ send }: { send(): unknown }) => send() } },
      { provide: GatewayCheckout, useValue: {} },
      { provide: Unsent, useValue: { send: (_subject: string, _content: object, send: () => unknown) => send() } },
    ],
  });
  expect(await TestBed.inject(Registrations).register({} as NewPatientBody)).toBe('17');
});
