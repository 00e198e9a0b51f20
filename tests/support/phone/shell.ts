import { readFileSync } from 'node:fs';
import type { HttpBindings } from '@hono/node-server';
import { Hono } from 'hono';
import { proxy } from 'hono/proxy';
import { app } from '../../../hospital/app.ts';
import type { Hospital } from '../../../hospital/server.ts';

/** What a phone's shell serves to its web view: the app, with this script before it, and what the app reads elsewhere. */
export function shell(script: string, { address, settings }: Hospital) {
  const whole = (value: unknown) => (typeof value === 'string' ? value.replace(/^\.\//, address) : value);
  return new Hono<{ Bindings: HttpBindings }>()
    .get('/', (c) =>
      c.html(
        readFileSync('dist/browser/index.html', 'utf8').replace('<head>', () => `<head><script>${script}</script>`),
      ),
    )
    .get('/settings.json', (c) =>
      c.json(Object.fromEntries(Object.entries(settings).map(([name, value]) => [name, whole(value)]))),
    )
    .get('/_capacitor_http_interceptor_', async (c) => {
      try {
        return await proxy(c.req.query('u')!, { headers: c.req.header() });
      } catch {
        c.env.incoming.socket.destroy();
        return c.body(null);
      }
    })
    .route('/', app);
}
