import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Slides } from '../../../components/slides/slides';
import type { Slide } from '../../../records/content';
import { Resource } from '../../resource/resource';

/** The hospital's slides, as each layout wants them. */
@Component({
  selector: 'layout-slides',
  template: `
    @if (onPicture()) {
      <img src="assets/img/hos.jpg" alt="" />
    }
    @for (direction of slides()?.length ? [resource.dir] : []; track direction) {
      <app-slides [slides]="slides()!" [captions]="captions()" [dots]="dots()" (chosen)="chosen.emit($event)" />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host(:empty) {
      display: none;
    }

    :host([onPicture]) {
      position: relative;
      min-height: 9.375rem;
      border-radius: var(--radius);
      overflow: hidden;
    }

    img {
      position: absolute;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  imports: [Slides],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LayoutSlides {
  readonly slides = input<Slide[]>();
  readonly captions = input(true);
  readonly dots = input(true);
  /** Behind them, and in their place while there are none, stands a picture of the hospital. */
  readonly onPicture = input(false, { transform: booleanAttribute });
  readonly chosen = output<Slide>();
  protected readonly resource = inject(Resource);
}
