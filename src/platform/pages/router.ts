import { createRouter, createWebHistory, type RouteLocationNormalized } from 'vue-router'
import { entryPage, findPage } from '@/pages'
import { parseQuery, stringifyQuery } from './address'
import { tell } from './openPage'
import { getCurrentPages, open, returnTo, topPage, type Opening } from './stack'

/**
 * The router keeps the addresses, the browser's history and its buttons; the stack draws the
 * pages. Every step of the history has a position, and every open page remembers its own.
 */
export const router = createRouter({
  history: createWebHistory(import.meta.env.BASE_URL),
  routes: [{ path: '/:page(.*)*', component: { render: () => null } }],
  parseQuery: parseQuery as never,
  stringifyQuery: stringifyQuery as never,
})

/** 'back' is a step back of our own, 'silent' one on the way to another. */
type Step = Opening | 'back' | 'silent'
let announced: Step | undefined

/** Says what the next step of the history is for. A step nobody announced is the browser's. */
export function announce(step: Step) {
  announced = step
}

const historyPosition = () => Number(history.state?.position ?? 0)

router.beforeEach((to) => {
  if (to.path === '/') return { path: entryPage, query: to.query, replace: true }
  if (!findPage(to.path)) {
    console.error(`No page is registered under ${to.path}`)
    return topPage() ? false : { path: entryPage, replace: true }
  }
  const top = topPage()
  const pressedBack = !announced && top && historyPosition() < top.position
  return !(pressedBack && tell(top, 'backPress', { from: 'backbutton' }).includes(true))
})

let settled: Promise<void> = Promise.resolve()
/** Ends when the pages stand as the last step of the history wants them. */
export const whenSettled = () => settled

router.afterEach((to, _from, failure) => {
  const step = announced
  announced = undefined
  if (!failure && step !== 'silent') settled = arrive(to, step)
})

function arrive(to: RouteLocationNormalized, step?: Exclude<Step, 'silent'>): Promise<void> {
  const position = historyPosition()
  const arrival = {
    definition: findPage(to.path)!,
    position,
    fullPath: readablePath(to),
    query: { ...to.query } as Record<string, string>,
  }
  if (step && step !== 'back') return open(step, arrival)

  const top = topPage()
  if (!top || position === top.position) return open('replace', arrival)
  if (position > top.position) return open('push', arrival)

  const target = getCurrentPages().findLast((page) => page.position <= position)
  if (!target) return open('reLaunch', arrival)
  // The page that stood here was closed from under the others: go on to the one below it.
  if (target.position < position) {
    announce('silent')
    history.go(target.position - position)
  }
  return returnTo(target)
}

/** The browser escapes what is not ASCII; pages and shared links show it as it was written. */
function readablePath(to: RouteLocationNormalized) {
  const query = stringifyQuery(to.query as Record<string, string>)
  return query ? `${to.path}?${query}` : to.path
}
