import type { PageCode } from '../../records/pages';
import type { PageName } from '../../services/navigation';

export interface Destination {
  page: PageName;
  fields?: object;
}

/** Where a code leads that needs a signed-in user, at once or after the sign-in. */
export const PERSONAL: Partial<Record<PageCode, Destination>> = {
  APT: { page: 'Appointment' },
  CLH: { page: 'RecentReports', fields: { source: 'CLH' } },
  MYABT: { page: 'UpdateLink' },
  MYACT: { page: 'MyAccount' },
  PRE: { page: 'Prescriptions' },
  RPT: { page: 'RecentReports', fields: { source: 'RPT' } },
  VST: { page: 'History' },
  WLT: { page: 'Wallet' },
};

/** Where a code leads that only other pages leave behind; some come with what their page has to show. */
export const PENDING: Partial<Record<PageCode, Destination & { withContext?: true }>> = {
  ...PERSONAL,
  AWT: { page: 'AppWalkThrough' },
  DRC: { page: 'DrConfirmation', withContext: true },
  MYRQT: { page: 'MyRequest' },
  PCK: { page: 'Pack', withContext: true },
  RQT: { page: 'DrRequest', withContext: true },
  TOD: { page: 'Todo' },
};

/** Where a code leads that needs nobody to be signed in. */
export const OPEN: Partial<Record<PageCode, Destination>> = {
  CNT: { page: 'Contact' },
  HOM: { page: 'HomeCareServices' },
  MYRQT: { page: 'MyRequest' },
  OPI: { page: 'Econs' },
};
