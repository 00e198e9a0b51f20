import { TestBed } from '@angular/core/testing';
import { expect, test, vi } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import { Told } from '../../records/service';
import { Session } from '../calls/session';
import { Dialogs } from '../navigation/dialogs';
import { Navigation } from '../navigation/navigation';
import { PageStack } from '../navigation/page-stack';
import { Errands } from './errands';

const subject = 'appointment/17';

test('signing out gives nobody a second chance, and holds nobody else up', async () => {
  const toast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: Resource, useValue: { dir: 'ltr' } },
      { provide: Dialogs, useValue: { toast } },
      { provide: Navigation, useValue: {} },
      {
        provide: PageStack,
        useValue: { watch: () => async () => true, isShownWith: async () => false, drop: async () => {} },
      },
    ],
  });
  const [errands, session] = [TestBed.inject(Errands), TestBed.inject(Session)];
  const signIn = (personId: string) =>
    session.begin(
      { personId, credentials: { success: true, token: 'T' } },
      { mobile: '501234567', countryCode: '971' },
    );
  const send = vi.fn();
  const run = (news?: string) => errands.runAside({ subject, about: ['Sami'], news, send });

  signIn('Amal');
  let confirm!: () => void;
  send.mockReturnValueOnce(new Promise<void>((resolve) => (confirm = resolve)));
  const booked = run('Booked');
  session.end();
  signIn('Daniel');
  expect(errands.isRunning(subject)).toBe(false);
  send.mockRejectedValueOnce(new Told());
  await run();
  expect(send).toHaveBeenCalledTimes(2);

  signIn('Amal');
  expect(errands.isRunning(subject)).toBe(true);
  await run();
  expect(send).toHaveBeenCalledTimes(2);
  confirm();
  await booked;
  expect(toast).toHaveBeenCalledExactlyOnceWith('Booked\n\u200e\u2068Sami\u2069');
});
