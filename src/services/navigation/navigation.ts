import { inject, Injectable, type Type } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { PopoverController } from '@ionic/angular/popover-controller';
import type { Pages } from '../../app/pages';
import { Resource } from '../../pages/resource/resource';
import { NativeToast } from '../../platform/native-toast';
import { LoadedPages } from './loaded-pages';
import { layModalsAside } from './open-modals';
import type { PageCode } from './page-codes';
import { PageStack } from './page-stack';

export type PageName = keyof Pages;
export type PageFields<Name extends PageName> = Partial<Pages[Name]>;

/** What holds a page that shows over the others, in its field `modal` or `popover`; the answer is what the page closes with. */
export type ClosesWith<Answer, Window = HTMLIonModalElement> = Omit<Window, 'dismiss'> & {
  dismiss(answer?: Answer): Promise<boolean>;
};

type AnswerOf<Page> = Page extends { modal: ClosesWith<infer Answer> } | { popover: ClosesWith<infer Answer, object> }
  ? Answer
  : unknown;

/** Opens and closes pages by name, with values for their public fields. */
@Injectable({ providedIn: 'root' })
export class Navigation {
  private readonly pages = inject(LoadedPages);
  protected readonly resource = inject(Resource);
  protected readonly stack = inject(PageStack);
  private readonly modals = inject(ModalController);
  private readonly popovers = inject(PopoverController);
  private readonly toasts = inject(NativeToast);
  private welcomeBack?: string;

  /** The stack on which pages open and close. */
  protected get element(): HTMLIonNavElement {
    return this.stack.current;
  }

  async start(element: HTMLIonNavElement, root: PageName) {
    this.stack.start(element);
    // Nothing slides in: the page needn't be laid out once before it shows.
    await this.setRoot(root, element, { deepWait: false });
  }

  /** Puts a page in the place of all that there are. */
  async setRoot(name: PageName, element = this.element, options?: { deepWait: boolean }) {
    const page = await this.page(name);
    if (page) await this.stack.track(element.setRoot(page as never, undefined, options));
  }

  /** Opens a page on top of the stack, unless another one is just opening. */
  async push<Name extends PageName>(name: Name, fields?: PageFields<Name>): Promise<void> {
    await this.unlessMoving(async () => {
      const page = await this.page(name);
      if (page) await this.element.push(page as never, fields);
    });
  }

  /** Closes the top page. */
  async pop(): Promise<void> {
    await this.unlessMoving(() => this.element.pop());
  }

  /** Shows a page over the others; answers with what it closes with. An inset one leaves a margin around itself. */
  async modal<Name extends PageName>(
    name: Name,
    fields: PageFields<Name> = {},
    { inset = false } = {},
  ): Promise<AnswerOf<Pages[Name]> | undefined> {
    const cssClass = inset ? 'inset' : undefined;
    const modal = await this.present(name, (component) =>
      this.modals.create({ component, componentProps: fields, cssClass, backdropDismiss: false }),
    );
    return (await modal?.onDidDismiss())?.data;
  }

  /**
   * Offers a few things to choose from, beside what was tapped or in the middle. Answers with nothing if the user taps
   * elsewhere or leaves the page.
   */
  async popover<Name extends PageName>(
    name: Name,
    fields: PageFields<Name> = {},
    event?: Event,
  ): Promise<AnswerOf<Pages[Name]> | undefined> {
    const popover = await this.present(name, (component) =>
      this.popovers.create({ component, componentProps: fields, event }),
    );
    const stay = await this.stack.onLeave(() => void popover?.dismiss());
    const answer = await popover?.onDidDismiss();
    stay();
    return answer?.data;
  }

  /** Goes back to the home page, which then opens the page of the code, or one that still waits for a sign-in. */
  async returnHome(code?: PageCode): Promise<void> {
    if (code) this.resource.activePage = code;
    await this.stack.settled();
    if (await this.element.canGoBack()) await this.stack.track(this.element.popToRoot());
    // Only a modal has lain over the home page, which has noticed nothing of it.
    else if (code) (await this.element.getActive())?.element?.dispatchEvent(new CustomEvent('ionViewDidEnter'));
  }

  /** Where a sign-in ends: at the page that waits below the number page for it, or else at the home page. */
  async returnFromSignIn(): Promise<void> {
    if (!this.resource.modal) return this.returnHome();
    const length = await this.element.getLength();
    await this.stack.track(this.element.popTo(length - 3));
    this.resource.modal = false;
    if (this.welcomeBack) void this.toasts.show(this.welcomeBack);
  }

  /**
   * Lets the user sign in and come back to what shows, be it a page or a modal, with all that stands in it.
   * @param welcomeBack what they read then.
   */
  async signInHere(welcomeBack?: string): Promise<void> {
    const { personId } = this.resource;
    this.welcomeBack = welcomeBack;
    this.resource.modal = true;
    await this.stack.settled();
    // Nobody else gets to see what is open.
    const bringBack = await layModalsAside(this.element, () => !personId || this.resource.personId === personId);
    await this.push('Account');
    await bringBack();
  }

  /** Lets the user sign in; the home page opens the page of the code afterwards. */
  async signInFirst(code?: PageCode, context?: object): Promise<void> {
    if (code) this.resource.activePage = code;
    if (context) this.resource.sessionContext = context;
    this.resource.modal = false;
    await this.push('Account');
  }

  private present<Overlay extends HTMLIonModalElement | HTMLIonPopoverElement>(
    name: PageName,
    create: (component: Type<object>) => Promise<Overlay>,
  ): Promise<Overlay | undefined> {
    return this.unlessMoving(async () => {
      const component = await this.page(name);
      if (!component) return undefined;
      const overlay = await create(component);
      await overlay.present();
      return overlay;
    });
  }

  private async page(name: PageName): Promise<Type<object> | undefined> {
    try {
      return await this.pages.get(name);
    } catch (error) {
      this.resource.showError(error);
      return undefined;
    }
  }

  private async unlessMoving<Result>(change: () => Promise<Result>): Promise<Result | undefined> {
    if (this.stack.isMoving) return undefined;
    this.toasts.clear();
    return this.stack.track(change());
  }
}
