import type { DocumentKind } from '../../components/patient-records/document-kind';

/** The documents beside the hospital's reports, and those beside its clinical notes. */
export const DOCUMENT_KINDS: Record<'RPT' | 'CLH', DocumentKind> = {
  RPT: {
    categories: ['RAD', 'LAB', 'OTH'],
    newCategory: 'LAB',
    sharedCanChange: true,
    deleteQuestion: 'msg_alert_delete_report',
    addedTitle: 'tab_rptuser',
    noneAdded: 'lbl_no_upl_recent_reports',
  },
  CLH: {
    categories: ['CLN'],
    newCategory: 'CLN',
    sharedCanChange: false,
    deleteQuestion: 'msg_alert_delete_report',
    addedTitle: 'tab_rptuser',
    noneAdded: 'lbl_no_upl_clinl_reports',
  },
};
