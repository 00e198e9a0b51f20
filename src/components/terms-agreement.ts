import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { Resource } from '../pages/resource/resource';
import { Opener } from '../services/navigation/opener';

/** Asks for the consent to the terms, which open at a tap on their name. */
@Component({
  selector: 'terms-agreement',
  template: `
    <ion-checkbox
      [(ngModel)]="agreed"
      [ngModelOptions]="{ standalone: true }"
      [attr.aria-label]="resource.labels.msg_agree + resource.labels.msg_terms_conditions"
    />
    {{ resource.labels.msg_agree }}
    <button type="button" class="link" (click)="opener.openPolicy('tos')">
      {{ resource.labels.msg_terms_conditions }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 0.4em;
    }

    /* Trembling hands need more room than the box. */
    ion-checkbox {
      padding: 11px;
      margin-inline: -11px -0.4em;
      padding-inline-end: 0.4em;
    }
  `,
  imports: [FormsModule, IonCheckbox],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TermsAgreement {
  readonly agreed = model(false);
  protected readonly resource = inject(Resource);
  protected readonly opener = inject(Opener);
}
