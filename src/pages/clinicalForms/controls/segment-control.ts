import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FieldControl } from './field-control';
import { segmentChoices } from './segment-choices';

/** One of a few options, side by side. */
@Component({
  selector: 'segment-control',
  template: `
    @for (choice of offer.choices; track $index) {
      <label>
        <input
          type="radio"
          class="unseen"
          [name]="name()"
          [checked]="choice.isChosen"
          (change)="section().selected = choice.value"
        />
        <bdi>{{ choice.text }}</bdi>
      </label>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }

    label {
      flex: 1 1 calc(100% / var(--per-row) - 8px);
      display: flex;
      align-items: center;
      justify-content: center;
      position: relative;
      max-width: 100%;
      overflow-wrap: break-word;
      min-height: 2.75rem;
      padding: 6px 8px;
      border: 1px solid var(--line);
      border-radius: 12px;
      font-size: 0.9375rem;
      line-height: 1.2;
      text-align: center;
    }

    bdi {
      min-width: 0;
    }

    label:has(:checked) {
      border-color: var(--accent);
      background: var(--accent);
      color: var(--on-accent);
    }

    label:has(:focus-visible) {
      outline: 3px solid var(--accent);
      outline-offset: 2px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[style.--per-row]': 'offer.perRow' },
})
export class SegmentControl extends FieldControl {
  protected get offer() {
    return segmentChoices(this.section(), this.entry());
  }
}
