import { inject, Injectable } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import type { AppointmentRequest, RequestFormSelection, RequestSelection } from '../records/booking';
import type { LinkedPatient } from '../records/person';
import { BackEnd } from './back-end';

/** A linked record, or a person without one: then the id, the hospital number and the date of birth are empty. */
export type RequestPatient = Pick<LinkedPatient, 'personid' | 'personname' | 'uhid' | 'dob' | 'gender'>;

/** Asks the hospital for an appointment with a doctor whose times can't be booked directly. */
@Injectable({ providedIn: 'root' })
export class AppointmentRequests {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);

  /** Fails when the request didn't arrive or was refused. */
  async send(
    chosen: Omit<RequestSelection, 'type' | 'timeId'> | RequestFormSelection,
    patient: RequestPatient,
    practitionerId?: string,
  ): Promise<void> {
    const { resource } = this;
    const { personName, mobileNo, emailId } = resource.person_context;
    const request: AppointmentRequest = {
      sendToEmail: chosen.reqEmailId,
      facilityId: chosen.fId,
      facilityName: resource.getFacilityName(chosen.fId),
      personName,
      personId: resource.personId,
      patientPersonId: patient.personid,
      practitionerName: resource.getPractitionerName(chosen.resId),
      practitionerId,
      specialityName: resource.getSpecialityNameForPractitioner(chosen.resId),
      patientName: patient.personname,
      patientUhid: patient.uhid,
      mobile: mobileNo,
      email: emailId,
      dob: patient.dob,
      gender: patient.gender,
      preferredAppointmentDate: chosen.dateId,
      appointmentNumber: chosen.oldRef,
    };
    await this.backEnd.perform('user', `${resource.method_appointment}/request`, request);
  }
}
