import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { EnquiryBody } from '../../records/enquiry';
import { Errands } from '../errands/errands';
import { Unsent } from '../errands/unsent';
import { Requests } from './requests';

/** What an enquiry is about: there is one at a time for each hospital. */
export const enquirySubject = (facilityId: string | undefined) => `enquiry/${facilityId}`;

/** Questions to the hospitals' help desks. */
@Injectable({ providedIn: 'root' })
export class Enquiries {
  private readonly resource = inject(Resource);
  private readonly requests = inject(Requests);
  private readonly errands = inject(Errands);
  private readonly unsent = inject(Unsent);

  /** What the hospital hasn't taken. */
  unsentTo(facilityId: string | undefined): Promise<EnquiryBody | undefined> {
    return this.unsent.of<EnquiryBody>(enquirySubject(facilityId));
  }

  /** @param nationalNumber how the hospital knows the sender's mobile number, if it is one of this country. */
  send(enquiry: EnquiryBody, nationalNumber: Promise<string | undefined>) {
    const { labels, method_services } = this.resource;
    const subject = enquirySubject(enquiry.facilityId);
    return this.errands.runAndClose({
      subject,
      about: [this.resource.getFacilityName(enquiry.facilityId)],
      title: labels.hdr_enquiry,
      news: labels.msg_tst_enq,
      send: async () => {
        const mobile = (await nationalNumber) ?? enquiry.mobile;
        const ask = () => this.requests.ask(`${method_services}/enquiry`, { ...enquiry, mobile });
        await this.unsent.send(subject, enquiry, ask);
      },
    });
  }
}
