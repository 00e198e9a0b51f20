import type { LabelKey } from '../../records/labels';

/** Which documents a page lists beside the hospital's own records, and what it says about them. */
export interface DocumentKind {
  /** Whether documents of this category show, as the back end writes it. */
  shows(category: string): boolean;
  /** What the upload page proposes for a new document. */
  newCategory: 'LAB' | 'CLN' | 'PRE';
  /** Asks before a document is deleted. */
  deleteQuestion: LabelKey;
  /** Names the segment of what the family has added. */
  addedTitle: LabelKey;
  noneAdded: LabelKey;
  /** Without a label the reports' own words. */
  noneShared?: LabelKey;
  /** Where doctors have shared documents, but none of these categories; without a label the same as for none at all. */
  onlyOthersShared?: LabelKey;
}
