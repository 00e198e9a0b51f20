import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Icon } from '../../../components/icon';
import { FieldControl } from './field-control';

/** Stars, filled up to the tapped one. */
@Component({
  selector: 'rating-control',
  template: `
    @for (star of stars; track star) {
      <label [class.filled]="star <= rating">
        <input
          type="radio"
          class="unseen"
          [name]="name()"
          [checked]="star === rating"
          (change)="section().selected = star"
        />
        <app-icon name="star" />
        <span class="unseen">{{ star }}</span>
      </label>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
    }

    label {
      position: relative;
      display: grid;
      place-items: center;
      width: min(2.75rem, 20%);
      height: 2.75rem;
      border-radius: 12px;
      color: var(--accent);
    }

    .filled {
      --icon-fill: currentColor;
    }

    label:has(:focus-visible) {
      outline: 3px solid var(--accent);
    }

    app-icon {
      width: 2rem;
      height: 2rem;
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RatingControl extends FieldControl {
  protected get rating() {
    return Number(this.section().selected);
  }

  /** A coded field, too, says itself how many there are. */
  protected get stars() {
    const length = Number(this.section().maxValue);
    return length > 0 ? Array.from({ length }, (_, index) => index + 1) : [];
  }
}
