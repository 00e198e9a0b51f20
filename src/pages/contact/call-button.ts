import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Icon } from '../../components/icon';
import type { DirectoryEntry } from '../../records/content';
import { localizedName } from '../../values/lookups';
import { Resource } from '../resource/resource';

/** Calls one of a facility's telephone lines. */
@Component({
  selector: 'call-button',
  template: `
    <button class="icon-button" [attr.aria-label]="name" [disabled]="!line().number" (click)="call()">
      <app-icon name="phone" />
    </button>
  `,
  styles: `
    button {
      background: var(--accent);
      color: var(--on-accent);
    }

    :host(.urgent) button:enabled {
      background: var(--bad);
    }

    button:disabled {
      background: var(--line);
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.urgent]': "line().type === 'EMR'" },
})
export class CallButton {
  readonly line = input.required<DirectoryEntry>();
  private readonly resource = inject(Resource);

  protected get name() {
    const { contact, number } = this.line();
    return `${localizedName(contact, this.resource.lan, '')} ${this.resource.telephoneLine(number)}`;
  }

  protected call() {
    this.resource.callNumber(this.line().number);
  }
}
