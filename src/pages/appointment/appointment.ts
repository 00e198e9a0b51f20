import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DatedEntry } from '../../components/dated-entry';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { UpcomingAppointment } from '../../records/appointment';
import { Appointments } from '../../services/appointments/appointments';
import { AppointmentsCopy } from '../../services/appointments/appointments-copy';
import { isCheckInTime } from '../../services/appointments/check-in-rules';
import { Session } from '../../services/calls/session';
import { FacilityWays } from '../../services/content/facility-ways';
import { LatestRead } from '../../services/errands/latest-read';
import { Navigation } from '../../services/navigation/navigation';
import { pause } from '../../values/pause';
import { Resource } from '../resource/resource';

/** How long somebody who may stand at the reception waits for the list, in milliseconds. */
const PATIENCE = 3000;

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
  private readonly copy = inject(AppointmentsCopy);

  protected readonly upcoming = new LatestRead(() => this.readUpcoming(), { changedBy: 'appointment/' });
  /** Those that were listed last. They show as long as the hospital doesn't answer. */
  private stored: UpcomingAppointment[] = [];

  protected get appointmentsArray() {
    const { isReading, failure, data = [] } = this.upcoming;
    return isReading || failure ? this.stored : data;
  }

  constructor() {
    // Right after the start, the app may find out only now who uses it.
    inject(Session)
      .personEntered.pipe(takeUntilDestroyed())
      .subscribe(() => this.upcoming.isReading || this.upcoming.failure || this.ionViewWillEnter());
  }

  ionViewWillEnter() {
    if (this.resource.checkLoginStatus()) void this.upcoming.read();
  }

  protected showCheckIn(appointment: UpcomingAppointment) {
    const facility = this.resource.getFacility(appointment.facilityId);
    return isCheckInTime(appointment, facility, this.resource.appConfig?.features);
  }

  protected goToAppointmentDetails(appointment: UpcomingAppointment) {
    void this.navigation.push('AppointmentDetails', { appointment });
  }

  protected gotoschedule() {
    void this.facilities.openBooking();
  }

  private async readUpcoming() {
    const list = this.appointments.upcoming();
    // What shows already stays, in step with what has been done since.
    const wait = pause(this.stored.length ? 0 : PATIENCE);
    if (!(await Promise.race([list, wait]).catch(() => undefined))) this.stored = await this.copy.read();
    const appointments = await list;
    this.stored = [];
    return appointments;
  }
}
