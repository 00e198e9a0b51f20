import { inject, Injectable } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import type { UpcomingAppointment, VisitStatus } from '../records/appointment';
import { AppointmentsCopy } from './appointments-copy';
import { BackEnd } from './back-end';
import { Session } from './session';

export interface UpcomingList {
  appointments: UpcomingAppointment[];
  /** Why these are only the ones that were listed last. */
  failure?: unknown;
}

/** The booked appointments of the signed-in person's family. */
@Injectable({ providedIn: 'root' })
export class Appointments {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly session = inject(Session);
  private readonly copy = inject(AppointmentsCopy);
  private change: Promise<unknown> = Promise.resolve();

  /** Waits for a change under way, so that a cancelled appointment isn't listed once more. */
  async getUpcoming(): Promise<UpcomingList> {
    const samePerson = this.session.watch();
    await this.change;
    try {
      const { personId } = this.resource;
      const data = await this.perform<{ appointments?: UpcomingAppointment[] }>('getupcoming', { personId });
      const appointments = data?.appointments ?? [];
      if (samePerson()) this.copy.write(appointments);
      return { appointments };
    } catch (failure) {
      const appointments = await this.copy.read();
      return { appointments: samePerson() ? appointments : [], failure };
    }
  }

  checkIn(appointment: UpcomingAppointment): Promise<VisitStatus | undefined> {
    return this.alter('checkin', {
      ...this.checkInRequest(appointment),
      transactionNo: appointment.transactionNo,
      gatewayRefNo: appointment.paymentDetail?.reference,
    });
  }

  /** What the back end needs to check the patient in by itself once the fee has been paid. */
  checkInRequest(appointment: UpcomingAppointment) {
    return {
      personId: this.resource.personId,
      patientPersonId: appointment.personId,
      patientId: appointment.uhid,
      facilityId: appointment.facilityId,
      apptRefNumber: appointment.appointmentId,
      clinicCode: appointment.clinicCode,
      localeCode: this.resource.lan,
      patientName: appointment.personName,
      practitionerName: this.resource.getPractitionerName(appointment.resourceId),
      specialityName: this.resource.getSpecialityNameForPractitioner(appointment.resourceId),
    };
  }

  async cancel(appointment: UpcomingAppointment): Promise<void> {
    await this.alter('cancel', {
      resourceId: appointment.resourceId,
      personId: this.resource.personId,
      patientPersonId: appointment.personId,
      uhid: appointment.uhid,
      facilityId: appointment.facilityId,
      clinicCode: appointment.clinicCode,
      appointmentNumber: appointment.appointmentId,
      practitionerName: this.resource.getPractitionerName(appointment.resourceId),
      specialityName: this.resource.getSpecialityNameForPractitioner(appointment.resourceId),
      patientName: appointment.personName,
      localeCode: this.resource.lan,
    });
  }

  private alter<Data>(operation: string, body: object): Promise<Data | undefined> {
    const answer = this.perform<Data>(operation, body);
    this.change = answer.catch(() => undefined);
    return answer;
  }

  private perform<Data>(operation: string, body: object): Promise<Data | undefined> {
    return this.backEnd.perform('user', `${this.resource.method_appointment}/${operation}`, body);
  }
}
