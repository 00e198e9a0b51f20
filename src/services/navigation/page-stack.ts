import { inject, Injectable, NgZone } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { mendBrokenOffSwipes } from './broken-off-swipes';
import { openModals } from './open-modals';
import { hideCoveredOverlays, openOverlays } from './overlays';
import { mendReturningFocus } from './returning-focus';

/** What a page may tell of itself to those who look for it. */
interface PageObject {
  /** What the page is about, as errands name it. */
  subject?: string;
}

/** Which pages there are and which of them the user sees: asked of the stack each time, never remembered. */
@Injectable({ providedIn: 'root' })
export class PageStack {
  private readonly platform = inject(Platform);
  private readonly zone = inject(NgZone);
  private readonly pages = new WeakMap<Element, PageObject>();
  /** The stack above the home page. A page on it may have tabs, each with a stack of its own. */
  main!: HTMLIonNavElement;
  private change?: Promise<unknown>;

  start(element: HTMLIonNavElement) {
    this.main = element;
    // None of them changes what a page shows: nothing is to be redrawn after each event of the many at a change of pages.
    this.zone.runOutsideAngular(() => {
      mendBrokenOffSwipes(element);
      mendReturningFocus(element);
      hideCoveredOverlays();
      // A swipe back begins without anybody's call. Events of a tab's stack come down from here, but don't rise.
      const watch = () => {
        const end = { capture: true, once: true };
        const ended = new Promise((resolve) => element.addEventListener('ionNavDidChange', resolve, end));
        if (!this.change) void this.track(ended);
      };
      element.addEventListener('ionNavWillChange', watch, true);
    });
  }

  /** Where pages open and close now: in the open tab if the top page has tabs, else on the main stack. */
  get current(): HTMLIonNavElement {
    const openTab = ':scope > .ion-page:not(.ion-page-hidden) .open-tab';
    return this.main?.querySelector<HTMLIonNavElement>(openTab) ?? this.main;
  }

  /** Every page reports here as it comes to the front. */
  entered(element: Element, page: object) {
    this.pages.set(element, page);
    const stack = element.parentElement;
    if (stack?.localName !== 'ion-nav') return;
    // Where the back button leads elsewhere, a swipe must not go back either.
    const canSwipe = this.platform.is('ios') && !('noBack' in page);
    (stack as HTMLIonNavElement).swipeGesture = canSwipe;
    // The main stack would take the tabs away; a swipe does so only from a tab's first page.
    if (stack !== this.main) this.main.swipeGesture = canSwipe && !element.previousElementSibling;
  }

  /** Whether a page is just opening or closing; a tap in that time was meant for the page that is going. */
  get isMoving(): boolean {
    return !!this.change;
  }

  /** Waits until no page is opening or closing: what is opened before would be dropped. */
  async settled(): Promise<void> {
    while (this.change) await this.change;
  }

  /** Waits until nothing lies over the pages, and none is opening or closing. */
  async uncovered(): Promise<void> {
    await this.settled();
    const top = openOverlays().at(-1);
    if (!top) return;
    await top.onDidDismiss();
    await this.uncovered();
  }

  /** Follows a page that opens or closes. The stack is marked meanwhile, so that journeys wait before they tap. */
  async track<Result>(change: Promise<Result>): Promise<Result> {
    const tracked = (this.change = change.catch(() => undefined));
    this.main?.classList.add('moving');
    try {
      return await change;
    } finally {
      if (this.change === tracked) {
        this.change = undefined;
        this.main?.classList.remove('moving');
      }
    }
  }

  /** Once no page moves any more: the top page, and whether there is one below it. */
  async top(stack?: HTMLIonNavElement): Promise<{ page?: PageObject; canGoBack: boolean }> {
    await this.settled();
    stack ??= this.current;
    const view = await stack?.getActive();
    const page = view?.element && this.pages.get(view.element);
    return { page, canGoBack: !!view && (await stack.canGoBack()) };
  }

  /** Whether the page is the top one of the stack or in a modal that is open. What shows over it doesn't matter. */
  async isShown(page: object): Promise<boolean> {
    return (await this.shownPages()).includes(page);
  }

  async isShownWith(subject: string): Promise<boolean> {
    return (await this.shownPages()).some((page) => page.subject === subject);
  }

  /** Ask when something begins; ask the answer later whether the user still looks at the same page or modal. */
  watch(): () => Promise<boolean> {
    const inFront = async () => (await this.shownPages()).at(-1);
    const page = inFront();
    return async () => (await page) === (await inFront());
  }

  /** Whether any page is about this, shown or not. */
  hasPageAbout(subject: string): boolean {
    return [...document.querySelectorAll('.ion-page')].some((element) => this.pages.get(element)?.subject === subject);
  }

  /** Takes pages about a settled matter out of every stack, so that nobody gets back to them. The one in front stays. */
  async drop(subject: string): Promise<void> {
    await this.settled();
    const inFront = await this.current.getActive();
    for (const stack of [this.main, ...this.main.querySelectorAll('ion-nav')]) {
      for (let index = (await stack.getLength()) - 1; index > 0; index--) {
        const view = await stack.getByIndex(index);
        const page = view?.element && this.pages.get(view.element);
        if (view !== inFront && page?.subject === subject) await this.track(stack.removeIndex(index));
      }
    }
  }

  /** Acts as soon as the page or modal that the user sees now has been covered or closed. The answer calls that off. */
  async onLeave(act: () => void): Promise<() => void> {
    const page = pagesInModals().at(-1) ?? (await this.current?.getActive())?.element;
    page?.addEventListener('ionViewDidLeave', act, { once: true });
    return () => page?.removeEventListener('ionViewDidLeave', act);
  }

  private async shownPages(): Promise<PageObject[]> {
    const { page } = await this.top();
    const inModals = pagesInModals().map((element) => this.pages.get(element));
    return [page, ...inModals].filter((shown) => shown !== undefined);
  }
}

/** The pages in modals, the topmost last. */
const pagesInModals = (): Element[] => openModals().flatMap((modal) => [...modal.querySelectorAll('.ion-page')]);
