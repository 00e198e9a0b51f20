import { inject } from '@angular/core';
import { Resource } from '../../pages/resource/resource';

/**
 * What a page is doing for its user, one thing at a time: a second tap, on whatever button, does nothing until the
 * first has had its whole effect. A failure is told. Make it in a field of the page. What must not be sent twice from
 * another page either is an errand.
 */
export class PageTask {
  running = false;
  private readonly resource = inject(Resource);

  async run(task: () => Promise<void>): Promise<void> {
    if (this.running) return;
    this.running = true;
    try {
      await task();
    } catch (error) {
      this.resource.showError(error);
    } finally {
      this.running = false;
    }
  }
}
