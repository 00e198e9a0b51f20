import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { EmptyState } from './empty-state';

/** The end of a search without a result. It needs no words: an empty lens, and what was looked for. */
@Component({
  selector: 'nothing-found',
  template: `
    <empty-state icon="notFound">
      <p>
        <span class="unseen">0</span> <q dir="auto">{{ query() }}</q>
      </p>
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
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status' },
})
export class NothingFound {
  readonly query = input<string>();
}
