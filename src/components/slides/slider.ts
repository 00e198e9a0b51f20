import Swiper from 'swiper';
import { Autoplay, Pagination } from 'swiper/modules';
import { wantsNoMotion } from '../../platform/reduced-motion';

/**
 * Sets slides in motion: the next one every five seconds, after the last the first again. Where nothing shall move by
 * itself, a finger moves them.
 */
export function slider(frame: HTMLElement) {
  const isStill = wantsNoMotion();
  return new Swiper(frame, {
    modules: [Autoplay, Pagination],
    effect: 'slide',
    loop: true,
    speed: isStill ? 0 : 2000,
    autoplay: !isStill && { delay: 5000, disableOnInteraction: false },
    pagination: { el: frame.querySelector<HTMLElement>('.swiper-pagination'), clickable: false },
  });
}
