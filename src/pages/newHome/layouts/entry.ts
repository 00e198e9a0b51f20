import type { IconName } from '../../../components/icon';
import type { LabelKey } from '../../../records/labels';
import type { PageCode } from '../../../services/navigation/page-codes';

/** A page, the emergency numbers (EMR), or the health records below their own tile (SWTSUB). */
export type EntryCode = PageCode | 'EMR';

/** Something to tap on the home page; several labels follow each other in one text. */
export interface Entry<Code extends EntryCode = EntryCode> {
  code: Code;
  labels: LabelKey[];
  icon: IconName;
}
