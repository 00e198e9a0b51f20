import { Directive, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { Page } from '../../components/page';
import { NativeToast } from '../../platform/native-toast';
import { SplashScreen } from '../../platform/splash-screen';
import { ContentSync } from '../../services/content/content-sync';
import { FacilityWays } from '../../services/content/facility-ways';
import { HospitalAlerts } from '../../services/content/hospital-alerts';
import { Navigation } from '../../services/navigation/navigation';
import { Opener } from '../../services/navigation/opener';
import { openOverlays } from '../../services/navigation/overlays';
import { type Destination, destinationOf, type PageCode } from '../../services/navigation/page-codes';
import { PageStack } from '../../services/navigation/page-stack';
import { pause } from '../../values/pause';
import { Resource } from '../resource/resource';

/** The root page, in whichever layout: what a patient sees every day, and the way to everything else. */
@Directive({ hostDirectives: [Page] })
export abstract class HomePage {
  /** Leaving this page by the back button leaves the app, which asks first. */
  readonly ConfirmExit = true;

  protected readonly resource = inject(Resource);
  protected readonly navigation = inject(Navigation);
  private readonly contentSync = inject(ContentSync);
  private readonly toasts = inject(NativeToast);
  private readonly alerts = inject(HospitalAlerts);
  private readonly facilities = inject(FacilityWays);
  private readonly opener = inject(Opener);
  private readonly menu = inject(MenuController);
  private readonly stack = inject(PageStack);

  /** Stays as it was when the app started, so that the slides don't change under the reader's eyes. */
  protected readonly profile = this.resource.appConfig?.profile;
  private news?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(SplashScreen)
      .hide()
      .catch((error) => console.warn('The splash screen stays.', error));
  }

  /** Opens a page that waits for the user, once the way back to this one has ended. */
  async ionViewDidEnter() {
    // Not before the page has been drawn. Whoever has gone on by then hears the news all the same.
    this.news ??= setTimeout(() => this.askForNews(), 100);
    if (await this.stack.isShown(this)) this.checkNav();
  }

  protected async openPage(code: PageCode) {
    await this.contentSync.restoreWhole();
    // Every way from here starts at the first facility and for nobody yet; what is chosen on it may change that.
    this.resource.chooseFacility();
    this.resource.patientUhid = undefined;
    const destination = destinationOf(code);
    if (destination?.personal && !this.resource.checkLoginStatus()) void this.navigation.signInFirst(code);
    else if (code === 'ABT') void this.facilities.openAbout();
    else if (code === 'BOK') void this.facilities.openBooking();
    else this.open(destination ?? this.offersPage(code));
  }

  protected openSignIn() {
    void this.navigation.signInFirst();
  }

  protected openWeb(address: string | undefined) {
    this.opener.openWeb(address);
  }

  protected openMessages() {
    void this.navigation.modal('Broadcast');
  }

  protected async toggleMenu() {
    // Right after the start, the menu may still be on its way.
    while (!(await this.menu.get())) await pause(50);
    if (await this.stack.isShown(this)) await this.menu.toggle();
  }

  /** Opens the page that has waited for the user to sign in or to come back. */
  protected checkNav() {
    if (!this.resource.checkLoginStatus()) return;
    const code = this.resource.activePage;
    const destination = code && destinationOf(code);
    if (!destination) return;
    this.resource.activePage = null;
    this.open(destination);
  }

  private open(destination: Destination | undefined) {
    if (!destination) return;
    const { page, fields, withContext } = destination;
    void this.navigation.push(page, withContext ? (this.resource.sessionContext ?? {}) : fields);
    if (withContext) this.resource.sessionContext = null;
  }

  /** An only group of offers opens at once, several are shown first. */
  private offersPage(code: PageCode): Destination | undefined {
    const { sysDefined, userDefined } = this.resource.directives_api;
    if (code === 'INS') return offers(sysDefined, 'INS');
    return code === 'HPK' || code === 'SER' ? offers(userDefined, 'SER') : undefined;
  }

  private askForNews() {
    void this.alerts.checkNotification();
    if (!this.contentSync.asked) void this.checkUpdate();
  }

  /** Looks for changed content while the user goes on. */
  private async checkUpdate() {
    const { msg_update_check } = this.resource.labels;
    // Nobody has asked for it: it takes no other text away, and doesn't make a call for help seem to have failed.
    const mayTell = () => !openOverlays().length && (this.toasts.text ?? msg_update_check) === msg_update_check;
    if (mayTell()) void this.toasts.show(msg_update_check);
    const end = await this.contentSync.update().then(
      () => this.resource.labels.msg_update_checked,
      (failure) => this.resource.failureText(failure),
    );
    if (mayTell()) void this.toasts.show(end);
  }
}

function offers(directives: object[], cat: string): Destination {
  const [directive] = directives;
  if (directives.length === 1) return { page: 'Package', fields: { directive } };
  return { page: 'Services', fields: { cat } };
}
