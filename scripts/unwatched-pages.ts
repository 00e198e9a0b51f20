import type { Browser } from '@playwright/test';

/**
 * Opens pages on a slowed processor, which share cache and storage. Playwright's own pages are watched by a debugger,
 * which makes a big script start later than it does for a user; these aren't.
 */
export async function unwatchedPages(browser: Browser, slower: number) {
  const devtools = await browser.newBrowserCDPSession();
  const { browserContextId } = await devtools.send('Target.createBrowserContext');
  const answers = new Map<number, (result: { result: { value: never } }) => void>();
  devtools.on('Target.receivedMessageFromTarget', ({ message }) => {
    const { id, result } = JSON.parse(message);
    answers.get(id)?.(result);
  });

  /** Answers with what the expression comes to in the page, and closes it after a second of rest. */
  return async <Value>(url: string, expression: string): Promise<Value> => {
    const { targetId } = await devtools.send('Target.createTarget', { url: 'about:blank', browserContextId });
    const { sessionId } = await devtools.send('Target.attachToTarget', { targetId });
    const send = (method: string, params: object) => {
      const id = answers.size;
      const answer = new Promise<{ result: { value: Value } }>((resolve) => answers.set(id, resolve));
      const message = JSON.stringify({ id, method, params });
      return devtools.send('Target.sendMessageToTarget', { sessionId, message }).then(() => answer);
    };
    await send('Emulation.setCPUThrottlingRate', { rate: slower });
    await send('Page.navigate', { url });
    const { result } = await send('Runtime.evaluate', { expression, awaitPromise: true });
    await new Promise((resolve) => setTimeout(resolve, 1000));
    await devtools.send('Target.closeTarget', { targetId });
    return result.value;
  };
}
