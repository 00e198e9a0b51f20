import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { Maps } from '../../platform/maps';
import type { ServiceRequest } from '../../records/request';
import { Resource } from '../resource/resource';
import { sectionsOf } from './request-sections';

/** One request as the hospital has it; a call for help also shows from where it came. */
@Component({
  selector: 'page-request-detail',
  templateUrl: 'requestDetail.html',
  styleUrl: 'requestDetail.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RequestDetail implements OnInit {
  request!: ServiceRequest;

  protected readonly resource = inject(Resource);
  private readonly maps = inject(Maps);
  /** Where the call for help came from, as the hospital or the phone has written it down. */
  protected latlang = '';
  protected mapurl?: string;

  protected get sections() {
    return sectionsOf(this.request, this.resource);
  }

  ngOnInit() {
    const { reqType, reqBody } = this.request;
    if (reqType !== 'SOS') return;
    this.latlang = centreOf(reqBody?.location) || centreOf(reqBody?.latlong);
    if (this.latlang) this.mapurl = this.maps.picture({ centre: this.latlang, zoom: 14 }, '300x150');
  }
}

/** What stands behind the first "=", or the whole text. */
function centreOf(place: unknown) {
  const text = String(place ?? '');
  return text.slice(text.indexOf('=') + 1);
}
