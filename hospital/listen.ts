/*
 * Starts an HTTP server and resolves once it listens, with its address and a way to stop it.
 */
import type { AddressInfo } from 'node:net';
import { createAdaptorServer, type HttpBindings } from '@hono/node-server';
import type { Hono } from 'hono';

/** Serves pages from this machine, at a free port when none is named. */
export async function listen(pages: Hono<{ Bindings: HttpBindings }>, port = 0) {
  const listener = createAdaptorServer({ fetch: pages.fetch });
  // A port in use rejects here, which lets `main.ts` try the next one.
  await new Promise<void>((resolve, reject) => listener.once('error', reject).listen(port, resolve));

  const stop = async () => {
    const stopped = new Promise((resolve) => listener.close(resolve));
    // Otherwise open connections could keep `close` waiting.
    if ('closeAllConnections' in listener) listener.closeAllConnections();
    await stopped;
  };
  return { address: `http://localhost:${(listener.address() as AddressInfo).port}/`, stop };
}
