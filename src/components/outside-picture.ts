import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Icon, type IconName } from './icon';

/** A picture from the hospital that fills its place; an icon stands there when it can't be loaded. */
@Component({
  selector: 'outside-picture',
  template: `
    @if (address() && address() !== broken) {
      <img [src]="address()" alt="" loading="lazy" (error)="broken = address()" />
    } @else {
      <app-icon [name]="icon()" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      place-items: center;
      overflow: hidden;
      background: var(--accent-soft);
      color: var(--accent);
    }

    /* Above the rows of a card, to its edges */
    :host(.map) {
      aspect-ratio: 2;
      margin: -4px -14px 0;
      border-radius: var(--radius) var(--radius) 0 0;
    }

    img {
      position: absolute;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }

    :host(.tile) img {
      width: 60%;
      height: 60%;
    }

    /* Nothing of it is cut off: its place is as high as it needs. */
    :host(.uncut) img {
      position: static;
      height: auto;
      aspect-ratio: auto 16 / 9;
    }

    :host(.uncut) app-icon {
      margin-block: 5rem;
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutsidePicture {
  readonly address = input<string>();
  readonly icon = input<IconName>('image');
  protected broken?: string;
}
