import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MobileField } from '../../components/mobile-field';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { Login } from '../../records/person';
import { MobileNumber } from '../../services/account/phone-number';
import { Security } from '../../services/account/security';
import { Session } from '../../services/calls/session';
import { PageTask } from '../../services/errands/page-task';
import { Dialogs } from '../../services/navigation/dialogs';
import { Navigation } from '../../services/navigation/navigation';
import { PageStack } from '../../services/navigation/page-stack';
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
  private readonly task = new PageTask();

  protected mobileNo = '';

  constructor() {
    inject(Session)
      .personEntered.pipe(takeUntilDestroyed())
      .subscribe(() => void this.goOn());
  }

  ionViewWillEnter() {
    // Whoever goes back here from a finished sign-in is on the way home.
    if (this.resource.checkLoginStatus()) void this.navigation.returnHome();
  }

  ionViewWillLeave() {
    this.resource.firstTime = false;
  }

  protected checkMobile() {
    void this.task.run(async () => {
      const login = await this.number.check(this.mobileNo);
      if (login) await this.goToNext(login);
    });
  }

  protected gotoHome() {
    void this.navigation.returnHome();
  }

  /** The app has found out only now who uses it: what has asked for a sign-in here needs none. */
  private async goOn() {
    if (!(await this.stack.isShown(this))) return;
    if (this.resource.modal) await this.navigation.pop();
    else await this.navigation.returnHome();
  }

  private async goToNext(login: Login) {
    const { registered, personName } = await this.dialogs.whileLoading(this.resource.labels.msg_loading, () =>
      this.security.precheck(login),
    );
    if (!(await this.stack.isShown(this))) return;
    if (registered) await this.navigation.push('SignIn', { login, personName });
    else await this.navigation.push('NewUser', { login });
  }
}
