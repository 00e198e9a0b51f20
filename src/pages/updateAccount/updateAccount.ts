import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { emptyFields, MissingFields } from '../../components/missing-fields';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { AccountProfile } from '../../records/person';
import { OwnAccount, PROFILE_CHANGE } from '../../services/account/own-account';
import { Errands } from '../../services/errands/errands';
import { Resource } from '../resource/resource';

/** Changes the name and the e-mail address of the account. */
@Component({
  selector: 'page-update-account',
  templateUrl: 'updateAccount.html',
  imports: [UI, MissingFields],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UpdateAccount {
  /** The record that the account page shows. It may still be on its way. */
  accountData!: AccountProfile;
  readonly subject = PROFILE_CHANGE;
  protected readonly resource = inject(Resource);
  private readonly errands = inject(Errands);
  private readonly account = inject(OwnAccount);

  protected readonly typed: { name?: string; mail?: string } = {};
  /** Whether the notice about empty fields may show. */
  protected showError = false;

  protected get usrName() {
    return this.typed.name ?? this.accountData.personname ?? '';
  }

  protected get usrMail() {
    return this.typed.mail ?? this.accountData.emailid ?? '';
  }

  protected get missing() {
    return emptyFields({ frm_name: this.usrName, frm_email: this.usrMail });
  }

  protected get isSending() {
    return this.errands.isRunning(PROFILE_CHANGE);
  }

  protected checkAccount() {
    this.showError = !!this.missing.length;
    if (!this.showError) void this.account.changeProfile(this.accountData, this.usrName, this.usrMail);
  }
}
