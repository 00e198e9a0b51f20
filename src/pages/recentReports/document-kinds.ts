import type { DocumentKind } from '../../components/patient-records/document-kind';

/** The one layout of the home page that leads to the clinical notes. */
const LAYOUT_WITH_NOTES = '2';

/** The documents beside the hospital's reports, and those beside its clinical notes. */
export function documentKind(source: 'RPT' | 'CLH', homeVersion: string): DocumentKind {
  const texts = { deleteQuestion: 'msg_alert_delete_report', addedTitle: 'tab_rptuser' } as const;
  if (source === 'CLH')
    return {
      ...texts,
      shows: (category) => category === 'CLN',
      newCategory: 'CLN',
      noneAdded: 'lbl_no_upl_clinl_reports',
    };
  // Whatever has no page of its own shows here, or nobody would find it.
  const elsewhere = homeVersion === LAYOUT_WITH_NOTES ? ['PRE', 'CLN'] : ['PRE'];
  return {
    ...texts,
    shows: (category) => !elsewhere.includes(category),
    newCategory: 'LAB',
    noneAdded: 'lbl_no_upl_recent_reports',
  };
}
