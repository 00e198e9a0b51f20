import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { LatestRead } from '../services/errands/latest-read';
import { FailedRead } from './failed-read';
import { LoadingRows } from './loading-rows';

/**
 * Stands above what a page reads: grey rows until something has come, or why nothing comes, with a way to read again. What
 * has come stands below it, in `@if (list.data; as entries)`, and stays when a further read fails.
 */
@Component({
  selector: 'read-state',
  template: `
    @let read = of();
    @if (read.failure && read.data) {
      <failed-read inline [reason]="read.failure" (again)="read.again()" />
    } @else if (read.failure) {
      <failed-read [reason]="read.failure" (again)="read.again()" />
    } @else if (!read.data) {
      <loading-rows />
    }
  `,
  styles: ':host { display: contents; }',
  imports: [FailedRead, LoadingRows],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ReadState {
  readonly of = input.required<Pick<LatestRead<unknown>, 'data' | 'failure' | 'again'>>();
}
