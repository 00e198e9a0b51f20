import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CodeField } from '../../components/code-field';
import { MobileField } from '../../components/mobile-field';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { Login } from '../../records/person';
import { MobileNumber } from '../../services/account/phone-number';
import { Security } from '../../services/account/security';
import { PageTask } from '../../services/errands/page-task';
import { Navigation } from '../../services/navigation/navigation';
import { Resource } from '../resource/resource';

/** Proves a relative's mobile number by a code, to link the hospital records that are registered with it. */
@Component({
  selector: 'page-new-mobile',
  templateUrl: 'newMobile.html',
  imports: [UI, CodeField, MobileField],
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
      const login = await this.number.check(this.mobileNo);
      if (login) await this.sendOtp(login);
    });
  }

  /** The code is judged when the records are asked for. */
  protected verify() {
    const { otp } = this;
    if (otp.length !== 6) return this.resource.showError(this.resource.labels.msg_otp_alert);
    void this.task.run(async () => {
      const login = await this.number.check(this.mobileNo);
      if (login) await this.navigation.push('PatientsManage', { mobileNo: login.mobile, otp });
    });
  }

  private async sendOtp(login: Login) {
    this.show = false;
    await this.security.sendCode({ ...login, localeCode: this.resource.lan }, 'user');
    this.mobileNo = login.mobile;
    this.show = true;
  }
}
