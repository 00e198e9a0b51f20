import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MobileField } from '../../components/mobile-field';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { Dialogs } from '../../services/dialogs';
import { Navigation } from '../../services/navigation';
import { PageStack } from '../../services/page-stack';
import { PageTask } from '../../services/page-task';
import { MobileNumber } from '../../services/phone-number';
import { Security } from '../../services/security';
import { Session } from '../../services/session';
import { Resource } from '../resource/resource';

/** Where signing in and signing up begin: with a mobile number. */
@Component({
  selector: 'page-account',
  templateUrl: 'account.html',
  imports: [UI, MobileField],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Account {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly dialogs = inject(Dialogs);
  private readonly number = inject(MobileNumber);
  private readonly security = inject(Security);
  private readonly session = inject(Session);
  private readonly task = new PageTask();

  protected mobileNo = '';

  ionViewWillLeave() {
    this.resource.firstTime = false;
  }

  protected checkMobile() {
    void this.task.run(async () => {
      const mobileNo = await this.number.check(this.mobileNo);
      if (mobileNo) await this.goToNext(mobileNo);
    });
  }

  protected gotoHome() {
    void this.navigation.returnHome();
  }

  private async goToNext(mobileNo: string) {
    const countryCode = this.resource.default_isd_code;
    const { registered, personId, personName } = await this.dialogs.whileLoading('loading...', () =>
      this.security.precheck({ mobile: mobileNo, countryCode }),
    );
    if (!(await this.stack.isShown(this))) return;
    this.session.overtake();
    const number = { mobileNo, countryCode };
    if (registered) await this.navigation.push('SignIn', { person: { personId, personName, ...number } });
    else await this.navigation.push('NewUser', number);
  }
}
