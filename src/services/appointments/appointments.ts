import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { UpcomingAppointment, VisitStatus } from '../../records/appointment';
import type { AppointmentBooking, BookingResult } from '../../records/booking';
import type { LinkedPatient } from '../../records/person';
import { sameId } from '../../values/lookups';
import { BackEnd, orNone, replyList } from '../calls/back-end';
import { type Errand, Errands } from '../errands/errands';
import { OnceOnly, type Outcome } from '../errands/once-only';
import { Deposits } from '../payment/deposits';
import { GatewayCheckout } from '../payment/gateway-checkout';
import { Requests } from '../requests/requests';
import { AppointmentBodies, type ChosenDay, type ChosenTime, type RequestPatient } from './appointment-bodies';
import { AppointmentsCopy } from './appointments-copy';
import {
  type BookedTime,
  bookedTime,
  findBooked,
  findCheckedIn,
  isCancelled,
  PAID,
  withBooked,
  withCheckedIn,
  withoutCancelled,
} from './upcoming-list';

/** What an errand is about that books, moves or requests this. */
export function choiceSubject({ oldRef, resId, dateId, timeId = null }: Partial<ChosenTime>): string {
  return oldRef ? appointmentSubject(oldRef) : `appointment/new/${resId}/${dateId}/${timeId}`;
}

export const appointmentSubject = (id: string) => `appointment/${id}`;

/** The appointments of the signed-in person's family: the list, and all that can be done to one. Each is an errand. */
@Injectable({ providedIn: 'root' })
export class Appointments {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly copy = inject(AppointmentsCopy);
  private readonly errands = inject(Errands);
  private readonly checkout = inject(GatewayCheckout);
  private readonly deposits = inject(Deposits);
  private readonly bodies = inject(AppointmentBodies);
  private readonly onceOnly = inject(OnceOnly);
  private readonly requests = inject(Requests);

  /** The list as pages show it. */
  async upcoming(): Promise<UpcomingAppointment[]> {
    return (await orNone(this.readUpcoming())) ?? [];
  }

  private async readUpcoming(): Promise<UpcomingAppointment[]> {
    const write = this.copy.writer();
    const { personId, method_appointment } = this.resource;
    const path = `${method_appointment}/getupcoming`;
    const data = await this.backEnd.ask<{ appointments?: UpcomingAppointment[] }>('user', path, { personId });
    const appointments = replyList(data?.appointments);
    write(appointments);
    return appointments;
  }

  /** Books the time, or moves an appointment to it. */
  book(chosen: ChosenTime, patient: LinkedPatient) {
    const body = this.bodies.booking(chosen, patient);
    return this.errands.run({
      ...this.bookingErrand(chosen, body),
      send: async () => {
        const find = (list: UpcomingAppointment[]) => findBooked(list, body);
        const booked = await this.perform<BookingResult>(chosen.oldRef ? 'change' : 'confirm', body, find);
        this.deposits.spent(patient.uhid);
        await this.copy.change(body.personId, (list) => withBooked(list, body, booked));
        return booked;
      },
    });
  }

  /** The back end books the time by itself once the fee has been paid. */
  payAndBook(chosen: ChosenTime, patient: LinkedPatient, amount: number | undefined) {
    const { uhid: patientId, personid: linkedPersonId } = patient;
    const request = this.bodies.booking(chosen, patient);
    return this.errands.run({
      ...this.bookingErrand(chosen, request),
      send: async () => {
        const payment = {
          requestType: 'APPTBK',
          // Once a late payment has booked the time, the user can only choose another one.
          matter: `booking/${patientId}/${chosen.fId}/${chosen.resId}`,
          bookedTime: bookedTime(request).appointmentDateTime,
          amount,
          patientId,
          linkedPersonId,
          request,
        } as const;
        const response = await this.checkout.pay<BookingResult>(payment, async (earlier, isOther) => {
          const doctor = isOther ? await this.doctorOf(earlier) : chosen.resId;
          const title = doctor && this.resource.getPractitionerName(doctor);
          return { title, patient: patient.personname, list: 'APT' };
        });
        await this.copy.change(request.personId, (list) => withBooked(list, request, response, PAID));
        return response;
      },
    });
  }

