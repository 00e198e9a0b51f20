import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';

/**
 * Answers that are on their way into a form: a photo is made smaller and saved before it belongs there. Whoever sends the
 * form waits for them. Every page that lets somebody fill forms provides its own.
 */
@Injectable()
export class ComingAnswers {
  private readonly resource = inject(Resource);
  private readonly running = new Set<Promise<void>>();

  get areAny(): boolean {
    return this.running.size > 0;
  }

  /** Ends once everything is there that is on its way now. */
  async ended(): Promise<void> {
    await Promise.allSettled(this.running);
  }

  /** A failure is told: the form goes without that answer. */
  async wait(answer: () => Promise<void>): Promise<void> {
    const coming = answer();
    this.running.add(coming);
    try {
      await coming;
    } catch (error) {
      console.warn('An answer didn’t come.', error);
      this.resource.showError(this.resource.labels.msg_form_not_added);
    } finally {
      this.running.delete(coming);
    }
  }
}
