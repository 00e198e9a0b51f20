import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { UpcomingAppointment } from '../../records/appointment';
import type {
  AppointmentBooking,
  AppointmentRequest,
  RequestFormSelection,
  RequestSelection,
} from '../../records/booking';
import type { LinkedPatient } from '../../records/person';
import { calendarDate } from '../../values/dates';

/** A time to book, or to move the appointment `oldRef` to. */
export interface ChosenTime {
  dateId: string;
  timeId: string | null;
  resId: string;
  fId: string;
  clinicCode?: string;
  oldRef: string | null;
}

/** A day on which an appointment is asked for. */
export type ChosenDay = Omit<RequestSelection, 'type' | 'timeId'> | RequestFormSelection;

/** A linked record, or a person without one: then the id, the hospital number and the date of birth are empty. */
export type RequestPatient = Pick<LinkedPatient, 'personid' | 'personname' | 'uhid' | 'dob' | 'gender'>;

/** What the back end gets to know with each thing that is done to an appointment. */
@Injectable({ providedIn: 'root' })
export class AppointmentBodies {
  private readonly resource = inject(Resource);

  booking(chosen: ChosenTime, patient: LinkedPatient): AppointmentBooking {
    return {
      resourceId: chosen.resId,
      personId: this.resource.personId,
      patientPersonId: patient.personid,
      uhid: patient.uhid,
      facilityId: chosen.fId,
      clinicCode: chosen.clinicCode,
      date: chosen.dateId,
      time: chosen.timeId,
      personName: patient.personname,
      dob: calendarDate(patient.dob) || patient.dob || undefined,
      gender: patient.gender,
      appointmentNumber: chosen.oldRef ?? undefined,
      localeCode: this.resource.lan,
      ...this.doctor(chosen.resId),
      patientName: patient.personname,
    };
  }

  request(chosen: ChosenDay, patient: RequestPatient, practitionerId?: string): AppointmentRequest {
    const { personId, person_context: holder } = this.resource;
    const { practitionerName, specialityName } = this.doctor(chosen.resId);
    return {
      sendToEmail: chosen.reqEmailId,
      facilityId: chosen.fId,
      facilityName: this.resource.getFacilityName(chosen.fId),
      personName: holder.personName,
      personId,
      patientPersonId: patient.personid,
      practitionerName,
      practitionerId,
      specialityName,
      patientName: patient.personname,
      patientUhid: patient.uhid,
      mobile: holder.mobileNo,
      email: holder.emailId,
      dob: patient.dob,
      gender: patient.gender,
      preferredAppointmentDate: chosen.dateId,
      appointmentNumber: chosen.oldRef,
    };
  }

  /** Enough for the back end to check the patient in by itself once the fee has been paid. */
  checkIn(appointment: UpcomingAppointment) {
    return {
      personId: this.resource.personId,
      patientPersonId: appointment.personId,
      patientId: appointment.uhid,
      facilityId: appointment.facilityId,
      apptRefNumber: appointment.appointmentId,
      clinicCode: appointment.clinicCode,
      localeCode: this.resource.lan,
      patientName: appointment.personName,
      ...this.doctor(appointment.resourceId),
    };
  }

  cancellation(appointment: UpcomingAppointment) {
    return {
      resourceId: appointment.resourceId,
      personId: this.resource.personId,
      patientPersonId: appointment.personId,
      uhid: appointment.uhid,
      facilityId: appointment.facilityId,
      clinicCode: appointment.clinicCode,
      appointmentNumber: appointment.appointmentId,
      ...this.doctor(appointment.resourceId),
      patientName: appointment.personName,
      localeCode: this.resource.lan,
    };
  }

  private doctor(id: string) {
    return {
      practitionerName: this.resource.getPractitionerName(id),
      specialityName: this.resource.getSpecialityNameForPractitioner(id),
    };
  }
}
