import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { AccountProfile } from '../../records/person';
import { OwnAccount } from '../../services/account/own-account';
import { Security } from '../../services/account/security';
import { LatestRead } from '../../services/errands/latest-read';
import { Navigation } from '../../services/navigation/navigation';
import { Resource } from '../resource/resource';

/** Who is signed in, the ways to change that, and the way out. */
@Component({
  selector: 'page-my-account',
  templateUrl: 'myAccount.html',
  styleUrl: 'myAccount.css',
  imports: [NgTemplateOutlet, UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MyAccount {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly account = inject(OwnAccount);
  private readonly security = inject(Security);

  /** The pages that this one opens write into the same record. */
  protected readonly accountData: AccountProfile = {};
  protected readonly profile = new LatestRead(() => this.account.readProfile(), {
    changedBy: 'account/',
    edited: true,
  });

  /** The e-mail address in two: a line may end between them. */
  protected get mailParts() {
    return `${this.accountData.emailid ?? ''}`.match(/[^@]*@|[^@]+/g) ?? [];
  }

  constructor() {
    void this.initialData();
  }

  protected async initialData() {
    await this.profile.read();
    Object.assign(this.accountData, this.profile.data);
  }

  protected uAccount() {
    void this.navigation.push('UpdateAccount', { accountData: this.accountData });
  }

  protected uMobile() {
    void this.navigation.push('UpdateMobile', { accountData: this.accountData });
  }

  protected uPin() {
    void this.navigation.push('UpdatePin', { mobileNo: this.accountData.mobile });
  }

  protected signOut() {
    this.security.leave().catch((error) => this.resource.showError(error));
    void this.navigation.returnHome();
  }
}
