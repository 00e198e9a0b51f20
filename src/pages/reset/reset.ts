import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { CodeField } from '../../components/code-field';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { Login } from '../../records/person';
import { Security } from '../../services/account/security';
import { PageTask } from '../../services/errands/page-task';
import { Dialogs } from '../../services/navigation/dialogs';
import { Navigation } from '../../services/navigation/navigation';
import { PageStack } from '../../services/navigation/page-stack';
import { Resource } from '../resource/resource';

/** Sets a new PIN for somebody who has forgotten theirs and can read a code sent to their number. */
@Component({
  selector: 'page-reset',
  templateUrl: 'reset.html',
  imports: [UI, CodeField],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Reset implements OnInit {
  login!: Login;
  /** Whether the code that the page before has asked for is on its way. */
  codeSent!: Promise<boolean>;
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly dialogs = inject(Dialogs);
  private readonly security = inject(Security);
  protected readonly task = new PageTask();

  protected usrPin?: string;
  protected usrPinConfirm?: string;
  protected usrOtp?: string;
  /** Another code can't be asked for yet. */
  protected status = false;
  /** Whether the notice about different PINs may show. */
  protected difpin = false;

  async ngOnInit() {
    // The first code may have been lost: whoever asks again right away needn't wait long to do so once more.
    this.unlockAfter(3000);
    if (await this.codeSent) this.dialogs.toast(this.resource.labels.msg_otp_sent + this.login.mobile);
  }

  protected async resendOtp() {
    this.status = true;
    this.unlockAfter(60_000);
    try {
      await this.security.sendCode({ ...this.login, localeCode: this.resource.lan });
      this.dialogs.toast(this.resource.labels.msg_otp_resent + this.login.mobile);
    } catch (error) {
      this.resource.showError(error);
    }
  }

  protected get pinsDiffer() {
    return (this.usrPin ?? '') !== (this.usrPinConfirm ?? '');
  }

  protected confirm() {
    this.difpin = this.pinsDiffer;
    if (!this.difpin) void this.task.run(() => this.resetPin());
  }

  private async resetPin() {
    await this.security.resetPin({ ...this.login, pin: this.usrPin, otp: this.usrOtp });
    // Whoever is signing in for a page that waits goes on with the new PIN.
    if (await this.stack.isShown(this))
      await (this.resource.modal ? this.navigation.pop() : this.navigation.returnHome());
    // Told only now: a text goes with the page on which it began, and this one says what to do next.
    this.dialogs.toast(this.resource.labels.msg_reset_successful);
  }

  private unlockAfter(milliseconds: number) {
    setTimeout(() => (this.status = false), milliseconds);
  }
}
