import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { Menu } from '../../../components/menu/menu';
import { Page } from '../../../components/page';
import { StartScreen, type StartState } from '../../../components/start-screen/start-screen';
import { SETTINGS } from '../../../platform/settings';
import { SilentSignIn } from '../../../services/account/silent-sign-in';
import type { DirectiveUses } from '../../../services/content/content-context';
import { ContentSync } from '../../../services/content/content-sync';
import { MainNavigation } from '../../../services/navigation/main-navigation';
import type { MenuEntry } from '../../../services/navigation/menu-entries';
import { Opener, type Policy } from '../../../services/navigation/opener';
import { PageStack } from '../../../services/navigation/page-stack';
import { Resource } from '../../resource/resource';
import { AlertListener } from './alert-listener';

/** The older pages know neither insurance nor frequent questions. */
const USES: DirectiveUses = { ECONSULT: 'sysDefined', HOSPSERV: 'userDefined' };

/** The older start of the app: brings content and person up to date, then hands over to the home page. */
@Component({
  selector: 'page-splashscreen',
  templateUrl: 'splashscreen.html',
  styleUrl: 'splashscreen.css',
  imports: [Menu, StartScreen],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SplashScreen {
  private readonly resource = inject(Resource);
  private readonly settings = inject(SETTINGS);
  private readonly content = inject(ContentSync);
  private readonly alerts = inject(AlertListener);
  protected readonly navigation = inject(MainNavigation);
  private readonly stack = inject(PageStack);
  private readonly opener = inject(Opener);
  private readonly menu = inject(MenuController);

  protected state: StartState = 'loading';
  protected pages: MenuEntry[] = [];
  /** Only then may its menu be drawn out from the side, and not the app's. */
  protected inFront = false;

  constructor() {
    void this.checkForContentUpdates();
    void inject(SilentSignIn).run();
    void this.getIp();
  }

  ionViewWillEnter() {
    this.inFront = true;
    void this.menu.enable(false, 'menu1');
  }

  ionViewWillLeave() {
    this.inFront = false;
    void this.menu.enable(true, 'menu1');
    // The other pages know all uses of the directives.
    this.content.applyAgain();
  }

  /** Without a connection the content that the phone holds is enough. */
  protected async checkForContentUpdates() {
    this.state = 'loading';
    const isHeld = await this.content.restore();
    try {
      await (isHeld ? this.content.update() : this.content.download());
    } catch (error) {
      this.resource.showError(error);
      if (!isHeld) return void (this.state = 'offline');
    }
    if (this.inFront) this.content.applyAgain(USES);
    this.getLocalData();
    await this.showDelay();
  }

  protected getLocalData() {
    this.pages = this.resource.pages
      .filter(({ menuId }) => menuId !== 'mnu_help')
      .map((entry) =>
        entry.menuId === 'mnu_todo'
          ? { ...entry, title: this.resource.labels.mnu_my_actions, signInFor: undefined }
          : entry,
      );
    this.alerts.checkForNotifications();
  }

  protected openPolicy(policy: Policy) {
    this.opener.openPolicy(policy, this.settings.static_pages_url || undefined);
  }

  private async showDelay() {
    if (!this.resource.appConfig?.features?.appEnabled) return void (this.state = 'unavailable');
    // Whoever has gone elsewhere meanwhile stays there.
    if (await this.stack.isShown(this)) await this.navigation.setRoot('NewHome');
  }

  private async getIp() {
    const { ip_lookup_url } = this.settings;
    if (!ip_lookup_url) return;
    try {
      console.info(await (await fetch(ip_lookup_url, { credentials: 'omit' })).json());
    } catch (error) {
      console.warn('The phone’s address is not known.', error);
    }
  }
}
