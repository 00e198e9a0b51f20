import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import type { LinkedPatient } from '../../records/person';
import type { NewPatientBody } from '../../records/registration';
import { BackEnd } from '../calls/back-end';
import { Errands } from '../errands/errands';
import { Unsent } from '../errands/unsent';
import { Dialogs } from '../navigation/dialogs';
import { GatewayCheckout } from '../payment/gateway-checkout';
import { FamilyRecords } from './family-records';
import { Registrations } from './registrations';

const family = (...ids: string[]) => ids.map((personid) => ({ personid }) as LinkedPatient);

test.each([['link', 'register'] as const, ['register', 'link'] as const])(
  'of records linked and registered at once none is lost when the answer to “%s” comes first',
  async (...order) => {
    const answers = new Map<string, (answer: unknown) => void>();
    const perform = (_level: string, path: string) =>
      new Promise((resolve) => answers.set(path.includes('link') ? 'link' : 'register', resolve));
    const resource = { linkedPatients: family('self', 'aunt'), labels: {}, person_context: {} };
    TestBed.configureTestingModule({
      providers: [
        { provide: Resource, useValue: resource },
        { provide: BackEnd, useValue: { perform } },
        { provide: Errands, useValue: { run: ({ send }: { send(): unknown }) => send() } },
        { provide: GatewayCheckout, useValue: {} },
        { provide: Dialogs, useValue: {} },
        { provide: Unsent, useValue: { send: (_subject: string, _content: object, send: () => unknown) => send() } },
      ],
    });
    const ends = {
      link: TestBed.inject(FamilyRecords).link([]),
      register: TestBed.inject(Registrations).register({} as NewPatientBody),
    };
    const brings = {
      link: family('self', 'aunt', 'linked'),
      register: { linkedPatients: family('self', 'aunt', 'child') },
    };
    for (const errand of order) {
      answers.get(errand)!(brings[errand]);
      await ends[errand];
    }
    expect(resource.linkedPatients.map(({ personid }) => personid).sort()).toEqual(['aunt', 'child', 'linked', 'self']);
  },
);
