import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Resource } from '../pages/resource/resource';

/** A person's picture, or their initials while there is none or it doesn't load. */
@Component({
  selector: 'app-avatar',
  template: `
    @if (picture() && picture() !== broken) {
      <img [src]="picture()" alt="" loading="lazy" (error)="broken = picture()" />
    } @else {
      {{ resource.getMaterialLetter(name()) }}
    }
  `,
  styles: `
    :host {
      flex: none;
      display: grid;
      place-items: center;
      width: 56px;
      height: 56px;
      overflow: hidden;
      border-radius: 50%;
      background: var(--accent-soft);
      color: var(--accent);
      font-size: 19px;
      font-weight: 700;
    }

    :host(.small) {
      width: 40px;
      height: 40px;
      font-size: 14px;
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
}
