/*
 * Checks which loader a page shows as time passes and the store's load flags change. A helper
 * opens a page, runs its loader in a scope and returns a function that reads the state at that
 * moment, so one test can follow two pages that share the store. Timers are faked, so the five
 * seconds pass within a call.
 */
import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { findPage } from '@/pages'
import { createOpenPage } from '@/platform/pages/openPage'
import type { RootStore } from '@/store'
import { startPhone } from '@tests/unit/phone'
import { usePageLoader } from './usePageLoader'

let store: RootStore
beforeEach(async () => {
  store = await startPhone()
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

const news = '/packages/home/pages/news/news'
const service = '/packages/home/pages/service/service'

/** What the loader of a newly opened page shows, whenever it is asked. */
function openPage(path: string, { registers = true } = {}) {
  const page = createOpenPage(findPage(path)!, { fullPath: path, query: {}, position: 0 })
  if (registers) {
    // The module and both flags have to be there first, because usePageLoader reads them once,
    // when it is called.
    page.modules.set('module', { state: {}, scope: effectScope() })
    store.setIsLoadding(true)
    store.setIsLoaddingBg(true)
  }
  const loader = effectScope().run(() => usePageLoader(page))!
  return () => {
    if (loader.isSlow.value) return 'slow'
    return loader.isFirstLoad.value ? 'first' : loader.isLaterLoad.value ? 'later' : 'nothing'
  }
}

function endLoads() {
  store.setIsLoadding(false)
  store.setIsLoaddingBg(false)
}

test('Offers a way on after five seconds, until the first load ends', () => {
  const shows = openPage(news)
  vi.advanceTimersByTime(4999)
  expect(shows()).toBe('first')
  vi.advanceTimersByTime(1)
  expect(shows()).toBe('slow')
  endLoads()
  // No tick is awaited here, since the loader watches the background flag synchronously.
  expect(shows()).toBe('nothing')
})

test('A first load that has ended never comes back, not even for the next page', () => {
  const shows = openPage(news)
  endLoads()
  // Opening this page turns the background flag on again, which the first page must ignore.
  const nextShows = openPage(service)
  vi.advanceTimersByTime(5000)
  expect([shows(), nextShows()]).toEqual(['nothing', 'slow'])
})

test('A later load shows on the page that turned it on, and on no other', () => {
  const shows = [openPage(news), openPage(service)]
  endLoads()
  store.loadding = { isLoadding: true, isLoaddingBg: false, page: service.slice(1) }
  expect(shows.map((show) => show())).toEqual(['nothing', 'later'])
})

test('A page opened first that loads nothing does not wait', () => {
  const shows = openPage(service, { registers: false })
  vi.advanceTimersByTime(5000)
  expect(shows()).toBe('nothing')
  // Without a module the loader has switched both flags off, so the spread keeps the background
  // flag false.
  store.loadding = { ...store.loadding, isLoadding: true, page: service.slice(1) }
  expect(shows()).toBe('later')
})
