import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { MenuController } from '@ionic/angular/menu-controller';
import { Page } from '../../components/page';
import { Slides } from '../../components/slides/slides';
import { Icon } from '../../components/icon';
import { SplashScreen } from '../../platform/splash-screen';
import type { PageCode } from '../../records/pages';
import { ContentSync } from '../../services/content-sync';
import { Dialogs } from '../../services/dialogs';
import { HospitalAlerts } from '../../services/hospital-alerts';
import { Opener } from '../../services/opener';
import { PageStack } from '../../services/page-stack';
import { type Destination, OPEN, PENDING, PERSONAL } from './destinations';
import { ACCOUNT_ENTRIES, HOSPITAL_ENTRIES } from './entries';
import { LayoutPanels } from './layout-panels';

/** How often the page looks whether the return to it has ended, in milliseconds. */
const HANDOFF_POLL = 100;

/** The root page: what a patient sees every day, and the way to everything else. */
@Component({
  selector: 'page-new-home',
  templateUrl: 'newHome.html',
  styleUrl: 'newHome.css',
  imports: [IonContent, IonHeader, IonToolbar, Icon, Slides],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NewHome extends LayoutPanels {
  /** Leaving this page by the back button leaves the app, which asks first. */
  readonly ConfirmExit = true;

  protected readonly accountEntries = ACCOUNT_ENTRIES;
  protected readonly hospitalEntries = HOSPITAL_ENTRIES;
  private readonly contentSync = inject(ContentSync);
  private readonly dialogs = inject(Dialogs);
  private readonly alerts = inject(HospitalAlerts);
  private readonly opener = inject(Opener);
  private readonly menu = inject(MenuController);
  private readonly stack = inject(PageStack);

  /** Stays as it was when the app started, so that the slides don't change under the reader's eyes. */
  protected readonly profile = this.resource.appConfig?.profile;
  /** The account's entries are shown. */
  protected selectMyaccount = false;
  private hasAskedForNews = false;
  private handoff?: ReturnType<typeof setInterval>;

  constructor() {
    super();
    inject(SplashScreen)
      .hide()
      .catch((error) => console.warn('The splash screen stays.', error));
  }

  /** Once per start, and not before the page has been drawn. */
  private askForNews() {
    if (this.hasAskedForNews) return;
    this.hasAskedForNews = true;
    void this.alerts.checkNotification();
    if (!this.contentSync.asked) void this.checkUpdate();
  }

  /** Opens a page that waits for the user, once the way back to this one has ended. */
  ionViewDidEnter() {
    clearInterval(this.handoff);
    this.handoff = setInterval(() => {
      this.askForNews();
      if (this.resource.isBusy || this.stack.isMoving) return;
      clearInterval(this.handoff);
      this.checkNav();
    }, HANDOFF_POLL);
  }

  ionViewWillLeave() {
    clearInterval(this.handoff);
  }

  protected async openPage(code: PageCode) {
    await this.contentSync.restoreRest();
    // Every way from here starts at the first facility; the facility chooser may change that.
    this.resource.chooseFacility();
    const signedIn = this.resource.checkLoginStatus();
    const personal = PERSONAL[code];
    if (personal && signedIn) this.open(personal);
    else if (personal) void this.navigation.signInFirst(code);
    else this.open(OPEN[code] ?? this.hospitalPage(code));
  }

  protected Myaccount() {
    if (this.resource.checkLoginStatus()) this.selectMyaccount = !this.selectMyaccount;
    else this.openSignIn();
  }

  protected openWeb(address: string | undefined) {
    this.opener.openWeb(address);
  }

  protected openMessages() {
    void this.navigation.modal('Broadcast');
  }

  protected async toggleMenu() {
    // Right after the start, the menu may still be on its way.
    while (!(await this.menu.get())) await new Promise((resolve) => setTimeout(resolve, 50));
    await this.menu.toggle();
  }

  private checkNav() {
    if (!this.resource.checkLoginStatus()) {
      this.showSubItem = false;
      return;
    }
    const code = this.resource.activePage;
    if (code === 'SWTSUB') {
      this.resource.activePage = null;
      this.switchSubItem();
      return;
    }
    const pending = code && PENDING[code];
    if (!pending) return;
    this.resource.activePage = null;
    const fields = pending.withContext ? (this.resource.sessionContext ?? {}) : pending.fields;
    if (pending.withContext) this.resource.sessionContext = null;
    this.open({ page: pending.page, fields });
  }

  private open(destination: Destination | undefined) {
    if (destination) void this.navigation.push(destination.page, destination.fields);
  }

  /** Pages that differ with what the hospital group has: one entry opens at once, several are offered first. */
  private hospitalPage(code: PageCode): Destination | undefined {
    const { facilityProfiles, serviceList, directives_api } = this.resource;
    switch (code) {
      case 'ABT':
        this.resource.isAbout = facilityProfiles.length > 1;
        if (this.resource.isAbout) return { page: 'MultiFacility' };
        return { page: 'About', fields: { about: facilityProfiles[0] } };
      case 'BOK':
        this.resource.isAbout = false;
        return { page: serviceList.length > 1 ? 'MultiFacility' : 'Schedule' };
      case 'INS':
        return offers(directives_api.sysDefined, 'INS');
      case 'SER':
        return offers(directives_api.userDefined, 'SER');
      default:
        return undefined;
    }
  }

  /** Looks for changed content while the user goes on. */
  private async checkUpdate() {
    void this.dialogs.toast('Checking for update', 2000);
    try {
      await this.contentSync.update();
      this.resource.showError('update checked succesfully');
    } catch (error) {
      this.resource.showError(error);
    }
  }
}

function offers(directives: object[], cat: string): Destination {
  const [directive] = directives;
  if (directives.length === 1) return { page: 'Package', fields: { directive } };
  return { page: 'Services', fields: { cat } };
}
