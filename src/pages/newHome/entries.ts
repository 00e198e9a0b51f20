import type { IconName } from '../../components/icon';
import type { LabelKey } from '../../records/labels';
import type { PageCode } from '../../services/navigation/page-codes';

interface HomeEntry {
  code: PageCode;
  label: LabelKey;
  icon: IconName;
}

/** Under the account row, while it is open. */
export const ACCOUNT_ENTRIES: HomeEntry[] = [
  { code: 'MYABT', label: 'ttl_managelink', icon: 'family' },
  { code: 'RPT', label: 'hme_report', icon: 'document' },
  { code: 'PRE', label: 'hme_prescriptions', icon: 'pill' },
  { code: 'VST', label: 'hme_visits', icon: 'clock' },
  { code: 'MYRQT', label: 'lst_my_req', icon: 'clipboard' },
];

export const HOSPITAL_ENTRIES: HomeEntry[] = [
  { code: 'INS', label: 'lbl_insurance', icon: 'shield' },
  { code: 'SER', label: 'lbl_checkup_packages', icon: 'heart' },
  { code: 'CNT', label: 'lbl_contact_hospital', icon: 'phone' },
  { code: 'ABT', label: 'lbl_hospital_info', icon: 'hospital' },
];
