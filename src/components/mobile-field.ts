import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Resource } from '../pages/resource/resource';
import { Navigation } from '../services/navigation/navigation';

/**
 * Takes a mobile number. The flag shows the country in which it is looked for, and stands for its dialling code; a tap
 * on it chooses another.
 */
@Component({
  selector: 'mobile-field',
  template: `
    <label class="field">
      {{ resource.labels.frm_mobile }}
      <input type="tel" autocomplete="tel-national" [(ngModel)]="number" />
    </label>
    <button
      type="button"
      [attr.aria-label]="resource.labels.ttl_ccode + ' +' + resource.default_isd_code"
      (click)="openCountry()"
    >
      <img [src]="'assets/flags/' + resource.default_isd_name.toUpperCase() + '.svg'" alt="" />
    </button>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    button {
      position: absolute;
      bottom: 0;
      inset-inline-start: 0;
      display: grid;
      place-items: center;
      width: 4rem;
      height: 3.125rem;
      border-inline-end: 1px solid var(--line);
    }

    img {
      width: 2.0625rem;
      height: 1.375rem;
      border-radius: 4px;
      box-shadow: 0 0 0 1px var(--line);
    }

    .field input {
      padding-inline-start: calc(4rem + 14px);
    }
  `,
  imports: [FormsModule],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MobileField {
  /** As it was typed: with gaps, or with the dialling code in front all the same. */
  readonly number = model('');
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);

  protected openCountry() {
    void this.navigation.modal('CountryCode');
  }
}
