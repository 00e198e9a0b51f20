import { expect, type JSHandle, type Page } from '@playwright/test';

interface Home {
  navigation: {
    pages: { pages: Record<string, unknown> };
    push(name: string, fields?: object): Promise<void>;
    returnHome(): Promise<void>;
  };
  stack: { main: { canGoBack(): Promise<boolean>; popToRoot(): Promise<unknown> }; settled(): Promise<void> };
  resource: object;
}

/** A page of Playwright's, or another browser. */
type Browser = Pick<Page, 'evaluate'>;

declare global {
  interface Window {
    /** The object behind a page's element. */
    pageObject(element: string): object;
    /** That of the home page, which knows the way to all others. */
    home: Home;
  }
}

/** The names of all pages that the app has. */
export async function pageNames(page: Browser): Promise<string[]> {
  await findHome(page);
  return page.evaluate(() => Object.keys(window.home.navigation.pages.pages));
}

/** Opens a page straight from the home page, without the way that leads there. */
export async function pushPage(page: Browser, name: string, fields?: object) {
  await findHome(page);
  await page.evaluate(
    async ({ name, fields }) => {
      const { navigation, stack } = window.home;
      await stack.settled();
      if (await stack.main.canGoBack()) await stack.main.popToRoot();
      await stack.settled();
      await navigation.push(name, fields);
    },
    { name, fields },
  );
}

/** Opens a page likewise, and waits for what it reads. */
export async function openPage(page: Page, name: string, fields?: object) {
  await pushPage(page, name, fields);
  const waiting = page
    .locator('ion-nav > .ion-page')
    .last()
    .locator('ion-spinner, loading-rows, time-grid[aria-busy=true]');
  await expect(waiting.filter({ visible: true })).toHaveCount(0);
  expect(await page.locator('ion-nav > .ion-page').count(), 'pages on the stack').toBeGreaterThan(1);
}

/** Closes whatever the home page has opened. */
export async function returnHome(page: Browser) {
  await findHome(page);
  await page.evaluate(async () => {
    type Modal = HTMLElement & { dismiss(): Promise<boolean> };
    for (const modal of document.querySelectorAll<Modal>('ion-modal')) await modal.dismiss();
    await window.home.navigation.returnHome();
  });
}

/** Lets the object behind an open page do what no control of it does, once no page opens or closes. */
export async function tellPage<Shown extends object>(page: Page, element: string, act: (shown: Shown) => void) {
  const shown = await page.evaluateHandle(async (name) => {
    await window.home.stack.settled();
    return window.pageObject(name);
  }, element);
  await (shown as JSHandle<Shown>).evaluate(act);
}

async function findHome(page: Browser) {
  await page.evaluate(async () => {
    type Stack = { delegate?: { elRefMap: WeakMap<Element, { instance: object }> } };
    const find = (element: string) =>
      (document.querySelector('ion-nav') as Stack | null)?.delegate?.elRefMap.get(document.querySelector(element)!);
    // The app may just have been started anew.
    while (!find('page-new-home')) await new Promise(requestAnimationFrame);
    window.pageObject = (element) => find(element)!.instance;
    window.home = window.pageObject('page-new-home') as Home;
    // Nobody watches the pages slide.
    (window as unknown as { Ionic: { config: Map<string, unknown> } }).Ionic.config.set('animated', false);
  });
}
