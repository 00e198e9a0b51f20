import type { PageName } from './navigation';

export interface Destination {
  page: PageName;
  fields?: object;
  /** Whoever isn't signed in does so first. */
  personal?: true;
  /** Its fields wait in `sessionContext`, where another page has left them. */
  withContext?: true;
}

/** Where each code leads: from the home page, after a sign-in, or after a return to the home page. */
export const DESTINATIONS = {
  APT: { page: 'Appointment', personal: true },
  AWT: { page: 'AppWalkThrough' },
  CLH: { page: 'RecentReports', fields: { source: 'CLH' }, personal: true },
  CNT: { page: 'Contact' },
  DRC: { page: 'DrConfirmation', withContext: true },
  HOM: { page: 'HomeCareServices' },
  MYABT: { page: 'UpdateLink', personal: true },
  MYACT: { page: 'MyAccount', personal: true },
  MYRQT: { page: 'MyRequest' },
  OPI: { page: 'Econs' },
  PCK: { page: 'Pack', withContext: true },
  PRE: { page: 'Prescriptions', personal: true },
  RPT: { page: 'RecentReports', fields: { source: 'RPT' }, personal: true },
  RQT: { page: 'DrRequest', withContext: true },
  TOD: { page: 'Todo', personal: true },
  VST: { page: 'History', personal: true },
  WLT: { page: 'Wallet', personal: true },
} satisfies Record<string, Destination>;

/** What the hospital offers decides where these lead: the home page finds out. */
type OfferCode = 'ABT' | 'BOK' | 'HPK' | 'INS' | 'SER';

/** The last one opens the health records on the home page itself, in the layouts that hide them. */
export type PageCode = keyof typeof DESTINATIONS | OfferCode | 'SWTSUB';

export const destinationOf = (code: PageCode) => (DESTINATIONS as Partial<Record<PageCode, Destination>>)[code];
