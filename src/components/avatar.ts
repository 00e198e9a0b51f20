import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Resource } from '../pages/resource/resource';

/** A person's picture, or their initials while there is none or it doesn't load. */
@Component({
  selector: 'app-avatar',
  template: `
    @if (picture() && picture() !== broken) {
      <!-- One element for each picture: a reused one goes on showing the last person until the next has loaded. -->
      @for (address of [picture()]; track address) {
        <img [src]="address" alt="" loading="lazy" (error)="broken = address" />
      }
    } @else {
      {{ letters }}
    }
  `,
  styles: `
    :host {
      flex: none;
      display: grid;
      place-items: center;
      /* Where large text is short of room, the picture leaves it some. */
      --size: min(3.5rem, 17.5vw);
      width: var(--size);
      height: var(--size);
      overflow: hidden;
      border-radius: 50%;
      background: var(--accent-soft);
      color: var(--accent);
      font-size: 1.1875rem;
      font-weight: 700;
    }

    :host(.small) {
      --size: 2.5rem;
      font-size: 0.875rem;
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { 'aria-hidden': 'true' },
})
export class Avatar {
  readonly name = input<string>();
  readonly picture = input<string | null>();
  protected readonly resource = inject(Resource);
  protected broken?: string | null;

  /** Kept apart: Arabic letters join, and those of a girl named Layla Alhaddad would say “No”. */
  protected get letters() {
    return this.resource
      .getMaterialLetter(this.name())
      .replace(/(?<=\p{Script=Arabic})(?=\p{Script=Arabic})/u, '\u200c');
  }
}
