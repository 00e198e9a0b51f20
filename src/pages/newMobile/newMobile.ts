import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MobileField } from '../../components/mobile-field';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { MobileNumber, withoutPrefix } from '../../services/account/phone-number';
import { Security } from '../../services/account/security';
import { PageTask } from '../../services/calls/page-task';
import { Navigation } from '../../services/navigation/navigation';
import { Resource } from '../resource/resource';

/** Proves a relative's mobile number by a code, to link the hospital records that are registered with it. */
@Component({
  selector: 'page-new-mobile',
  templateUrl: 'newMobile.html',
  imports: [UI, MobileField],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NewMobile {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly number = inject(MobileNumber);
  private readonly security = inject(Security);
  protected readonly task = new PageTask();

  protected mobileNo = '';
  protected otp = '';
  /** A code has been sent and can be typed. */
  protected show = false;

  protected checkMobile() {
    void this.task.run(async () => {
      const mobile = await this.number.check(this.mobileNo);
      if (mobile) await this.sendOtp(mobile);
    });
  }

  /** The code is judged when the records are asked for. */
  protected verify() {
    const { otp } = this;
    if (otp.length !== 6) this.resource.showError(this.resource.labels.msg_otp_alert);
    else void this.navigation.push('PatientsManage', { mobileNo: withoutPrefix(this.mobileNo), otp });
  }

  private async sendOtp(mobile: string) {
    const { default_isd_code: countryCode, lan: localeCode } = this.resource;
    this.show = false;
    await this.security.sendCode({ mobile, countryCode, localeCode }, 'user');
    this.show = true;
  }
}
