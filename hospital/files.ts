import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { Refusal } from './operation.ts';

/** A file, or how to make it when somebody asks for it. */
export type Content = Blob | (() => Blob | Promise<Blob>);

/** Pictures and documents that were sent to the hospital or written by it. */
export class Files {
  private readonly files = new Map<string, { content: Content; token?: string }>();

  /** The address under which the file can be read from now on: by anybody who knows it, or only with the token. */
  keep(content: Content, token?: string) {
    const id = randomUUID();
    this.files.set(id, { content, token });
    return `{{BASE}}files/${id}`;
  }

  readonly pages = new Hono().get('/files/:id', async (c) => {
    const { content, token } = this.files.get(c.req.param('id')) ?? {};
    if (!content) return c.notFound();
    if (token && c.req.header('Authorization') !== `Bearer ${token}`)
      throw new Refusal('This report opens for the patient’s family only.', 403);
    const file = typeof content === 'function' ? await content() : content;
    return c.body(file.stream(), 200, { 'Content-Type': file.type });
  });
}
