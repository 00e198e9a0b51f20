import type { DocumentKind } from '../../components/patient-records/document-kind';

const REPORTS = ['RAD', 'LAB', 'OTH'];
const CLINICAL_NOTES = ['CLN'];

/** The one layout of the home page that leads to the clinical notes. */
const LAYOUT_WITH_NOTES = '2';

/** The documents beside the hospital's reports, and those beside its clinical notes. */
export function documentKind(source: 'RPT' | 'CLH', homeVersion: string): DocumentKind {
  const texts = { deleteQuestion: 'msg_alert_delete_report', addedTitle: 'tab_rptuser' } as const;
  if (source === 'CLH')
    return { ...texts, categories: CLINICAL_NOTES, newCategory: 'CLN', noneAdded: 'lbl_no_upl_clinl_reports' };
  // Nobody would find the notes where no page of their own can be opened.
  const categories = homeVersion === LAYOUT_WITH_NOTES ? REPORTS : [...REPORTS, ...CLINICAL_NOTES];
  return { ...texts, categories, newCategory: 'LAB', noneAdded: 'lbl_no_upl_recent_reports' };
}
