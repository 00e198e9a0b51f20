import { booleanAttribute, ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/**
 * A button whose tap takes a while: a ring turns over its label, which keeps its room and stays its spoken name. Meanwhile
 * it does nothing, but keeps the focus, which a disabled button would lose for good.
 */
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
  host: { '[disabled]': 'disabled() && !busy()', '[attr.aria-disabled]': 'busy()', '[attr.aria-busy]': 'busy()' },
})
export class BusyButton {
  readonly busy = input.required<boolean>();
  readonly disabled = input(false, { transform: booleanAttribute });

  constructor() {
    const drop = (click: Event) => {
      if (!this.busy()) return;
      click.preventDefault();
      click.stopImmediatePropagation();
    };
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener('click', drop, { capture: true });
  }
}