  /** Asks for an appointment with a doctor whose times can't be booked directly. Ends when the thanks have been read. */
  request(chosen: ChosenDay, patient: RequestPatient, practitionerId?: string) {
    const body = this.bodies.request(chosen, patient, practitionerId);
    return this.errands.run({
      subject: choiceSubject(chosen),
      about: [body.patientName, body.practitionerName, this.resource.getFormattedDate(chosen.dateId)],
      title: this.resource.labels.btn_request_appt,
      deed: 'book',
      news: this.resource.labels.msg_request_alert,
      thanks: 3000,
      send: () => this.requests.ask(`${this.resource.method_appointment}/request`, body),
    });
  }

  cancel(appointment: UpcomingAppointment, failed: Errand<unknown>['failed']) {
    return this.errands.runAndClose({
      subject: appointmentSubject(appointment.appointmentId),
      about: this.inWords(appointment.personName, appointment),
      title: this.resource.labels.btn_cancel_appt,
      deed: 'cancel',
      news: this.resource.labels.msg_appointment_cancelled,
      send: async () => {
        const body = this.bodies.cancellation(appointment);
        await this.perform('cancel', body, (list) => isCancelled(list, appointment));
        await this.copy.change(body.personId, (list) => withoutCancelled(list, appointment));
      },
      failed,
    });
  }

  checkIn(appointment: UpcomingAppointment, failed: Errand<unknown>['failed']) {
    const { transactionNo, paymentDetail } = appointment;
    const body = { ...this.bodies.checkIn(appointment), transactionNo, gatewayRefNo: paymentDetail?.reference };
    return this.errands.run({
      ...this.checkInErrand(appointment),
      send: async () => {
        const visitStatus = await this.perform<VisitStatus>('checkin', body, (list) =>
          findCheckedIn(list, appointment),
        );
        this.deposits.spent(appointment.uhid);
        await this.copy.change(body.personId, (list) => withCheckedIn(list, appointment, { visitStatus }));
        return visitStatus;
      },
      failed,
    });
  }

  payAndCheckIn(appointment: UpcomingAppointment, amount: number | undefined) {
    const { uhid: patientId, personId: linkedPersonId } = appointment;
    const request = this.bodies.checkIn(appointment);
    const matter = `checkIn/${appointment.appointmentId}`;
    return this.errands.run({
      ...this.checkInErrand(appointment),
      send: async () => {
        const payment = { requestType: 'CHECKIN', matter, amount, patientId, linkedPersonId, request } as const;
        const response = await this.checkout.pay<VisitStatus>(payment, () => ({
          title: this.resource.labels.btn_checkin_appt,
          patient: appointment.personName,
          isOnce: true,
        }));
        const receipt = { visitStatus: response ?? undefined, ...PAID };
        await this.copy.change(request.personId, (list) => withCheckedIn(list, appointment, receipt));
        return response;
      },
    });
  }

  /** With whom it is; nothing if the hospital’s list doesn’t tell. */
  private async doctorOf(booked: BookingResult | null | undefined) {
    const list = await this.upcoming().catch(() => []);
    return list.find(({ appointmentId }) => sameId(appointmentId, booked?.apptRefNumber))?.resourceId;
  }

  /** What tells of a booking or a move, whether its fee is paid ahead or not. */
  private bookingErrand(chosen: ChosenTime, body: AppointmentBooking) {
    const { btn_change_appt, btn_proceed_appt, msg_appointment_confirmed: news } = this.resource.labels;
    const title = chosen.oldRef ? btn_change_appt : btn_proceed_appt;
    const about = this.inWords(body.patientName, bookedTime(body));
    return { subject: choiceSubject(chosen), about, title, deed: 'book', news };
  }

  /** The same for a check-in. */
  private checkInErrand(appointment: UpcomingAppointment) {
    const { btn_checkin_appt: title, msg_checkin_success: news } = this.resource.labels;
    const about = this.inWords(appointment.personName, appointment);
    return { subject: appointmentSubject(appointment.appointmentId), about, title, deed: 'checkIn', news };
  }

  private inWords(patient: string, { appointmentDateTime }: BookedTime) {
    return [patient, this.resource.getFormattedDateTime(appointmentDateTime)];
  }

  private perform<Data>(
    operation: string,
    body: object,
    find: (appointments: UpcomingAppointment[]) => Outcome<Data>,
  ): Promise<Data | undefined> {
    const path = `${this.resource.method_appointment}/${operation}`;
    return this.onceOnly.perform<Data>(path, body, async () => find(await this.readUpcoming()));
  }
}
