import type { Entry } from './entry';

const DOCTOR: Entry = { code: 'BOK', labels: ['hme_find_doctor'], icon: 'search' };
const CONTACT: Entry = { code: 'CNT', labels: ['tab_contact'], icon: 'phone' };
const SERVICES: Entry = { code: 'SER', labels: ['lst_packages'], icon: 'heart' };
const HEALTH_RECORDS: Entry = { code: 'SWTSUB', labels: ['tab_health_records'], icon: 'clipboard' };

const FAMILY: Entry = { code: 'MYABT', labels: ['ttl_managelink'], icon: 'family' };
const APPOINTMENTS: Entry = { code: 'APT', labels: ['hme_appt'], icon: 'calendar' };
const OTHER_RECORDS: Entry[] = [
  { code: 'PRE', labels: ['hme_prescriptions'], icon: 'pill' },
  { code: 'VST', labels: ['hme_visits'], icon: 'clock' },
  { code: 'RPT', labels: ['hme_report'], icon: 'document' },
  { code: 'MYRQT', labels: ['lst_my_req'], icon: 'tasks' },
];

/** What layouts 4 and 5 offer, each in its own order. */
export const MAIN = {
  layout4: [DOCTOR, CONTACT, SERVICES, HEALTH_RECORDS],
  layout5: [DOCTOR, CONTACT, HEALTH_RECORDS, SERVICES],
};

/** What their health records open to. */
export const RECORDS = {
  layout4: [FAMILY, APPOINTMENTS, ...OTHER_RECORDS],
  layout5: [APPOINTMENTS, FAMILY, ...OTHER_RECORDS],
};
