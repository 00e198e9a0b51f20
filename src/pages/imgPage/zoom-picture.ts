import { ChangeDetectionStrategy, Component, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { FailedRead } from '../../components/failed-read';

const MAX_ZOOM = 5;

/** A picture as wide as there is room, or the way to try again if it can't be loaded; two fingers enlarge it, one moves it. */
@Component({
  selector: 'zoom-picture',
  template: `
    @if (address() && !isBroken()) {
      <img #picture [src]="address()" alt="" (error)="isBroken.set(true)" />
    } @else {
      <failed-read (again)="isBroken.set(false)" />
    }
  `,
  styles: `
    :host {
      display: flex;
      direction: ltr;
      overflow: auto;
      touch-action: pan-x pan-y;
    }

    img {
      flex: none;
      width: 100%;
      max-width: none;
      margin: auto;
    }

    failed-read {
      margin: auto;
    }
  `,
  imports: [FailedRead],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(touchstart)': 'pinch($event)', '(touchmove)': 'pinch($event)', '(touchend)': 'distance = 0' },
})
export class ZoomPicture {
  readonly address = input<string>();
  private readonly frame = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly picture = viewChild<ElementRef<HTMLElement>>('picture');
  protected readonly isBroken = signal(false);
  private zoom = 1;
  /** Between the fingers. */
  protected distance = 0;

  protected pinch(event: TouchEvent) {
    if (event.touches.length !== 2) return;
    event.preventDefault();
    const [one, other] = event.touches;
    const before = this.distance;
    this.distance = Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);
    if (before)
      this.scale(this.distance / before, (one.clientX + other.clientX) / 2, (one.clientY + other.clientY) / 2);
  }

  /** What lies at the place stays there. */
  private scale(by: number, x: number, y: number) {
    const { frame } = this;
    const picture = this.picture()?.nativeElement;
    if (!picture) return;
    const before = this.zoom;
    this.zoom = Math.min(MAX_ZOOM, Math.max(1, before * by));
    const growth = this.zoom / before;
    const { left, top } = frame.getBoundingClientRect();
    const place = { left: (frame.scrollLeft + x - left) * growth, top: (frame.scrollTop + y - top) * growth };
    picture.style.width = `${this.zoom * 100}%`;
    frame.scrollTo(place.left - x + left, place.top - y + top);
  }
}
