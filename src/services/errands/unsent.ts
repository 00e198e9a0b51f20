import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { LocalFiles } from '../../platform/local-files';
import { Queue } from '../../platform/queue';
import { Session } from '../calls/session';

const FILE = 'unsent';

/**
 * What somebody has written and the hospital hasn't taken yet, by what it is about: nobody writes the same twice, also
 * when the phone has ended the app meanwhile. It is theirs alone, and goes when they sign out.
 */
@Injectable({ providedIn: 'root' })
export class Unsent {
  private readonly resource = inject(Resource);
  private readonly session = inject(Session);
  private readonly files = inject(LocalFiles);
  private readonly steps = new Queue();
  private readonly kept = this.restore();

  constructor() {
    this.session.personLeft.subscribe(async () => {
      (await this.kept).clear();
      // A change may still be on its way to the phone.
      await this.store();
    });
  }

  async of<Content>(subject: string): Promise<Content | undefined> {
    const name = this.session.own(subject);
    return (await this.kept).get(name) as Content | undefined;
  }

  /** One of those whose subject begins like this. */
  async anyOf<Content>(subjects: string): Promise<Content | undefined> {
    const names = this.session.own(subjects);
    return [...(await this.kept)].find(([name]) => name.startsWith(names))?.[1] as Content | undefined;
  }

  async keep(subject: string, content: object): Promise<void> {
    await this.change(this.session.own(subject), content);
  }

  /** It is no longer to be sent, or its writer still has it before them. */
  async forget(subject: string): Promise<void> {
    await this.change(this.session.own(subject));
  }

  /** Keeps the content until it has been sent; what has been written since then stays. */
  async send<Result>(subject: string, content: object, send: () => Promise<Result>): Promise<Result> {
    const name = this.session.own(subject);
    const kept = await this.kept;
    void this.change(name, content);
    const result = await send();
    if (kept.get(name) === content) void this.change(name);
    return result;
  }

  private async change(name: string, content?: object) {
    const kept = await this.kept;
    if (content) kept.set(name, content);
    else kept.delete(name);
    // While nobody is signed in, anybody may open the app next.
    if (this.resource.personId) await this.store();
  }

  private store() {
    return this.steps.run(async () => {
      const own = [...(await this.kept)].filter(([name]) => name.startsWith(this.session.own('')));
      await this.files.keep(new Blob([JSON.stringify(own)]), FILE);
    });
  }

  private async restore(): Promise<Map<string, object>> {
    try {
      const file = await this.files.read(FILE);
      return new Map(file && (JSON.parse(await file.text()) as [string, object][]));
    } catch (error) {
      console.warn('What was written in the last run can’t be read.', error);
      return new Map();
    }
  }
}
