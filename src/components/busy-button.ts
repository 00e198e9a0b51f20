import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/** A button whose tap takes a while: a ring turns over its label, which keeps its room and stays its spoken name. */
@Component({
  selector: 'button[busy]',
  template: `
    <ng-content />
    @if (busy()) {
      <ion-spinner aria-hidden="true" />
    }
  `,
  styles: `
    :host {
      position: relative;
    }

    :host([aria-busy='true']) {
      color: transparent !important;
    }

    ion-spinner {
      position: absolute;
      inset: 0;
      margin: auto;
    }

    :host(.danger) ion-spinner {
      color: var(--bad);
    }
  `,
  imports: [IonSpinner],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[disabled]': 'disabled() || busy()', '[attr.aria-busy]': 'busy()' },
})
export class BusyButton {
  readonly busy = input.required<boolean>();
  readonly disabled = input(false, { transform: booleanAttribute });
}
