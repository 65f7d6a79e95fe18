import { byId, element } from '@/hybrid/shared/dom'
import { wantsLessMotion } from '@/platform/screen/lessMotion'
import { swipePages } from '@/platform/screen/swipePages'
import type { Point } from './content/types'

/** How long a banner stays before the next one comes, in milliseconds. */
const pause = 4000

/** `duration` is the time that a banner takes to replace another one, in milliseconds. */
export function showBanners(banners: Point[], duration = 500) {
  const slides = banners.map(slideOf)
  const bullets = banners.map(({ title }, place) =>
    element('button', { title, onclick: () => goTo(place) }),
  )
  const around = (place: number) => (place + slides.length) % slides.length
  let shown = 0
  let waiting: ReturnType<typeof setTimeout> | undefined

  /** The row has no ends, so the next banner is moved to the side where it has to appear. */
  function putBeside(neighbour: number, side: number) {
    slides.forEach(({ style }, place) => {
      const away = place === neighbour ? side : 2
      style.transform = place === shown ? '' : `translateX(${away * 100}%)`
    })
  }

  function show(place: number, step: number) {
    const before = shown
    shown = place
    putBeside(before, -step)
    bullets.forEach((bullet, at) => bullet.setAttribute('aria-current', String(at === shown)))
  }

  const { listeners, glide } = swipePages(() => byId('slides'), {
    duration,
    canTurn(step) {
      putBeside(around(shown + step), step)
      return slides.length > 1
    },
    turn: (step) => show(around(shown + step), step),
  })

  function goTo(place: number) {
    if (place === shown) return
    const isShorterBack = around(place - shown) * 2 > slides.length
    const step = isShorterBack ? -1 : 1
    show(place, step)
    glide(step)
  }

  function playOn() {
    clearTimeout(waiting)
    if (wantsLessMotion()) return
    waiting = setTimeout(() => {
      playOn()
      goTo(around(shown + 1))
    }, pause)
  }

  byId('slides').append(...slides)
  byId('bullets').append(...bullets)
  for (const [type, hear] of Object.entries(listeners))
    byId('slides').addEventListener(type, hear as EventListener)
  byId('slides').addEventListener('pointerdown', () => clearTimeout(waiting))
  // Listen on the whole window, because the mouse may have left the banners.
  for (const end of ['pointerup', 'pointercancel']) addEventListener(end, playOn)
  show(0, 1)
  playOn()
}

const slideOf = ({ title, text, picture }: Point) =>
  element(
    'div',
    { className: 'banner' },
    element('div', {}, element('h2', {}, title), element('p', {}, text)),
    element('img', { src: picture, alt: '', draggable: false }),
  )
