import { inject, Injectable } from '@angular/core';
import { LocalFiles } from '../../platform/local-files';

const NOTES = ['name', 'path'] as const;
type Note = (typeof NOTES)[number];

const noteOf = (reference: string, note: Note) => `${reference} ${note}`;

/**
 * Files of forms that wait on this phone. Beside each may lie its name, for people to know it by, and its path at the
 * hospital, once it has arrived there.
 */
@Injectable({ providedIn: 'root' })
export class WaitingFiles {
  private readonly files = inject(LocalFiles);

  async keep(file: File): Promise<string> {
    const reference = await this.files.keep(file);
    await this.write(reference, 'name', file.name);
    return reference;
  }

  /** People go on knowing the file by its name. */
  async arrive(reference: string, path: string): Promise<void> {
    const name = await this.read(reference, 'name');
    if (name) await this.write(path, 'name', name);
    await this.write(reference, 'path', path);
  }

  private async write(reference: string, note: Note, text: string): Promise<void> {
    await this.files.keep(new Blob([text]), noteOf(reference, note));
  }

  async read(reference: string, note: Note): Promise<string | undefined> {
    return (await this.files.read(noteOf(reference, note)))?.text();
  }

  release(references: string[]): Promise<void> {
    const notes = references.flatMap((reference) => NOTES.map((note) => noteOf(reference, note)));
    return this.files.release([...references, ...notes]);
  }
}
