import type { Page } from '@playwright/test';
import axe from 'axe-core';

/** What would stop those who listen to the page in front, or to the open menu, or use it by keyboard, or can't tell pale colours apart. */
export async function accessibilityFaults(page: Page) {
  if (!(await page.evaluate(() => 'axe' in window))) await page.addScriptTag({ content: axe.source });
  return page.evaluate(findFaults);
}

/** Runs in the page. */
async function findFaults() {
  const { axe: tester } = window as unknown as { axe: typeof axe };
  // What still fades in is pale; an iPhone's tabs, which do so in their shadow trees, are even hidden at first.
  const shadowTrees = [...document.querySelectorAll('*')].flatMap(({ shadowRoot }) => shadowRoot ?? []);
  for (const animation of [document, ...shadowTrees].flatMap((tree) => tree.getAnimations()))
    if (animation.effect?.getComputedTiming().endTime !== Infinity) animation.finish();
  // On iPhones, pages can be drawn a little further than they go.
  for (const content of document.querySelectorAll<HTMLElement & { forceOverscroll: boolean }>('ion-content'))
    content.forceOverscroll = false;
  await new Promise(requestAnimationFrame);
  const pages = document.querySelectorAll('.ion-page:not(.ion-page-hidden)');
  const front = document.querySelector('ion-menu.show-menu') ?? [...pages].at(-1)!;
  const { violations } = await tester.run(front, { resultTypes: ['violations'] });
  return violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html.slice(0, 200)}`));
}
