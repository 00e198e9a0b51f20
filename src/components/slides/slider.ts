import Swiper from 'swiper';
import { Autoplay, Pagination } from 'swiper/modules';

/** Sets slides in motion: the next one every five seconds, after the last the first again. */
export function slider(frame: HTMLElement) {
  return new Swiper(frame, {
    modules: [Autoplay, Pagination],
    effect: 'slide',
    loop: true,
    speed: 2000,
    autoplay: { delay: 5000, disableOnInteraction: false },
    pagination: { el: frame.querySelector<HTMLElement>('.swiper-pagination'), clickable: false },
  });
}
