import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { UI } from '../ui';

export type StartState = 'loading' | 'offline' | 'unavailable';

/** Stands in for the home page while there is none. No texts have come yet, so its own are English. */
@Component({
  selector: 'start-screen',
  templateUrl: 'start-screen.html',
  styleUrl: 'start-screen.css',
  imports: [UI],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StartScreen {
  readonly state = input.required<StartState>();
  readonly tryAgain = output();
}
