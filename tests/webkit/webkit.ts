import { spawn } from 'node:child_process';
import { globSync } from 'node:fs';
import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from '@playwright/test';

const DRIVER = 'http://127.0.0.1:4455';
const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148';

/** How long a page may take on a busy machine, in milliseconds. */
const PATIENCE = 60_000;

/** Runs in the page before the bridge, whose calls wait there until they are fetched. */
export const COLLECT_CALLS = 'window.calls = []; window.toNative = (call) => calls.push(call);';

export type WebKit = Awaited<ReturnType<typeof startWebKit>>;

/** Starts the engine of iPhones and lets it pass for one. Playwright can't drive it, but it speaks the W3C's WebDriver. */
export async function startWebKit() {
  const driver = spawn('WebKitWebDriver', [`--port=${new URL(DRIVER).port}`], { stdio: 'ignore' });
  await eventually(() => send('GET', '/status'));
  const [binary] = globSync('/usr/lib/*/webkit2gtk-*/MiniBrowser');
  const options = { binary, args: ['--automation', `--user-agent=${IPHONE}`] };
  const capabilities = { alwaysMatch: { browserName: 'MiniBrowser', 'webkitgtk:browserOptions': options } };
  const { sessionId } = await send('POST', '/session', { capabilities });
  const ask = (path: string, body: object) => send('POST', `/session/${sessionId}/${path}`, body);
  await ask('window/rect', { width: 390, height: 844 });

  let isStopped = false;
  let handle: (call: string) => unknown;
  let handling: Promise<void>;

  const evaluate: Page['evaluate'] = (run: unknown, argument?: unknown) =>
    ask('execute/sync', { script: `return (${run})(...arguments)`, args: [argument ?? null] });

  /** Acts on the topmost element with this name or text, as soon as there is one and nothing covers it. */
  const act = (name: string, action: string, body = {}) =>
    eventually(async () => {
      const element = await evaluate(findByName, name);
      if (!element) throw new Error(`Nothing is called "${name}".`);
      await ask(`element/${Object.values(element)[0]}/${action}`, body);
    });

  /** Fetches what the page calls over and over: Playwright has functions for that. */
  async function handleCalls() {
    while (!isStopped) {
      for (const call of await evaluate(takeCalls).catch(() => [])) void handle(call);
      await pause(50);
    }
  }

  return {
    evaluate,
    exposeFunction: async (_name: string, receive: typeof handle) => void (handle = receive),
    async open(url: string) {
      // Asked anything else meanwhile, the driver may never answer.
      await ask('url', { url });
      handling = handleCalls();
    },
    tap: (name: string) => act(name, 'click'),
    type: (name: string, text: string) => act(name, 'value', { text }),
    async stop() {
      isStopped = true;
      await handling;
      // Asked to end the session, the driver may not answer either. The engine ends with its screen.
      driver.kill();
    },
  };
}

async function send(method: string, path: string, body?: object) {
  const reply = await fetch(DRIVER + path, { method, body: body && JSON.stringify(body) });
  const { value } = await reply.json();
  if (!reply.ok) throw new Error(`${value.error}: ${value.message}`);
  return value;
}

export async function eventually<Result>(attempt: () => Promise<Result>): Promise<Result> {
  const end = Date.now() + PATIENCE;
  for (;;) {
    try {
      return await attempt();
    } catch (error) {
      if (Date.now() > end) throw error;
      await pause(100);
    }
  }
}

/** Runs in the page. */
function takeCalls() {
  return (window as unknown as { calls?: string[] }).calls?.splice(0) ?? [];
}

/** Runs in the page, where taps mean nothing while another page opens. */
function findByName(name: string) {
  if (document.querySelector('ion-nav.moving')) return undefined;
  const nameOf = (element: HTMLElement) => {
    const { labels, placeholder } = element as HTMLInputElement;
    const label = document.getElementById(element.getAttribute('aria-labelledby') ?? '') ?? labels?.[0];
    return [element.ariaLabel, label?.innerText, placeholder, element.innerText].join(' ');
  };
  const found = [...document.querySelectorAll<HTMLElement>('button, a, input, label, ion-segment-button')]
    .filter((element) => element.checkVisibility() && nameOf(element).includes(name))
    .at(-1);
  // The driver reaches nothing in a card that is only laid out near the screen.
  found?.scrollIntoView({ block: 'nearest' });
  return found;
}
