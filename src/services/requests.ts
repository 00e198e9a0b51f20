import { inject, Injectable } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import type { ServiceRequest } from '../records/request';
import { BackEnd, refusal } from './back-end';
import { Dialogs } from './dialogs';
import { Errands } from './errands';
import { tidyList } from './tidy-list';

/** What the dismissal of any request is about: there is one at a time. */
export const REQUESTS = 'requests';

/** What the signed-in person has asked the hospital for. */
@Injectable({ providedIn: 'root' })
export class Requests {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly dialogs = inject(Dialogs);
  private readonly errands = inject(Errands);

  async list(): Promise<ServiceRequest[]> {
    const requests = await this.backEnd.call<ServiceRequest[]>('user', `${this.resource.method_services}/list`);
    if (!Array.isArray(requests)) throw refusal(requests);
    return tidyList(requests);
  }

  /** Takes a request out of the list. An errand. */
  dismiss({ reqId: requestId }: ServiceRequest) {
    const path = `${this.resource.method_services}/dismissRequest`;
    return this.errands.run({
      subject: REQUESTS,
      deed: String(requestId),
      send: () => this.dialogs.whileLoading('Please wait...', () => this.backEnd.perform('user', path, { requestId })),
    });
  }
}
