import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CodeField } from '../../components/code-field';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { Login } from '../../records/person';
import { Security } from '../../services/account/security';
import { accepted, refusal } from '../../services/calls/back-end';
import { PageTask } from '../../services/errands/page-task';
import { Dialogs } from '../../services/navigation/dialogs';
import { Navigation } from '../../services/navigation/navigation';
import { PageStack } from '../../services/navigation/page-stack';
import { Resource } from '../resource/resource';

/** Signs in with the PIN; on a phone that the account doesn't know yet, with a one-time code too. */
@Component({
  selector: 'page-signin',
  templateUrl: 'signin.html',
  styleUrl: 'signin.css',
  imports: [UI, CodeField],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SignIn {
  login!: Login;
  /** Whose account it is, as the number told. */
  personName?: string;
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly dialogs = inject(Dialogs);
  private readonly security = inject(Security);
  private readonly task = new PageTask();

  protected usrPin?: string;
  protected otp = '';
  /** The phone has to be proved with a code. */
  protected verifyUser = false;

  protected checkSignIn() {
    void this.task.run(() => this.showSignIn());
  }

  protected authorize() {
    if (this.otp.length !== 6) this.resource.showError(this.resource.labels.err_otp);
    else void this.task.run(() => this.showSignIn(this.otp));
  }

  protected resendOtp() {
    void this.task.run(async () => {
      const { mobile, countryCode } = this.login;
      await this.dialogs.whileLoading(this.resource.labels.msg_wait, () =>
        this.security.sendCode({ countryCode, mobile, app: 'M', eventCode: 'EDAO' }),
      );
      this.dialogs.toast(`${this.resource.labels.msg_otp_gone}${countryCode}-${mobile}`);
    });
  }

  protected resetPin() {
    void this.task.run(async () => {
      const codeSent = this.sendResetCode();
      await this.navigation.push('Reset', { login: this.login, codeSent });
      // Its dots would look like the new one.
      this.usrPin = undefined;
    });
  }

  private async sendResetCode() {
    try {
      await this.security.sendCode(this.login);
      return true;
    } catch (error) {
      this.resource.showError(error);
      return false;
    }
  }

  private async showSignIn(otp?: string) {
    const pin = this.usrPin;
    const reply = await this.dialogs.whileLoading(this.resource.labels.msg_loading, () =>
      this.security.signIn({ ...this.login, pin, otp }),
    );
    if (reply?.status === 'AUTHORIZE' && !otp) {
      this.verifyUser = true;
      return;
    }
    const result = accepted(reply);
    if (!(await this.stack.isShown(this))) return;
    if (!(await this.security.enter(result, this.login, this.personName, pin))) throw refusal(reply);
    await this.navigation.returnFromSignIn();
  }
}
