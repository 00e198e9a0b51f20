/*
 * Answers picture requests with SVG drawings found by name, cacheable for a day; a video's still
 * is the drawing named with `-up`, sent as SVG despite its `.jpg` address.
 */
import { Hono, type Context } from 'hono';
import { drawing } from './drawings.ts';

export const pictures = new Hono()
  .get('/img/:file{.+\\.svg}', (c) => show(c, c.req.param('file').replace('.svg', '')))
  /** The still of a video. */
  .get('/vi/:video/hqdefault.jpg', (c) => show(c, `${c.req.param('video')}-up`));

function show(c: Context, name: string) {
  const picture = drawing(name);
  if (!picture) return c.notFound();
  return c.body(picture, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'public, max-age=86400' });
}
