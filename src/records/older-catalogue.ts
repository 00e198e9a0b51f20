import type { LocalizedName, Weekday } from './content';

/** The doctors as the older pages know them. */
export interface OlderCatalogue {
  practitioners?: PractitionerEntry[];
}

export interface PractitionerEntry {
  resourceId: string | number;
  resourceName?: LocalizedName[];
  additionalinfo?: LocalizedName[];
  speciality?: LocalizedName[];
  resourceAvatarURL?: string;
  profile?: { locale: string; sections?: { title: string; content: string }[] }[];
  /** One for each facility where the doctor works. */
  schedulerControls?: SchedulerControlEntry[];
}

export interface SchedulerControlEntry {
  facilityId: string | number;
  /** Only the first counts, and only the first facility's. */
  daysAvailable?: Partial<Record<Weekday, unknown>>[];
  directBooking?: string;
  bookingRequestEmail?: string;
}
