import type { IconName } from '../../components/icon';
import type { LabelKey } from '../../records/labels';

export interface Picture {
  /** Names what the picture shows, in the words of the page that it means. */
  label: LabelKey;
  icon: IconName;
  /** What stands on the drawn phone. */
  screen: 'card' | 'done' | 'keys' | 'paper' | 'people' | 'rows' | 'times';
}

/** The way of a new patient, from the first look to the time after a visit. */
export const PICTURES: Picture[] = [
  { label: 'hdr_entity_name', icon: 'home', screen: 'rows' },
  { label: 'btn_get_started', icon: 'person', screen: 'keys' },
  { label: 'hme_family', icon: 'family', screen: 'people' },
  { label: 'frm_hospital_choose', icon: 'hospital', screen: 'rows' },
  { label: 'hme_find_doctor', icon: 'search', screen: 'people' },
  { label: 'hdr_doc_avl', icon: 'clock', screen: 'times' },
  { label: 'btn_confirm_appt_pay', icon: 'card', screen: 'card' },
  { label: 'hme_appt', icon: 'calendar', screen: 'rows' },
  { label: 'btn_checkin_appt', icon: 'location', screen: 'done' },
  { label: 'hme_report', icon: 'document', screen: 'paper' },
  { label: 'hme_prescriptions', icon: 'pill', screen: 'rows' },
  { label: 'mnu_actions', icon: 'tasks', screen: 'done' },
  { label: 'lbl_contact_hospital', icon: 'phone', screen: 'keys' },
];
