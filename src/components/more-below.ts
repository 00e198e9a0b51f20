import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import type { InfiniteScrollCustomEvent } from '@ionic/angular';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';

/** How many more entries are drawn at a time. */
const PORTION = 30;

/** Stands below a long list, of which the first `drawn` entries show: more are drawn whenever their end comes near. */
@Component({
  selector: 'more-below',
  template: '<ion-infinite-scroll [disabled]="drawn() >= total()" (ionInfinite)="drawMore($event)" />',
  styles: `
    :host {
      display: contents;
    }

    /* Without any height it never fires. */
    ion-infinite-scroll {
      min-height: 1px;
    }
  `,
  imports: [IonInfiniteScroll],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MoreBelow {
  readonly total = input.required<number>();
  readonly drawn = signal(PORTION);

  protected drawMore({ target }: InfiniteScrollCustomEvent) {
    this.drawn.update((drawn) => drawn + PORTION);
    void target.complete();
  }
}
