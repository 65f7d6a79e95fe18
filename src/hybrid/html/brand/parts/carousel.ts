import emblaCarousel from 'embla-carousel'
import autoplay from 'embla-carousel-autoplay'
import { byId, element } from '@/hybrid/shared/dom'
import { wantsLessMotion } from '@/platform/screen/lessMotion'
import type { Point } from './content/types'

/** `duration` is the carousel's own measure: 25 is its usual pace, 40 about a second. */
export function showBanners(banners: Point[], duration = 25) {
  byId('slides').append(...banners.map(slideOf))
  const carousel = emblaCarousel(byId('nav1'), { loop: true, duration }, [
    autoplay({ stopOnInteraction: false, active: !wantsLessMotion() }),
  ])
  const bullets = banners.map(({ title }, place) =>
    element('button', { title, onclick: () => carousel.scrollTo(place) }),
  )
  const mark = () =>
    bullets.forEach((bullet, place) =>
      bullet.setAttribute('aria-current', String(place === carousel.selectedScrollSnap())),
    )
  byId('bullets').append(...bullets)
  carousel.on('select', mark).on('reInit', mark)
  mark()
}

const slideOf = ({ title, text, picture }: Point) =>
  element(
    'div',
    { className: 'banner' },
    element('div', {}, element('h2', {}, title), element('p', {}, text)),
    element('img', { src: picture, alt: '', draggable: false }),
  )
