import { createRouter, createWebHistory } from 'vue-router'
import { entryPage, findPage } from '@/pages'
import { logger } from '@/util/logger'
import { pause } from '@/util/pause'
import './launchAddress'
import { parseQuery, stringifyQuery } from './address'
import { tell } from './openPage'
import { topPage } from './stack'

const log = logger('platform/pages/router')

/**
 * The router manages addresses and the browser's history, and the stack draws the pages. Every
 * history entry has a position, and every open page remembers its own.
 */
export const router = createRouter({
  history: createWebHistory(import.meta.env.BASE_URL),
  routes: [{ path: '/:page(.*)*', component: { render: () => null } }],
  parseQuery,
  stringifyQuery: stringifyQuery as never,
})

export const historyPosition = () => Number(history.state?.position ?? 0)

let isOwn = false
/**
 * True while the app itself moves through the history. Any other move comes from the browser's
 * buttons.
 */
export const isOwnStep = () => isOwn
export async function ownStep(step: () => Promise<unknown>) {
  isOwn = true
  await step().finally(() => (isOwn = false))
}

/**
 * How long the router gets to notice a step. An old browser does not say that it went elsewhere.
 */
const patience = 1000

/**
 * Moves through the history. Resolves when the router has noticed, so that it does not undo the
 * app's next step, or when the browser has refused.
 */
export const moveInHistory = (step: () => unknown) =>
  ownStep(async () => {
    let stop = () => {}
    const noticed = new Promise<unknown>((resolve) => (stop = router.afterEach(resolve)))
    const taken = Promise.resolve(step()).then(() => pause(patience))
    await Promise.race([noticed, taken.catch(() => {})])
    stop()
  })

router.beforeEach((to) => {
  const path = to.path === '/' ? entryPage : findPage(to.path)?.path
  if (path && path !== to.path) return { path, query: to.query, replace: true }
  if (!path) {
    log.error(`No page is registered under ${to.path}`)
    return topPage() ? false : { path: entryPage, replace: true }
  }
  const top = topPage()
  const pressedBack = !isOwn && top && historyPosition() < top.position
  return !(pressedBack && tell(top, 'backPress', { from: 'backbutton' }).includes(true))
})
