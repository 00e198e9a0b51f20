import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { coordinates, type Position } from '../../platform/geolocation';
import type { RequestBody, ServiceRequest } from '../../records/request';
import type { ServiceReply } from '../../records/service';
import { sameId } from '../../values/lookups';
import { tidyList } from '../../values/tidy-list';
import { accepted, BackEnd, refusal } from '../calls/back-end';
import { Errands } from '../errands/errands';
import { OnceOnly } from '../errands/once-only';
import { Dialogs } from '../navigation/dialogs';

/** What tells one request from another made at the same time. */
const TELLING: (keyof RequestBody)[] = [
  'patientName',
  'description',
  'preferredDate',
  'practitionerName',
  'preferredAppointmentDate',
  'enquiry',
];

/** The same for a request that is sent and for the one that the hospital lists then. */
const requestName = (body: RequestBody) => TELLING.map((name) => body[name] ?? '').join('/');

/** What the signed-in person has asked the hospital for. */
@Injectable({ providedIn: 'root' })
export class Requests {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly dialogs = inject(Dialogs);
  private readonly errands = inject(Errands);
  private readonly onceOnly = inject(OnceOnly);

  async list(): Promise<ServiceRequest[]> {
    const requests = await this.backEnd.call<ServiceRequest[]>('user', `${this.resource.method_services}/list`);
    if (!Array.isArray(requests)) throw refusal(requests);
    return tidyList(requests);
  }

  /** Asks the hospital for something that it then lists. */
  ask(path: string, body: object): Promise<void> {
    return this.onceOnly.add(`request/${JSON.stringify(body)}`, () => this.backEnd.perform('user', path, body), {
      read: () => this.list(),
      id: ({ reqId }) => reqId,
      isSame: ({ reqBody }) => !!reqBody && requestName(reqBody) === requestName(body),
    });
  }

  /** Tells a hospital that the person needs help, and where, if that is known. */
  async askForHelp(facilityId: string, here?: Position): Promise<void> {
    const { personId, person_context, lan: locale, method_services } = this.resource;
    const { personName, emailId: email, mobileNo: mobile } = person_context;
    const latlong = here && coordinates(here);
    const body = { personId, personName, email, mobile, latlong, facilityId, locale };
    const path = `${method_services}/sos`;
    const reply = await this.backEnd.call<Partial<ServiceReply> | null>('user', path, body, 'change');
    // Whoever answers without a status has taken the call.
    if (reply?.status !== undefined) accepted(reply as ServiceReply);
  }

  /** Takes a request out of the list; answers whether it has gone. An errand. */
  async dismiss(request: ServiceRequest): Promise<boolean> {
    const { reqId: requestId, reqBody } = request;
    const path = `${this.resource.method_services}/dismissRequest`;
    let hasGone = false;
    await this.errands.runAside({
      subject: `request/${requestId}`,
      about: [reqBody?.description ?? reqBody?.practitionerName ?? reqBody?.enquiry, reqBody?.patientName],
      title: this.resource.labels.btn_dismiss,
      send: async () => {
        const hasGoneAlready = async () => (await this.list()).every(({ reqId }) => !sameId(reqId, requestId));
        await this.dialogs.whileLoading(this.resource.labels.msg_wait, () =>
          this.onceOnly.perform(path, { requestId }, hasGoneAlready),
        );
        hasGone = true;
      },
    });
    return hasGone;
  }
}
