import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { OfferFacility } from '../../records/content';
import type { OfferSelection, ServiceRequestBody } from '../../records/offer';
import type { LinkedPatient } from '../../records/person';
import { type Errand, Errands } from '../errands/errands';
import { Unsent } from '../errands/unsent';
import { GatewayCheckout } from '../payment/gateway-checkout';
import { Offers } from './offers';
import { Requests } from './requests';

/** An offer with what the user has chosen for it. */
export interface ChosenOffer extends OfferSelection {
  /** What an errand about it says of itself. */
  subject: string;
  facilityControls?: OfferFacility;
  /** None for somebody whom the hospital doesn't know yet: then there is only the name. */
  linkedPatient?: LinkedPatient;
  patientName: string;
  dateId?: string;
  packComment?: string;
}

/** The hospital number, or the name of somebody new. */
export const patientOf = ({ linkedPatient, patientName }: ChosenOffer) => linkedPatient?.uhid ?? patientName;

/** Asks the hospital for what it offers. Both ways end when the thanks have been read. */
@Injectable({ providedIn: 'root' })
export class OfferRequests {
  private readonly resource = inject(Resource);
  private readonly requests = inject(Requests);
  private readonly errands = inject(Errands);
  private readonly checkout = inject(GatewayCheckout);
  private readonly offers = inject(Offers);
  private readonly unsent = inject(Unsent);

  /** The last note for the doctor about this offer if the hospital hasn't taken it, under the patient's `patientOf`. */
  async unsentNote({ subject }: ChosenOffer): Promise<Record<string, string | undefined>> {
    return (await this.unsent.of<Record<string, string>>(subject)) ?? {};
  }

  send(chosen: ChosenOffer) {
    const body = this.body(chosen, false);
    return this.errands.run(
      this.errand(chosen, () => this.requests.ask(`${this.resource.method_services}/request`, body)),
    );
  }

  /** The back end takes the request by itself once the offer has been paid for. */
  payAndSend(chosen: ChosenOffer) {
    const { uhid: patientId = 'new', personid: linkedPersonId = null } = chosen.linkedPatient ?? {};
    const request = this.body(chosen, true);
    const amount = chosen.facilityControls?.controls.charge;
    const matter = `${chosen.subject}/${patientId}`;
    const payment = { requestType: 'SRVREQ', matter, amount, patientId, linkedPersonId, request } as const;
    const describe = () => ({
      title: request.description ?? '',
      // Who the new patient was, the list of requests tells.
      patient: chosen.linkedPatient?.personname ?? this.resource.labels.lst_new_patient,
      list: 'MYRQT' as const,
    });
    return this.errands.run(this.errand(chosen, () => this.checkout.pay(payment, describe)));
  }

  private errand(chosen: ChosenOffer, send: () => Promise<unknown>): Errand<unknown> {
    const { subject, concept, linkedPatient, patientName, packComment } = chosen;
    return {
      subject,
      about: [this.offers.getTitle(concept.name), linkedPatient?.personname ?? patientName],
      news: this.resource.labels.msg_request_alert,
      thanks: 1500,
      send: () => this.unsent.send(subject, { [patientOf(chosen)]: packComment }, send),
    };
  }

  private body(chosen: ChosenOffer, payment: boolean): ServiceRequestBody {
    const { personId, person_context: holder, lan } = this.resource;
    const { linkedPatient, facilityControls } = chosen;
    const { payableOnline, charge, chargeCurrency } = facilityControls?.controls ?? {};
    return {
      payment,
      description: this.offers.getTitle(chosen.concept.name),
      personId,
      mobile: holder.mobileNo,
      email: holder.emailId,
      preferredDate: chosen.dateId,
      facilityName: this.resource.getFacilityName(chosen.fId),
      charge: payableOnline ? charge : null,
      chargeCurrency: payableOnline ? chargeCurrency : null,
      patientName: linkedPatient ? linkedPatient.personname : chosen.patientName,
      patientId: linkedPatient?.uhid ?? null,
      notify: chosen.notify?.notification,
      locale: lan,
      directiveName: chosen.directiveName,
      packComment: chosen.packComment,
    };
  }
}
