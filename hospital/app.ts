import { join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';

/** The built app. File names carry a hash of their content, but for the few that the browser has to ask for anew. */
export const app = new Hono().get(
  '*',
  serveStatic({
    root: join(import.meta.dirname, '../dist/browser'),
    onFound: (path, c) => {
      const hashed = /-[\w-]{8}\.(js|css)$/.test(path);
      c.header('Cache-Control', hashed ? 'public, max-age=31536000, immutable' : 'no-cache');
    },
  }),
);
