import { ChangeDetectionStrategy, Component, type OnInit } from '@angular/core';
import type { FormSection } from '../../records/form';
import type { ClosesWith } from '../../services/navigation/navigation';
import { offeredNumbers } from './offered-numbers';

/** A list of numbers in a popover; closes with the one that is tapped. */
@Component({
  selector: 'page-number-slider',
  template: `
    @for (number of numArray; track number) {
      <button class="row" (click)="popover.dismiss(number)">{{ number }}</button>
    }
  `,
  styles: `
    :host {
      display: block;
      max-height: 9.375rem;
      overflow-y: auto;
    }

    .row {
      justify-content: center;
      min-height: 2.75rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NumberSlider implements OnInit {
  /** The field that the number is for. */
  data!: FormSection;
  readonly popover!: ClosesWith<number, HTMLIonPopoverElement>;
  protected numArray: number[] = [];

  ngOnInit() {
    this.numArray = offeredNumbers(this.data);
  }
}
