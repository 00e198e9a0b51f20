import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Icon } from '../../components/icon';

/** Where a facility is; without a connection, only a pin. */
@Component({
  selector: 'map-picture',
  template: `
    <app-icon name="location" />
    @if (address(); as address) {
      <img [src]="address" alt="" loading="lazy" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      place-items: center;
      aspect-ratio: 2;
      margin: -4px -14px 0;
      border-radius: var(--radius) var(--radius) 0 0;
      overflow: hidden;
      background: var(--accent-soft);
      color: var(--accent);
    }

    app-icon {
      width: 2.5rem;
      height: 2.5rem;
    }

    img {
      position: absolute;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MapPicture {
  readonly address = input<string>();
}
