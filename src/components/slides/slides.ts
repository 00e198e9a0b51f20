import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  NgZone,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { Slide } from '../../records/content';
import { pause } from '../../values/pause';

/** Pictures that follow each other by themselves, in the reading direction in which it is made. */
@Component({
  selector: 'app-slides',
  templateUrl: 'slides.html',
  styleUrl: 'slides.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Slides {
  readonly slides = input.required<Slide[]>();
  readonly captions = input(true);
  /** Shows which slide it is, of how many. */
  readonly dots = input(true);
  readonly chosen = output<Slide>();
  /** The first picture shows; the others are fetched now. */
  protected readonly isDrawn = signal(false);
  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');

  constructor() {
    const zone = inject(NgZone);
    const end = inject(DestroyRef);
    afterNextRender(() => {
      if (this.slides().length < 2) return;
      // Each step of a moving slide would redraw the page, were it known to the framework.
      void zone.runOutsideAngular(async () => {
        // The page itself is drawn first.
        await pause(500);
        this.isDrawn.set(true);
        const { slider } = await import('./slider');
        if (end.destroyed) return;
        const moving = slider(this.frame().nativeElement);
        end.onDestroy(() => moving.destroy());
      });
    });
  }
}
