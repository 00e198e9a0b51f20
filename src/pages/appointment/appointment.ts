import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DatedEntry } from '../../components/dated-entry';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { UpcomingAppointment } from '../../records/appointment';
import { Appointments } from '../../services/appointments/appointments';
import { isCheckInTime } from '../../services/appointments/check-in-rules';
import { LatestRead } from '../../services/calls/latest-read';
import { Session } from '../../services/calls/session';
import { FacilityWays } from '../../services/content/facility-ways';
import { Navigation } from '../../services/navigation/navigation';
import { Resource } from '../resource/resource';

/** The upcoming appointments of the signed-in person's family. */
@Component({
  selector: 'page-appointment',
  templateUrl: 'appointment.html',
  styleUrl: 'appointment.css',
  imports: [UI, DatedEntry],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Appointment {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly facilities = inject(FacilityWays);
  private readonly appointments = inject(Appointments);

  protected readonly upcoming = new LatestRead(() => this.appointments.getUpcoming(), { changedBy: 'appointment/' });
  /** Whoever passes the list to book, and again to look for another day, may not have read it. */
  private isOnTheWay = false;

  protected get appointmentsArray() {
    return this.upcoming.data?.appointments ?? [];
  }

  /** What shows is what was listed last, if anything: it doesn't tell that there are no appointments. */
  protected get failure() {
    return this.upcoming.failure ?? this.upcoming.data?.failure;
  }

  constructor() {
    // Right after the start, the app may find out only now who uses it.
    inject(Session)
      .personEntered.pipe(takeUntilDestroyed())
      .subscribe(() => this.upcoming.data || this.upcoming.isReading || this.ionViewWillEnter());
  }

  ionViewWillEnter() {
    if (this.resource.checkLoginStatus()) void this.upcoming.read();
  }

  ionViewWillLeave() {
    if (!this.isOnTheWay) for (const appointment of this.appointmentsArray) this.appointments.seen(appointment);
  }

  protected showCheckIn(appointment: UpcomingAppointment) {
    const facility = this.resource.getFacility(appointment.facilityId);
    return isCheckInTime(appointment, facility, this.resource.appConfig?.features);
  }

  protected goToAppointmentDetails(appointment: UpcomingAppointment) {
    void this.navigation.push('AppointmentDetails', { appointment });
  }

  protected gotoschedule() {
    this.isOnTheWay = true;
    void this.facilities.openBooking();
  }
}
