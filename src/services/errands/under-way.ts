import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Forms, also clinical ones in which nothing is typed, whatever else is typed or moved, and news that waits to be read. */
const IN_HAND = [
  'form',
  'form-topics',
  'textarea',
  'input:not([type=radio], [type=checkbox], [type=search], [type=hidden])',
  'ion-toggle',
  'ion-alert',
].join();

/** All that the user has begun, whoever they are and wherever it is done: a new start of the app would take it from them. */
@Injectable({ providedIn: 'root' })
export class UnderWay {
  readonly ended = new Subject<void>();
  private readonly tasks = new Set<Promise<unknown>>();

  get isAnything(): boolean {
    return this.tasks.size > 0 || !!document.querySelector(IN_HAND);
  }

  async follow<Result>(task: Promise<Result>): Promise<Result> {
    this.tasks.add(task);
    try {
      return await task;
    } finally {
      this.tasks.delete(task);
      this.ended.next();
    }
  }
}
