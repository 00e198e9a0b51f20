import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { MoreBelow } from '../../components/more-below';
import { Page } from '../../components/page';
import { Settling } from '../../components/settling';
import { UI } from '../../components/ui';
import type { ServiceRequest } from '../../records/request';
import { LatestRead } from '../../services/errands/latest-read';
import { Navigation } from '../../services/navigation/navigation';
import { Requests } from '../../services/requests/requests';
import { sameId } from '../../values/lookups';
import { Resource } from '../resource/resource';
import { RequestCard } from './request-card';
import { groupResult } from './request-groups';

/** What the person has asked the hospital for, until it is dismissed. */
@Component({
  selector: 'page-my-request',
  templateUrl: 'myRequest.html',
  imports: [UI, MoreBelow, RequestCard, Settling],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MyRequest implements OnInit {
  protected readonly resource = inject(Resource);
  private readonly requests = inject(Requests);
  private readonly navigation = inject(Navigation);

  /** Whatever has been sent, from whichever page, may have been a request. */
  protected readonly list = new LatestRead(async () => groupResult(await this.requests.list()), { changedBy: '' });

  ngOnInit() {
    void this.list.read();
  }

  /** With its age above the first of about the same. */
  protected get rows() {
    const groups = this.list.data ?? [];
    return groups.flatMap(({ id, value }) =>
      value.map((request, index) => ({ request, age: index ? '' : id || this.resource.labels.lbl_undated })),
    );
  }

  protected openDetail(request: ServiceRequest) {
    void this.navigation.push('RequestDetail', { request });
  }

  protected async dismissRequest(request: ServiceRequest) {
    if (!request.reqId || !(await this.requests.dismiss(request))) return;
    const requests = this.list.data?.flatMap(({ value }) => value) ?? [];
    this.list.data = groupResult(requests.filter(({ reqId }) => !sameId(reqId, request.reqId)));
  }
}
