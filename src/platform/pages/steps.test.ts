/*
 * Drives the page steps against the real router and history, then checks which pages are open and
 * which events they heard. An empty Vue app lets the router start, while draw takes the place of
 * the frame and settles a page so that its step can finish. Each test begins with home as the only
 * page and no events noted; look returns the events and clears them.
 */
import { createApp, watchEffect } from 'vue'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { until } from '@tests/unit/until'
import {
  closePage,
  getCurrentPages,
  navigateBack,
  navigateTo,
  openOnce,
  redirectTo,
  reLaunch,
  switchTab,
  topPage,
  type OpenPage,
} from '.'
import { setAddressOwner } from './addressOwner'
import { router } from './router'
import { drawnPages, open, setForeground, show } from './stack'
import { arrival } from './travel'

const news = '/packages/home/pages/news/news'
const live = '/packages/home/pages/live/live'
const login = '/packages/shop/pages/users/login/index'
const home = '/views/homes/home/home'
const study = '/views/study/study'

/** The last part of each open page's address, and the events since the last look. */
const stack = () => getCurrentPages().map(({ fullPath }) => fullPath.split('/').at(-1))
let told: string[] = []
const look = () => told.splice(0)

/** Stands in for the frame: it draws a page at once and records its events. */
function draw(page: OpenPage) {
  // A drawn page comes by again whenever the list changes. One with slow in its query stays
  // undrawn and unsettled, so a test can act while it is still opening.
  if (page.isDrawn || page.query.slow) return
  // The handlers must be in place before show, or the first event would go unrecorded.
  for (const name of ['show', 'hide', 'unload'] as const)
    page.handlers[name] = new Set([() => void told.push(`${page.route.split('/').at(-1)} ${name}`)])
  page.isDrawn = true
  page.settle()
  show(page)
}

const settled = () => new Promise((resolve) => setTimeout(resolve, 50))

beforeAll(async () => {
  // Installing the router starts its first navigation; without it, isReady and the queue of steps
  // behind it would stay pending.
  createApp({ render: () => null })
    .use(router)
    .mount(document.createElement('div'))
  watchEffect(() => drawnPages.value.forEach(draw), { flush: 'post' })
  await router.isReady()
})
beforeEach(async () => {
  await reLaunch(home)
  told = []
})

test('A page covers the one below, and going back closes it before that one shows', async () => {
  await navigateTo(`${news}?title=中 1%25`)
  expect(stack()).toEqual(['home', 'news?title=中 1%25'])
  expect(topPage()!.query).toEqual({ title: '中 1%' })
  expect(look()).toEqual(['home hide', 'news show'])
  await navigateBack()
  expect(look()).toEqual(['news unload', 'home show'])
})

test('The same address can be open as two pages, and a redirect replaces the top one', async () => {
  // None waits for the one before: news opens twice, then live replaces the second, which leaves
  // three pages.
  await Promise.all([navigateTo(news), navigateTo(news), redirectTo(live)])
  expect(stack()).toEqual(['home', 'news', 'live'])
  await navigateBack(7)
  expect(stack()).toEqual(['home'])
})

test('A tab stays alive while another shows, and the pages above it close', async () => {
  const first = topPage()
  await navigateTo(news)
  await switchTab(study)
  expect(look()).toEqual(['home hide', 'news show', 'news unload', 'study show'])
  await navigateTo(home)
  expect(stack()).toEqual(['home'])
  expect(topPage()).toBe(first)
  await reLaunch(home)
  expect(topPage()).not.toBe(first)
  expect(look()).toContain('study unload')
})

test('A page can close itself while another is about to open above it', async () => {
  await navigateTo(login)
  const page = topPage()!
  void navigateTo(news)
  await closePage(page)
  expect(stack()).toEqual(['home', 'news'])
  // The closed login page has left its entry between news and home. There follow picks the nearest
  // open page below and travels on to it, so the position of the history and that of the top page
  // agree again.
  history.back()
  await until(() => expect(stack()).toEqual(['home']))
  expect(topPage()!.position).toBe(history.state.position)
})

test('Going back from the only page leads to the first tab', async () => {
  await reLaunch(news)
  await navigateBack()
  expect(stack()).toEqual(['home'])
  await navigateBack()
  expect(stack()).toEqual(['home'])
})

test('After a reload, going back still leads to the page from which this one was opened', async () => {
  await navigateTo(live)
  await navigateTo(news)
  // Acts as a reload does: the open pages are gone, but the history entries below remain.
  await open('reLaunch', arrival())
  expect(stack()).toEqual(['news'])
  await navigateBack()
  expect(stack()).toEqual(['live'])
  await navigateBack()
  expect(stack()).toEqual(['home'])
})

test('A page may stay when back is pressed, here or in the browser', async () => {
  await navigateTo(news)
  topPage()!.handlers.backPress = new Set([() => true])
  expect(await navigateBack()).toBe(false)
  history.back()
  // Polling would pass at once, since the list is meant to stay as it is. The wait gives a wrong
  // close time to happen.
  await settled()
  expect(stack()).toEqual(['home', 'news'])
  expect(router.currentRoute.value.path).toBe(news)
})

test('Going back works where the browser gives the step to a web page inside', async () => {
  setAddressOwner(7)
  await reLaunch(home)
  setAddressOwner(8)
  await navigateTo(news)
  // The step gets lost, so the history stays at the entry of news. On seeing the wrong position,
  // travelTo rewrites that entry for home, with the owner 7 kept on the page and not the current
  // 8.
  vi.spyOn(history, 'go').mockImplementationOnce(() => {})
  await navigateBack()
  expect(stack()).toEqual(['home'])
  expect(router.currentRoute.value.path).toBe(home)
  // Its address was made for the member before.
  expect(arrival().owner).toBe('7')
})

test('The top page hears when the app goes to the background and returns', async () => {
  await navigateTo(news)
  look()
  setForeground(false)
  await navigateTo(live)
  setForeground(true)
  expect(look()).toEqual(['news hide', 'live show'])
})

test('Several requests for a page at once open it once, and an unknown one opens nothing', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  await Promise.all([openOnce(login), openOnce(login), navigateTo('/nowhere' as never)])
  expect(stack()).toEqual(['home', 'index'])
  expect(error).toHaveBeenCalledWith(
    'No page is registered under /nowhere',
    'at platform/pages/navigate',
  )
})

test('A page that closes before it is drawn can be opened again', async () => {
  const address = `${news}?slow=1`
  const opened = openOnce(address)
  await settled()
  await closePage(topPage()!)
  // Closing has to release the pending request, or this line would hang.
  await opened
  void openOnce(address)
  await settled()
  expect(stack()).toEqual(['home', 'news?slow=1'])
})
