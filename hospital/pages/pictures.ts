import { Hono } from 'hono';
import { drawing } from './drawings.ts';

export const pictures = new Hono().get('/img/:file{.+\\.svg}', (c) => {
  const picture = drawing(c.req.param('file').replace('.svg', ''));
  if (!picture) return c.notFound();
  return c.body(picture, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'public, max-age=86400' });
});
