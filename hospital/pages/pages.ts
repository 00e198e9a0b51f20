/*
 * Serves articles as whole HTML pages, looked up by the path without its `.html`. The template
 * escapes the title, but the body goes in raw, so an article must hold finished markup. Arabic is
 * laid out from right to left.
 */
import { Hono } from 'hono';
import { html, raw } from 'hono/html';
import { articles, type Article } from './articles.ts';

/** The article in the group's own look. */
export const pageOf = ({ locale, title, body }: Article) =>
  html`<!doctype html>
    <html lang="${locale}" dir="${locale === 'ar' ? 'rtl' : 'ltr'}">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body {
          max-width: 40rem;
          margin: 0 auto;
          padding: 24px 20px 48px;
          font:
            17px/1.6 system-ui,
            sans-serif;
          color: #15242a;
          background: #f4f6f7;
        }
        h1,
        h2 {
          color: #0f6b75;
          line-height: 1.25;
        }
        img {
          width: 100%;
          border-radius: 16px;
        }
      </style>
      <h1>${title}</h1>
      ${raw(body)}
    </html>`;

/** What the app opens in a browser window: terms, privacy, promotions. */
export const pages = new Hono().get('/static/:path{.+\\.html}', (c) => {
  // The pattern lets slashes through, so `/static/a/b.html` looks up the key `a/b`.
  const article = articles[c.req.param('path').replace('.html', '')];
  return article ? c.html(pageOf(article)) : c.notFound();
});
