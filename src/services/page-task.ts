import { inject } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { Navigation } from './navigation';

/**
 * What a page is doing for its user, one thing at a time: a second tap, on whatever button, does nothing until the
 * first has had its whole effect. A failure is told while the page still shows. Make it in a field of the page.
 */
export class PageTask {
  running = false;
  private readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);

  constructor(private readonly page: object) {}

  async run(task: () => Promise<void>): Promise<void> {
    if (this.running) return;
    this.running = true;
    try {
      await task();
    } catch (error) {
      if (this.navigation.isOnTop(this.page)) this.resource.showError(error);
    } finally {
      this.running = false;
    }
  }
}
