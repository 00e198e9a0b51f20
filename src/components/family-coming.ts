import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Renewal } from '../services/calls/renewal';
import { Session } from '../services/calls/session';
import { FailedRead } from './failed-read';
import { LoadingRows } from './loading-rows';

/**
 * Stands where the family's hospital records would, as long as the hospital hasn't told whether there are any: the app has
 * been started without a connection. Anything else stands inside, and shows once that is known.
 */
@Component({
  selector: 'family-coming',
  template: `
    @if (!session.isWaiting) {
      <ng-content />
    } @else if (failure) {
      <failed-read [reason]="failure" (again)="ask()" />
    } @else {
      <loading-rows />
    }
  `,
  styles: ':host { display: contents; }',
  imports: [FailedRead, LoadingRows],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FamilyComing {
  /** The records have come, or somebody has signed in. */
  readonly known = output();
  protected readonly session = inject(Session);
  private readonly renewal = inject(Renewal);
  protected failure?: unknown;

  constructor() {
    this.session.personEntered.pipe(takeUntilDestroyed()).subscribe(() => {
      if (this.session.isWaiting) void this.ask();
      else this.known.emit();
    });
    void this.ask();
  }

  protected async ask() {
    this.failure = undefined;
    if (this.session.isWaiting) await this.renewal.run().catch((failure) => (this.failure = failure));
  }
}
