import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { EmptyState } from './empty-state';

/** Stands in for what the hospital group offers where there is none of it, or none that somebody has searched for. */
@Component({
  selector: 'nothing-found',
  template: `
    <empty-state icon="notFound" [text]="resource.labels[query() ? 'msg_not_found' : 'msg_none_offered']">
      @if (query()) {
        <q dir="auto">{{ query() }}</q>
      }
    </empty-state>
  `,
  styles: `
    :host {
      display: block;
    }

    /* In sight above the keyboard */
    empty-state {
      margin-top: 2rem;
    }
  `,
  imports: [EmptyState],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'status' },
})
export class NothingFound {
  readonly query = input<string>();
  protected readonly resource = inject(Resource);
}
