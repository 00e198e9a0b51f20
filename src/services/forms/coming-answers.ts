import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';

/**
 * Answers that are on their way into a form: a photo is made smaller and saved before it belongs there. Whoever sends the
 * form waits for them. Every page that lets somebody fill forms provides its own.
 */
@Injectable()
export class ComingAnswers {
  private readonly resource = inject(Resource);
  private count = 0;

  get areAny(): boolean {
    return this.count > 0;
  }

  /** A failure is told: the form goes without that answer. */
  async wait(answer: () => Promise<void>): Promise<void> {
    this.count++;
    try {
      await answer();
    } catch (error) {
      console.warn('An answer didn’t come.', error);
      this.resource.showError(this.resource.labels.msg_form_not_added);
    } finally {
      this.count--;
    }
  }
}
