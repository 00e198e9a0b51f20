import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonRange } from '@ionic/angular/ion-range';
import { Icon } from '../../../components/icon';
import { FieldNames } from '../../../services/forms/field-names';
import { controlsOf, hasAnswer } from '../../../services/forms/fields';
import { getRoundedValue } from '../../../services/forms/numbers';
import { FieldControl } from './field-control';
import { painWord } from './pain-word';
import { decreaseStep, increaseStep, rangeOf } from './range-steps';
import { SpokenValue } from './spoken-value';

/** A number between two limits, to slide to or to step to. The knob is hollow until there is an answer. */
@Component({
  selector: 'range-control',
  templateUrl: 'range-control.html',
  styleUrl: 'range-control.css',
  imports: [Icon, IonRange, SpokenValue],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RangeControl extends FieldControl {
  protected readonly names = inject(FieldNames);
  protected readonly decreaseStep = decreaseStep;
  protected readonly increaseStep = increaseStep;
  protected readonly rangeOf = rangeOf;

  /** Undefined also for a text that is no number. */
  protected get value(): number | undefined {
    const value = hasAnswer(this.section()) ? Number(this.section().selected) : NaN;
    return Number.isNaN(value) ? undefined : value;
  }

  /** The answer itself: the knob can't stand beyond the limits or between two steps, an answer can. */
  protected readonly shownValue = () => getRoundedValue(this.value ?? rangeOf(this.section()).min);

  /** With one knob it is a number. A tap on the knob where it stands counts too. */
  protected slide(value: unknown) {
    this.section().selected = value as number;
  }

  protected get word() {
    return painWord(this.entry(), this.topic(), this.section());
  }

  protected get limits() {
    const { type, codify } = this.section();
    return type !== 'range' && (codify === 'Y' || codify === 'N') ? controlsOf(this.section()) : undefined;
  }
}
