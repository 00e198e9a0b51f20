import { inject } from '@angular/core';
import { Session } from '../calls/session';
import { PageStack } from '../navigation/page-stack';
import { Failures } from './failures';
import { UnderWay } from './under-way';

/**
 * What a page is doing for its user, one thing at a time: a second tap, on whatever button, does nothing until the
 * first has had its whole effect. A failure is told, but not to somebody else who has signed in since. Make it in a field
 * of the page. What must not be sent twice from another page either is an errand.
 */
export class PageTask {
  running = false;
  private readonly stack = inject(PageStack);
  private readonly failures = inject(Failures);
  private readonly session = inject(Session);
  private readonly underWay = inject(UnderWay);

  async run(task: () => Promise<void>): Promise<void> {
    if (this.running) return;
    this.running = true;
    const samePage = this.stack.watch();
    const samePerson = this.session.watch();
    try {
      await this.underWay.follow(task());
    } catch (error) {
      if (samePerson()) await this.failures.tell(error, samePage);
    } finally {
      this.running = false;
    }
  }
}
