import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { AppControl } from '../../platform/app-control';

export type StartState = 'loading' | 'offline' | 'unavailable';

/** Stands in for the home page while there is none. No texts have come yet, so its own are English. */
@Component({
  selector: 'start-screen',
  templateUrl: 'start-screen.html',
  styleUrl: 'start-screen.css',
  imports: [IonSpinner],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { lang: 'en', dir: 'ltr' },
})
export class StartScreen {
  readonly state = input.required<StartState>();
  readonly tryAgain = output();
  protected readonly appControl = inject(AppControl);
}
