import type { YesNoFlag } from './content';

/** A prescribed medicine. Any field may be missing. */
export interface PrescriptionItem {
  drugText?: string | null;
  routeText?: string | null;
  /** The quantity of one dose. */
  dosage?: number | string | null;
  dosageUomDesc?: string | null;
  /** "3 X DAILY". */
  frequencyText?: string | null;
  /**
   * The doses of a day: "08:00-1;20:00-1;" and one more character at the end. Without a ";" it is a text to show as it
   * stands.
   */
  dosageBreakdown?: string | null;
  /** ISO 8601; without a zone it is the phone's local time. */
  startDateTime?: string | null;
  endDateTime?: string | null;
  cancelled?: YesNoFlag | null;
  stopped?: YesNoFlag | null;
  /** Any value, even an empty one, means that the medicine isn't taken any more. */
  discontinuedDateTime?: string | null;
  /** As `discontinuedDateTime`. */
  onHoldDate?: string | null;
}

export interface PrescriptionNote {
  eventDesc?: string;
  patientClass?: string;
  recordedDateTime?: string;
  eventValue?: string;
}

/** What the repository answers when asked for medicines. For a single visit it may be the bare list of them. */
export interface PrescriptionList {
  prescriptions?: PrescriptionItem[];
  notes?: PrescriptionNote[];
}
