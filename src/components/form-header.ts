import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Resource } from '../pages/resource/resource';
import type { FormPatient } from '../records/form';
import { Icon } from './icon';

/** The bar on top of a clinical form: its title or, without one, whom it is about. */
@Component({
  selector: 'form-header',
  template: `
    <ion-header>
      <ion-toolbar>
        <div class="page-bar">
          <button class="icon-button" [attr.aria-label]="resource.labels.btn_cancel" (click)="leave.emit()">
            <app-icon name="close" />
          </button>
          @if (heading()) {
            <h1>{{ heading() }}</h1>
          } @else if (patient()?.patientInfo; as info) {
            <h1>{{ info.patientName }}, {{ patient()?.patientId }}, {{ info.location }}</h1>
          }
        </div>
      </ion-toolbar>
    </ion-header>
  `,
  styles: ':host { display: contents; }',
  imports: [IonHeader, IonToolbar, Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FormHeader {
  readonly heading = input<string>();
  readonly patient = input<FormPatient>();
  readonly leave = output();
  protected readonly resource = inject(Resource);
}
