import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { EnquiryBody } from '../../records/enquiry';
import { nationalNumber } from '../../services/account/phone-number';
import { Errands } from '../../services/errands/errands';
import { Enquiries, enquirySubject } from '../../services/requests/enquiries';
import { Resource } from '../resource/resource';

/** Sends a question to the hospital's help desk. */
@Component({
  selector: 'page-enquiry-form',
  templateUrl: 'enquiryForm.html',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EnquiryForm implements OnInit {
  facilityId?: string;

  protected readonly resource = inject(Resource);
  private readonly enquiries = inject(Enquiries);
  private readonly errands = inject(Errands);

  protected form!: EnquiryBody;

  async ngOnInit() {
    const { facilityId } = this;
    const { mobileNo: mobile, emailId: email } = this.resource.person_context;
    this.form = { mobile, email, enquiry: '', facilityId };
    Object.assign(this.form, await this.enquiries.unsentTo(facilityId));
  }

  get subject() {
    return enquirySubject(this.facilityId);
  }

  protected get isSending() {
    return this.errands.isRunning(this.subject);
  }

  protected sendEnquiry() {
    const { form, resource } = this;
    // The help desk may call back to any country's number.
    return this.enquiries.send({ ...form }, nationalNumber(form.mobile ?? '', resource.default_isd_name));
  }
}
