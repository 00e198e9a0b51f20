import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../../components/page';
import { TimeGrid } from '../../../components/time-grid';
import { UI } from '../../../components/ui';
import type { PractitionerEntry, SchedulerControlEntry } from '../../../records/older-catalogue';
import { workingDates } from '../../../services/appointments/working-dates';
import { Navigation } from '../../../services/navigation/navigation';
import { dateText } from '../../../values/dates';
import { type Id, localizedName, sameId } from '../../../values/lookups';
import { Resource } from '../../resource/resource';
import { tConvert } from './clock-text';

const DATES = 10;

/** The next working dates of a doctor of the older catalogue, with the free times that are delivered to the page. */
@Component({
  selector: 'page-dr-availability',
  templateUrl: 'drAvailability.html',
  styleUrl: 'drAvailability.css',
  imports: [UI, TimeGrid],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DrAvailability implements OnInit {
  /** The doctor's `resourceId`. */
  availId: Id;
  /** The appointment to change, and its patient. */
  oldRef: string | null = null;
  uhid?: string;

  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  protected readonly getDate = dateText('dddd, DD MMM YYYY');
  protected readonly tConvert = tConvert;

  protected drProfile?: PractitionerEntry;
  protected schedulerControls: SchedulerControlEntry[] = [];
  /** The id of the chosen facility. */
  protected facility = '';
  protected dates: string[] = [];
  /** The free times by date. */
  protected readonly jsonObject: Partial<Record<string, string[]>> = {};

  ngOnInit() {
    const { resource } = this;
    // Whoever was sent to sign in for this page has arrived.
    resource.modal = false;
    const doctors = resource.pratitioners_api?.practitioners;
    this.drProfile = doctors?.findLast((doctor) => sameId(doctor.resourceId, this.availId));
    this.schedulerControls = this.drProfile?.schedulerControls ?? [];
    const [first] = this.schedulerControls;
    if (!first) return;
    this.facility = String(first.facilityId);
    // In this catalogue only the text says that the doctor works.
    const days = Object.entries(first.daysAvailable?.[0] ?? {}).filter(([, works]) => works === 'true');
    this.dates = workingDates({ daysAvailable: Object.fromEntries(days) }, DATES);
  }

  /** Takes the free times of one of the dates; they show once all dates have theirs. */
  receiveDate(times: string[], date: string) {
    this.jsonObject[date] = times;
  }

  /** Asks for an appointment on the day, where the doctor has no times to book. */
  requestDate(dateId: string) {
    const { facilityId, bookingRequestEmail: reqEmailId } = this.chosenControl ?? {};
    const choice = { timeId: null, dateId, resId: String(this.availId), fId: String(facilityId) };
    void this.navigation.push('DrConfirmation', { ...choice, oldRef: this.oldRef, type: 'R', reqEmailId });
  }

  protected openConfirm(timeId: string, dateId: string) {
    const choice = { timeId, dateId, resId: String(this.availId), fId: this.facility };
    void this.navigation.push('DrConfirmation', { ...choice, oldRef: this.oldRef, olduhid: this.uhid, type: 'C' });
  }

  protected get isDelayedRunning() {
    return this.dates.some((date) => !this.jsonObject[date]);
  }

  protected get chosenControl() {
    return this.schedulerControls.find(({ facilityId }) => sameId(facilityId, this.facility));
  }

  protected getFacilityName(id: Id) {
    const facility = this.resource.appConfig?.facilities.find(({ facilityId }) => sameId(facilityId, id));
    return localizedName(facility?.facilityName, this.resource.lan, '');
  }
}
