import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CodeField } from '../../components/code-field';
import { MobileField } from '../../components/mobile-field';
import { Page } from '../../components/page';
import { TermsAgreement } from '../../components/terms-agreement';
import { UI } from '../../components/ui';
import type { AccountProfile, Login } from '../../records/person';
import { NUMBER_CHANGE, OwnAccount } from '../../services/account/own-account';
import { MobileNumber } from '../../services/account/phone-number';
import { Security } from '../../services/account/security';
import { Errands } from '../../services/errands/errands';
import { PageTask } from '../../services/errands/page-task';
import { Dialogs } from '../../services/navigation/dialogs';
import { Resource } from '../resource/resource';

/** Moves the account to another mobile number, once a code sent there has proved whose it is. */
@Component({
  selector: 'page-update-mobile',
  templateUrl: 'updateMobile.html',
  imports: [UI, CodeField, MobileField, TermsAgreement],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UpdateMobile {
  /** The record that the account page shows. */
  accountData!: AccountProfile;
  readonly subject = NUMBER_CHANGE;
  protected readonly resource = inject(Resource);
  private readonly dialogs = inject(Dialogs);
  private readonly errands = inject(Errands);
  private readonly number = inject(MobileNumber);
  private readonly security = inject(Security);
  private readonly account = inject(OwnAccount);
  protected readonly check = new PageTask();
  private readonly resending = new PageTask();

  protected mobileNo = '';
  protected otp = '';
  protected terms = false;
  /** Whether the number is free, so that a code is on its way to it. Unknown until it has been checked. */
  protected show?: boolean;
  /** The number that already has an account. */
  protected oldNo = '';

  protected get isSending() {
    return this.errands.isRunning(NUMBER_CHANGE);
  }

  protected checkMobile() {
    void this.check.run(async () => {
      const login = await this.number.check(this.mobileNo);
      if (login) await this.preCheck(login);
    });
  }

  protected resendOtp() {
    void this.resending.run(async () => {
      const { lan: localeCode, labels } = this.resource;
      const login = await this.number.check(this.mobileNo);
      if (!login) return;
      await this.dialogs.whileLoading(this.resource.labels.msg_loading, () =>
        this.security.sendCode({ ...login, localeCode }),
      );
      this.dialogs.toast(labels.msg_otp_resent + login.mobile);
    });
  }

  protected async update() {
    const { otp } = this;
    const { msg_otp_alert, err_agree_terms } = this.resource.labels;
    if (otp.length !== 6) return this.resource.showError(msg_otp_alert);
    if (!this.terms) return this.resource.showError(err_agree_terms);
    const login = await this.number.check(this.mobileNo);
    if (login) await this.account.changeNumber(this.accountData, login, otp);
  }

  private async preCheck(login: Login) {
    const { registered } = await this.security.precheck(login);
    this.show = !registered;
    this.mobileNo = login.mobile;
    if (registered) this.oldNo = login.mobile;
  }
}
