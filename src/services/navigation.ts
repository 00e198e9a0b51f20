import { inject, Injectable, InjectionToken, type Type } from '@angular/core';
import type { IonNav } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';
import { Platform } from '@ionic/angular/platform';
import type { Pages, UnbuiltPage } from '../app/pages';
import { Resource } from '../pages/resource/resource';
import { NativeToast } from '../platform/native-toast';
import type { PageCode } from '../records/pages';

export type PageName = keyof Pages | UnbuiltPage;
export type PageFields<Name extends PageName> = Name extends keyof Pages ? Partial<Pages[Name]> : object;

/** The pages by name, as the root module lists them. */
export const PAGES = new InjectionToken<Partial<Record<PageName, () => Promise<Type<object>>>>>('pages');

/** Opens and closes pages by name, with values for their public fields. */
@Injectable({ providedIn: 'root' })
export class Navigation {
  private readonly pages = inject(PAGES);
  private readonly resource = inject(Resource);
  private readonly platform = inject(Platform);
  private readonly modals = inject(ModalController);
  private readonly toasts = inject(NativeToast);
  private stack!: IonNav;
  private readonly pageObjects = new WeakMap<Element, object>();
  private readonly leftPages = new WeakSet<object>();
  /** While a page opens or closes; a tap in that time was meant for the page that is going. */
  private changing?: Promise<unknown>;

  async start(stack: IonNav, root: PageName) {
    this.stack = stack;
    await stack.setRoot((await this.page(root)) as never);
  }

  /** Gets all pages ready, so that each opens at once. */
  async loadPages() {
    try {
      await Promise.all(Object.values(this.pages).map((load) => load()));
    } catch (error) {
      console.warn('Some pages load only when they are opened.', error);
    }
  }

  /** Opens a page on top of the stack, unless another one is just opening. */
  async push<Name extends PageName>(name: Name, fields?: PageFields<Name>): Promise<void> {
    await this.unlessChanging(async () => {
      const page = await this.page(name);
      if (page) await this.stack.push(page as never, fields);
    });
  }

  /** Closes the top page. A page that closes by itself gives itself: it is closed only if it is on top by then. */
  async pop(page?: object): Promise<void> {
    if (page) await this.settled();
    if (page && !this.isOnTop(page)) return;
    await this.unlessChanging(() => this.stack.pop());
  }

  /** Shows a page over the others; answers with what it closes with. An inset one leaves a margin around itself. */
  async modal<Answer>(name: PageName, fields: object = {}, { inset = false } = {}): Promise<Answer | undefined> {
    const modal = await this.unlessChanging(async () => {
      const component = await this.page(name);
      if (!component) return undefined;
      const cssClass = inset ? 'inset' : undefined;
      const created = await this.modals.create({ component, componentProps: fields, cssClass, backdropDismiss: false });
      await created.present();
      return created;
    });
    return (await modal?.onDidDismiss<Answer>())?.data;
  }

  /** Goes back to the home page, which then opens the page of the code, or one that still waits for a sign-in. */
  async returnHome(code?: PageCode): Promise<void> {
    if (code) this.resource.activePage = code;
    this.resource.isBusy = true;
    try {
      await this.changing;
      if (await this.stack.canGoBack()) await this.track(this.stack.popToRoot());
    } finally {
      this.resource.isBusy = false;
    }
  }

  /** Where a sign-in ends: at the page that waits below the number page for it, or else at the home page. */
  async returnFromSignIn(): Promise<void> {
    if (!this.resource.modal) return this.returnHome();
    const length = await this.stack.getLength();
    await this.track(this.stack.popTo(length - 3));
  }

  /** Lets the user sign in; the home page opens the page of the code afterwards. */
  async signInFirst(code?: PageCode, context?: object): Promise<void> {
    if (code) this.resource.activePage = code;
    if (context) this.resource.sessionContext = context;
    this.resource.modal = false;
    await this.push('Account');
  }

  /** Whether a page is just opening or closing. */
  get isChanging(): boolean {
    return !!this.changing;
  }

  /** Whether the page is the one that the user sees, apart from what shows over the stack. */
  isOnTop(page: object): boolean {
    return !this.leftPages.has(page);
  }

  /** The top page of the stack and whether there is one below it. */
  async top(): Promise<{ page?: object; canGoBack: boolean }> {
    const view = await this.stack?.getActive();
    const page = view?.element && this.pageObjects.get(view.element);
    return { page, canGoBack: !!view && (await this.stack.canGoBack()) };
  }

  /** Pages report here when they come to the front and when they are covered or closed. */
  entered(element: Element, page: object) {
    this.pageObjects.set(element, page);
    this.leftPages.delete(page);
    // Where the back button leads elsewhere, a swipe must not go back either.
    if (element.parentElement?.matches('ion-nav'))
      this.stack.swipeGesture = this.platform.is('ios') && !('noBack' in page);
  }

  left(page: object) {
    this.leftPages.add(page);
  }

  private async page(name: PageName): Promise<Type<object> | undefined> {
    const load = this.pages[name];
    if (!load) void this.toasts.show('This part of the app isn’t there yet.');
    try {
      return await load?.();
    } catch (error) {
      this.resource.showError(error);
      return undefined;
    }
  }

  /** Waits until no page is opening or closing: what is opened before would be dropped. */
  async settled(): Promise<void> {
    while (this.changing) await this.changing;
  }

  private async unlessChanging<Result>(change: () => Promise<Result>): Promise<Result | undefined> {
    return this.changing ? undefined : this.track(change());
  }

  private async track<Result>(change: Promise<Result>): Promise<Result> {
    this.changing = change.catch(() => undefined);
    try {
      return await change;
    } finally {
      this.changing = undefined;
    }
  }
}
