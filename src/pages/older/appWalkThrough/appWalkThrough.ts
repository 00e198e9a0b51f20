import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, viewChild } from '@angular/core';
import Swiper from 'swiper';
import { Page } from '../../../components/page';
import { UI } from '../../../components/ui';
import { Navigation } from '../../../services/navigation/navigation';
import { Resource } from '../../resource/resource';

/** Shows a new patient what the app can do, picture by picture. */
@Component({
  selector: 'page-app-walk-through',
  templateUrl: 'appWalkThrough.html',
  styleUrl: 'appWalkThrough.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AppWalkThrough {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly frame = viewChild<ElementRef<HTMLElement>>('frame');
  private slider?: Swiper;

  /** As the files are called. */
  protected readonly images = Array.from({ length: 13 }, (_, index) => index + 1);
  protected currentIndex = 0;

  constructor() {
    // In another reading direction there is another frame.
    effect((onCleanup) => {
      const frame = this.frame()?.nativeElement;
      if (!frame) return;
      const slider = new Swiper(frame, {
        initialSlide: this.currentIndex,
        on: { activeIndexChange: ({ activeIndex }) => (this.currentIndex = activeIndex) },
      });
      this.slider = slider;
      onCleanup(() => slider.destroy());
    });
  }

  protected previous() {
    this.slider?.slidePrev();
  }

  protected next() {
    this.slider?.slideNext();
  }

  protected skip() {
    if (this.resource.firstTime) void this.navigation.push('Account');
    else void this.navigation.returnHome();
  }
}
