import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Icon, type IconName } from '../../components/icon';
import type { LabelKey } from '../../records/labels';
import type { RequestBody, ServiceRequest } from '../../records/request';
import { timeAgo } from '../../values/time-ago';
import { Resource } from '../resource/resource';

interface Kind {
  icon: IconName;
  title: LabelKey;
  /** Where its body says what was asked for, and who asked or for whom. */
  subject?: keyof RequestBody;
  person?: keyof RequestBody;
}

/** A request of any other kind shows no card. */
const KINDS: Record<string, Kind | undefined> = {
  SOS: { icon: 'ambulance', title: 'lbl_sos', person: 'personName' },
  SERVICE: { icon: 'heart', title: 'lbl_service', subject: 'description', person: 'patientName' },
  APPT: { icon: 'calendar', title: 'ttl_appt_request', subject: 'practitionerName', person: 'personName' },
  ENQ: { icon: 'message', title: 'hdr_enquiry', subject: 'enquiry' },
};

/** Ways to ask a doctor from home, by the codes that stand in place of a service's name. */
const CONSULTATIONS: Record<string, IconName> = { EMAIL: 'mail', PHONE: 'phone', VIDEO: 'play' };

/** What was asked for, by whom and when. */
@Component({
  selector: 'request-card',
  templateUrl: 'request-card.html',
  styleUrl: 'request-card.css',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RequestCard {
  readonly request = input.required<ServiceRequest>();
  readonly opened = output();
  readonly dismissed = output();

  protected readonly resource = inject(Resource);
  protected readonly getTime = timeAgo;

  protected get kind() {
    return KINDS[this.request().reqType];
  }

  protected get icon() {
    const { reqBody } = this.request();
    return CONSULTATIONS[String(reqBody?.description)] ?? this.kind?.icon;
  }

  protected get subject() {
    const { kind, resource } = this;
    return kind?.subject ? this.request().reqBody?.[kind.subject] : resource.labels.lbl_emr_call;
  }

  protected get person() {
    return this.kind?.person && this.request().reqBody?.[this.kind.person];
  }
}
