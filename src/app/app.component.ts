import { type AfterViewInit, ChangeDetectionStrategy, Component, ElementRef, inject, viewChild } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonNav } from '@ionic/angular/ion-nav';
import { Platform } from '@ionic/angular/platform';
import { StartScreen, type StartState } from '../components/start-screen/start-screen';
import { Resource } from '../pages/resource/resource';
import { AppControl } from '../platform/app-control';
import { Device } from '../platform/device';
import { SplashScreen } from '../platform/splash-screen';
import { PushRegistration } from '../services/account/push-registration';
import { SilentSignIn } from '../services/account/silent-sign-in';
import { ContentSync } from '../services/content/content-sync';
import { Dialogs } from '../services/navigation/dialogs';
import { LoadedPages } from '../services/navigation/loaded-pages';
import { MainNavigation } from '../services/navigation/main-navigation';
import { PageStack } from '../services/navigation/page-stack';
import { LateReturn } from './late-return';
import { LIVE_PAGES } from './pages';
import { SideMenu } from './side-menu';

/** Above the framework's own handlers, so that this app alone decides what the back button does. */
const BACK_BUTTON_PRIORITY = 1000;

/** The shell: the side menu beside the one stack of pages, and what happens when the app starts. */
@Component({
  selector: 'my-app',
  templateUrl: 'app.component.html',
  imports: [IonApp, IonNav, SideMenu, StartScreen],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MyApp implements AfterViewInit {
  private readonly resource = inject(Resource);
  private readonly navigation = inject(MainNavigation);
  private readonly dialogs = inject(Dialogs);
  private readonly content = inject(ContentSync);
  private readonly device = inject(Device);
  private readonly splashScreen = inject(SplashScreen);
  private readonly silentSignIn = inject(SilentSignIn);
  private readonly push = inject(PushRegistration);
  private readonly platform = inject(Platform);
  private readonly appControl = inject(AppControl);
  private readonly pages = inject(PageStack);
  private readonly loaded = inject(LoadedPages);
  private readonly lateReturn = inject(LateReturn);
  private readonly stack = viewChild.required<IonNav, ElementRef<HTMLIonNavElement>>(IonNav, { read: ElementRef });
  /** What shows in place of the home page until there is one. */
  protected startState?: StartState;
  protected hasMenu = false;

  constructor() {
    // What the phone holds comes while the shell is drawn.
    void this.openContent();
  }

  ngAfterViewInit() {
    void this.initializeApp();
  }

  protected tryAgain() {
    this.startState = 'loading';
    void this.openContent();
  }

  /** Starts with the content that the phone holds, or downloads it first. */
  private async openContent() {
    try {
      const isStored = await this.content.restore();
      if (!isStored || !this.isEnabled()) {
        await this.wait('loading');
        await (isStored ? this.content.update() : this.content.download());
      }
      await this.showDelay();
    } catch (error) {
      console.warn('The app has no content to start with.', error);
      await this.wait(this.resource.appConfig ? 'unavailable' : 'offline');
    }
  }

  private async initializeApp() {
    await this.device.ready();
    this.platform.backButton.subscribeWithPriority(BACK_BUTTON_PRIORITY, () => void this.goBack());
    this.lateReturn.watch();
    this.resource.deviceInfo = await this.device.describe();
    void this.silentSignIn.run();
    void this.push.start();
  }

  private isEnabled() {
    return !!this.resource.appConfig?.features?.appEnabled;
  }

  /** Opens the home page, if the hospital has the app switched on. */
  private async showDelay() {
    if (!this.isEnabled()) return this.wait('unavailable');
    await this.navigation.start(this.stack().nativeElement, 'NewHome');
    this.startState = undefined;
    // The home page is drawn first; what a tap on it needs comes right after.
    setTimeout(() => void this.content.restoreWhole().finally(() => (this.hasMenu = true)), 100);
    setTimeout(() => void this.loaded.load(LIVE_PAGES), 1000);
  }

  private async wait(state: StartState) {
    this.startState = state;
    await this.splashScreen.hide();
  }

  private async goBack() {
    const { page, canGoBack } = await this.pages.top(this.pages.main);
    if (!page) return;
    if (!canGoBack) {
      if ('ConfirmExit' in page) await this.confirmExitApp();
    } else if ('noBack' in page) await this.navigation.returnHome('APT');
    else await this.navigation.pop();
  }

  private async confirmExitApp() {
    const { msg_exit_title: header, msg_exit_msg: message, btn_cancel, btn_exit } = this.resource.labels;
    if (await this.dialogs.confirm({ header, message }, btn_cancel, btn_exit)) await this.appControl.leave();
  }
}
