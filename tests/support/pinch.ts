import type { Page } from '@playwright/test';

/** Moves two fingers apart around a place of the screen, from 80 pixels to as many times that. */
export async function pinchOut(page: Page, { x, y }: { x: number; y: number }, times: number) {
  const touch = await page.context().newCDPSession(page);
  const fingers = (apart: number) => [
    { x: x - apart / 2, y, id: 0 },
    { x: x + apart / 2, y, id: 1 },
  ];
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers(80) });
  for (let step = 1; step <= 10; step++) {
    const touchPoints = fingers(80 + (80 * (times - 1) * step) / 10);
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints });
  }
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}
