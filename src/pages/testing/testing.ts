import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import dayjs from 'dayjs';
import { DoctorHeader } from '../../components/doctor-header';
import { Page } from '../../components/page';
import { TimeGrid } from '../../components/time-grid';
import { UI } from '../../components/ui';
import type { BookingSelection } from '../../records/booking';
import type { Practitioner } from '../../records/content';
import { ServiceFailure } from '../../records/service';
import { isOver } from '../../services/appointments/is-over';
import { workingDates } from '../../services/appointments/working-dates';
import { BackEnd, orNone } from '../../services/calls/back-end';
import { FamilyPages } from '../../services/errands/family-pages';
import { LatestRead } from '../../services/errands/latest-read';
import { Navigation } from '../../services/navigation/navigation';
import { calendarDate, clockTime } from '../../values/dates';
import { sameId } from '../../values/lookups';
import { tidyList } from '../../values/tidy-list';
import { Resource } from '../resource/resource';
import { type Availability, type ClinicTimes, freeTimes } from './free-times';

const DATES = 10;
/** How often the page looks whether a new day has begun, in milliseconds. */
const LOOKOUT_INTERVAL = 5000;

/** What a day offers: free times or none; or only to ask for an appointment, unless the day is too near for that. */
type DayState = ClinicTimes[] | 'request' | 'tooNear';
type DayStates = Partial<Record<string, DayState>>;

/** A doctor's next working dates with their free times, for a new appointment or a change of one. */
@Component({
  selector: 'page-testing',
  templateUrl: 'testing.html',
  styleUrl: 'testing.css',
  imports: [UI, DoctorHeader, TimeGrid],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Testing implements OnInit {
  resourceId!: string;
  /** The appointment to change; the fields below it belong to that one. */
  oldRef?: string | null;
  uhid?: string;
  oldFid?: string;
  clinicCode?: string;
  payStatus?: string;

  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly pages = inject(FamilyPages);
  private readonly backEnd = inject(BackEnd);
  protected readonly gettime = clockTime;

  protected facilityId?: string;
  protected availDates: string[] = [];
  protected selectedDate = '';
  /** Whoever comes back from booking, or from trying to, finds only what is free now. */
  protected readonly days = new LatestRead(() => this.getThinkData(), { changedBy: 'appointment/' });
  private drProfile?: Practitioner;
  /** The day on which the dates were counted. */
  private today = '';
  private lookout?: ReturnType<typeof setInterval>;

  ngOnInit() {
    const { resource } = this;
    if (this.isChange) {
      const oldFacility = resource.serviceList.find(({ facilityId }) => sameId(facilityId, this.oldFid));
      resource.practitionersList = oldFacility?.practitioners ?? resource.practitionersList;
      resource.facilityId = oldFacility?.facilityId ?? resource.facilityId;
    }
    this.facilityId = this.isChange ? this.oldFid : resource.facilityId;
    this.drProfile = resource.practitionersList.findLast((one) => sameId(one.resourceId, this.resourceId));
    this.intializeData();
  }

  ionViewWillEnter() {
    this.keepUp();
    this.lookout = setInterval(() => this.keepUp(), LOOKOUT_INTERVAL);
  }

  ionViewWillLeave() {
    clearInterval(this.lookout);
  }

  protected changeDate(date: string) {
    this.selectedDate = date;
  }

  protected openConfirm(timeId: string, clinicCode: string) {
    void this.goOn('DRC', { timeId, ...this.selection, type: 'C', clinicCode, payStatus: this.payStatus });
  }

  /** Asks for an appointment on the day, where the hospital wants it for registered patients only or for anybody. */
  protected requestDate() {
    const reqEmailId = this.drProfile?.schedulerControls.bookingRequestEmail;
    if (this.facility?.facilityControls?.schedulingRules?.registrationRequiredForRequest)
      void this.goOn('DRC', { timeId: null, ...this.selection, type: 'R', reqEmailId });
    else void this.goOn('RQT', { ...this.selection, reqEmailId, availDates: this.availDates });
  }

  /** Calls the facility's line for appointments. */
  protected callAPT() {
    this.resource.callNumber(tidyList(this.facility?.directory).findLast(({ type }) => type === 'APT')?.number);
  }

  protected openProfile() {
    void this.navigation.modal('DrProfileModal', { resourceId: this.resourceId, personId: this.drProfile?.personId });
  }

  /** The page may stay open overnight. */
  private keepUp() {
    if (this.today !== calendarDate(new Date())) this.intializeData();
  }

  private intializeData() {
    this.today = calendarDate(new Date());
    const controls = this.drProfile?.schedulerControls;
    this.availDates = controls ? workingDates(controls, DATES) : [];
    if (!controls || !this.availDates.length) return;
    if (!this.availDates.includes(this.selectedDate)) [this.selectedDate] = this.availDates;
    const { directBooking } = controls;
    if (this.isChange || (directBooking && directBooking !== 'false')) void this.days.read();
    else this.days.data = this.offerRequests();
  }

  private offerRequests(): DayStates {
    const daysAhead = Number(this.facility?.facilityControls?.schedulingRules?.requestTimeAhead) || 0;
    const first = dayjs().add(daysAhead, 'day').format('YYYY-MM-DD');
    return Object.fromEntries(this.availDates.map((date) => [date, date >= first ? 'request' : 'tooNear']));
  }

  /** Asks the schedule service for the free times of all dates at once. */
  private async getThinkData(): Promise<DayStates> {
    const { resourceId: practitionerId, facilityId, availDates: dates } = this;
    const clinicCode = this.clinicCode || undefined;
    const question = { practitionerId, facilityId, dates, clinicCode };
    const path = 'api/schedules/getavailability';
    return this.splitDate(await orNone(this.backEnd.ask<Availability>('open', path, question)));
  }

  private splitDate(data: Availability | null | undefined): DayStates {
    if (data && !sameId(data.facilityId, this.facilityId)) throw new ServiceFailure();
    const hoursAhead = Number(this.facility?.facilityControls?.schedulingRules?.offsetTimeForDirectBooking) || 0;
    const clinicsOf = (date: string) => freeTimes(data?.slots?.[date] ?? {}, date, hoursAhead);
    return Object.fromEntries(this.availDates.map((date) => [date, clinicsOf(date)]));
  }

  private async goOn(code: 'DRC' | 'RQT', selection: BookingSelection) {
    if (isOver({ timeId: null, ...selection })) {
      this.resource.showError(this.resource.labels.msg_time_over);
      return this.intializeData();
    }
    await this.pages.open(code, selection);
  }

  private get isChange() {
    return this.oldRef != null;
  }

  private get facility() {
    return this.resource.getFacility(this.facilityId);
  }

  /** What every selection tells. */
  private get selection() {
    return {
      dateId: this.selectedDate,
      resId: this.resourceId,
      fId: this.facilityId ?? '',
      oldRef: this.oldRef ?? null,
      olduhid: this.uhid,
    };
  }
}
