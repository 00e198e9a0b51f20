import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';

/** Pictures and documents that were sent to the hospital or written by it. */
export class Files {
  private readonly files = new Map<string, Blob>();

  /** The address under which the file can be read from now on. */
  keep(file: Blob) {
    const id = randomUUID();
    this.files.set(id, file);
    return `{{BASE}}files/${id}`;
  }

  readonly pages = new Hono().get('/files/:id', (c) => {
    const file = this.files.get(c.req.param('id'));
    return file ? c.body(file.stream(), 200, { 'Content-Type': file.type }) : c.notFound();
  });
}
