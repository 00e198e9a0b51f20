import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { SteadyTaps } from '../../components/steady-taps';
import { UI } from '../../components/ui';
import type { ServiceRequest } from '../../records/request';
import { Errands } from '../../services/errands';
import { Navigation } from '../../services/navigation';
import { Requests } from '../../services/requests';
import { sameId } from '../resource/lookups';
import { Resource } from '../resource/resource';
import { RequestCard } from './request-card';
import { groupResult, type RequestGroup } from './request-groups';

/** What the person has asked the hospital for, until it is dismissed. */
@Component({
  selector: 'page-my-request',
  templateUrl: 'myRequest.html',
  imports: [UI, RequestCard, SteadyTaps],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MyRequest implements OnInit {
  protected readonly resource = inject(Resource);
  private readonly requests = inject(Requests);
  private readonly errands = inject(Errands);
  private readonly navigation = inject(Navigation);

  protected reqData: RequestGroup[] = [];
  /** The latest read, while it runs; an earlier one knows nothing of what has been dismissed since. */
  protected isDelayedRunning?: Promise<ServiceRequest[]>;
  protected failure?: unknown;

  ngOnInit() {
    void this.restApiData();
  }

  /** What is there stays until the new list has come. */
  protected async restApiData(): Promise<void> {
    const { endings } = this.errands;
    const list = (this.isDelayedRunning = this.requests.list());
    this.failure = undefined;
    try {
      const requests = await list;
      if (this.isDelayedRunning !== list) return;
      this.reqData = groupResult(requests);
    } catch (failure) {
      if (this.isDelayedRunning !== list) return;
      this.failure = failure;
    }
    this.isDelayedRunning = undefined;
    // Something may just have been asked for or dismissed, from whichever page.
    await this.errands.ended('');
    if (this.errands.endings !== endings) await this.restApiData();
  }

  protected openDetail(request: ServiceRequest) {
    void this.navigation.push('RequestDetail', { request });
  }

  protected async dismissRequest(request: ServiceRequest) {
    if (!request.reqId || !(await this.requests.dismiss(request))) return;
    const others = this.reqData.flatMap(({ value }) => value).filter(({ reqId }) => !sameId(reqId, request.reqId));
    this.reqData = groupResult(others);
    await this.restApiData();
  }

  protected signIn() {
    void this.navigation.signInFirst('MYRQT');
  }
}
