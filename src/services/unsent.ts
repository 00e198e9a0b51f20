import { inject } from '@angular/core';
import { Session } from './session';

/**
 * What somebody has written and the hospital hasn't taken yet, by what it is about: nobody writes the same twice. It is
 * theirs alone, and goes when they sign out. Make it in a field of a service.
 */
export class Unsent<Content> {
  private readonly session = inject(Session);
  private readonly kept = new Map<string, Content>();

  constructor() {
    this.session.personLeft.subscribe(() => this.kept.clear());
  }

  of(subject: string): Content | undefined {
    return this.kept.get(this.session.own(subject));
  }

  keep(subject: string, content: Content) {
    this.kept.set(this.session.own(subject), content);
  }

  /** Keeps the content until it has been sent; what has been written since then stays. */
  async send(subject: string, content: Content, send: () => Promise<unknown>): Promise<void> {
    const name = this.session.own(subject);
    this.kept.set(name, content);
    await send();
    if (this.kept.get(name) === content) this.kept.delete(name);
  }
}
