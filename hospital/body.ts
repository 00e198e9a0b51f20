import type { Context } from 'hono';

/** Parsed JSON, the fields of an upload, or any other text as it came; undefined when nothing was sent. */
export async function readBody({ req }: Context): Promise<unknown> {
  if (req.header('Content-Type')?.startsWith('multipart/')) return req.parseBody();
  const text = await req.text();
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return text;
  }
}
