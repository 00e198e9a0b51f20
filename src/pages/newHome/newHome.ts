import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { SplashScreen } from '../../platform/splash-screen';
import { Resource } from '../resource/resource';

/** The root page: what a patient sees every day, and the way to everything else. */
@Component({
  selector: 'page-new-home',
  templateUrl: 'newHome.html',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NewHome {
  /** Leaving this page by the back button leaves the app, which asks first. */
  readonly ConfirmExit = true;
  protected readonly resource = inject(Resource);

  constructor() {
    void inject(SplashScreen).hide();
  }
}
