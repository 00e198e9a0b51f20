import type { Page } from '@playwright/test';

/** The numbers that the app has given to the phone from now on. */
export async function watchCalls(page: Page) {
  const numbers: string[] = [];
  await page.exposeFunction('tellCall', (address: string) => numbers.push(address));
  await page.evaluate(() => {
    const { tellCall } = window as unknown as { tellCall(address: string): void };
    document.addEventListener('click', ({ target, defaultPrevented }) => {
      const { href } = target as HTMLAnchorElement;
      if (href?.startsWith('tel:') && !defaultPrevented) tellCall(href);
    });
  });
  return numbers;
}
