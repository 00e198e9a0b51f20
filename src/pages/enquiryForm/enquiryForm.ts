import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { EnquiryBody } from '../../records/enquiry';
import { BackEnd } from '../../services/back-end';
import { Dialogs } from '../../services/dialogs';
import { Errands } from '../../services/errands';
import { Navigation } from '../../services/navigation';
import { Resource } from '../resource/resource';

/** Sends a question to the hospital's help desk. */
@Component({
  selector: 'page-enquiry-form',
  templateUrl: 'enquiryForm.html',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EnquiryForm {
  facilityId?: string;

  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly backEnd = inject(BackEnd);
  private readonly errands = inject(Errands);
  private readonly dialogs = inject(Dialogs);

  protected mobileNumber = this.resource.person_context.mobileNo;
  protected email = this.resource.person_context.emailId;
  protected enquiry = '';

  get subject() {
    return `enquiry/${this.facilityId}`;
  }

  protected get isSending() {
    return this.errands.isRunning(this.subject);
  }

  protected async sendEnquiry() {
    const { mobileNumber: mobile, email, enquiry, facilityId, subject } = this;
    const { labels, method_services } = this.resource;
    const body: EnquiryBody = { mobile, email, enquiry, facilityId };
    const sent = await this.errands.run({
      subject,
      news: labels.msg_tst_enq,
      send: () => this.backEnd.perform('user', `${method_services}/enquiry`, body),
    });
    if (!sent) return;
    await this.navigation.pop();
    void this.dialogs.toast(labels.msg_tst_enq);
  }
}
