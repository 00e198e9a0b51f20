import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CodeField } from '../../components/code-field';
import { emptyFields, MissingFields } from '../../components/missing-fields';
import { Page } from '../../components/page';
import { TermsAgreement } from '../../components/terms-agreement';
import { UI } from '../../components/ui';
import type { Login } from '../../records/person';
import { Security } from '../../services/account/security';
import { refusal } from '../../services/calls/back-end';
import { PageTask } from '../../services/errands/page-task';
import { Dialogs } from '../../services/navigation/dialogs';
import { Navigation } from '../../services/navigation/navigation';
import { PageStack } from '../../services/navigation/page-stack';
import { Resource } from '../resource/resource';

/** Opens an account for a number that has none. */
@Component({
  selector: 'page-new-user',
  templateUrl: 'newUser.html',
  imports: [UI, CodeField, TermsAgreement, MissingFields],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NewUser {
  login!: Login;
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly dialogs = inject(Dialogs);
  private readonly security = inject(Security);
  private readonly task = new PageTask();

  protected fName = '';
  protected lName = '';
  protected usrMail = '';
  protected usrPin1 = '';
  protected usrPin = '';
  protected usrOtp = '';
  protected terms = false;
  /** Whether the notice about empty fields, or about different PINs, may show. */
  protected showError = false;
  protected difpin = false;

  protected get missing() {
    return emptyFields({
      frm_email: this.usrMail,
      frm_name: this.fName && this.lName,
      frm_otp: this.usrOtp,
      securepin: this.usrPin && this.usrPin1,
    });
  }

  protected get pinsDiffer() {
    return this.usrPin !== this.usrPin1;
  }

  protected checkSignUp() {
    if (this.pinsDiffer) {
      this.difpin = true;
    } else if (this.missing.length) {
      this.showError = true;
    } else {
      this.showError = false;
      this.difpin = false;
      if (this.usrPin.length < 4) this.resource.showError(this.resource.labels.err_pin_short);
      else if (!this.terms) this.resource.showError(this.resource.labels.err_agree_terms);
      else void this.task.run(() => this.showSignUp());
    }
  }

  protected resendOtp() {
    void this.task.run(async () => {
      const { lan: localeCode } = this.resource;
      await this.dialogs.whileLoading(this.resource.labels.msg_loading, () =>
        this.security.sendCode({ ...this.login, localeCode }),
      );
      this.dialogs.toast(this.resource.labels.msg_otp_resent + this.login.mobile);
    });
  }

  private async showSignUp() {
    const { login, usrMail: email, usrPin: pin, usrOtp: otp } = this;
    const personName = `${this.fName} ${this.lName}`;
    const reply = await this.dialogs.whileLoading(this.resource.labels.msg_loading, () =>
      this.security.signUp({ ...login, email, personName, pin, otp }),
    );
    if (!(await this.stack.isShown(this))) return;
    if (!(await this.security.enter(reply, login, personName, pin))) throw refusal(reply);
    this.resource.activePage = 'MYABT';
    await this.dialogs.thank(this.resource.labels.msg_signed_up, 1500);
    if (await this.stack.isShown(this)) await this.navigation.returnHome();
  }
}
