import type { Page } from '@playwright/test';

/** Opens a page to which no way leads yet, or none in the layout in use: it is taken out of the app's list of pages. */
export async function openPage(page: Page, name: string, fields: object = {}) {
  await page.evaluate(
    async ({ name, fields }) => {
      const stack = document.querySelector('ion-nav') as unknown as Stack;
      for (let injector = stack.delegate.environmentInjector; injector; injector = injector.parent)
        for (const record of injector.records?.values() ?? []) {
          const load = record?.value?.[name];
          if (load) await stack.push(await load(), fields);
        }
    },
    { name, fields },
  );
}

interface Stack {
  push(page: unknown, fields: object): Promise<unknown>;
  delegate: { environmentInjector?: Injector };
}

interface Injector {
  parent?: Injector;
  records?: Map<unknown, { value?: Record<string, (() => Promise<unknown>) | undefined> } | null>;
}
