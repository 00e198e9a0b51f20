import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { HomeBar } from '../../../components/home-bars/home-bar';
import { PlainBar } from '../../../components/home-bars/plain-bar';

/** The two bars of layouts 4 and 5. */
@Component({
  selector: 'grid-bars',
  template: `
    <ion-header>
      <ion-toolbar><plain-bar (menu)="menu.emit()" /></ion-toolbar>
      <ion-toolbar>
        <home-bar (menu)="menu.emit()" (hospital)="hospital.emit()" (alerts)="alerts.emit()" />
      </ion-toolbar>
    </ion-header>
  `,
  styles: `
    :host {
      display: contents;
    }

    ion-toolbar:first-child {
      --background: var(--accent-soft);
    }
  `,
  imports: [IonHeader, IonToolbar, HomeBar, PlainBar],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GridBars {
  readonly menu = output();
  readonly hospital = output();
  readonly alerts = output();
}
