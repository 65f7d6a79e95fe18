/*
 * Checks where a tap leads for guests and members, and which page a learner returns to after
 * signing in. The whole pages module is mocked: a test says which page is on top and then reads
 * which paths were requested.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { cache } from '@/platform/storage/cache'
import * as pages from '@/platform/pages'
import { toLogin, loginPage } from '@/store/loginPage'
import { startPhone } from '@tests/unit/phone'

vi.mock('@/platform/pages')

const news = '/packages/home/pages/news/news'
/**
 * The route has neither the leading slash nor the query, which is the form that `isSignInPage`
 * compares.
 */
const isOpen = (fullPath: string) =>
  vi.mocked(pages.topPage).mockReturnValue({
    fullPath,
    route: fullPath.slice(1).split('?')[0],
  } as pages.OpenPage)

// The reset also removes the page on top, so it has to be set again.
beforeEach(() => {
  vi.resetAllMocks()
  isOpen('/views/homes/home/home')
})

/**
 * Calls of `openPath` come first, whatever their real order.
 */
const opened = () => [pages.openPath, pages.openOnce].flatMap((open) => vi.mocked(open).mock.calls)

test.each([
  ['a guest to the login page', { page: news }, '', [[loginPage]]],
  ['a guest where guests may go', { page: news, allow: '' }, '', [[news]]],
  ['a member anywhere', { page: news }, 1, [[news]]],
  ['nobody from an element that says so', { page: news, nobind: '' }, 1, []],
  ['nobody from an element without a page', {}, 1, []],
])('A tap leads %s', async (_name, attributes, userId, expected) => {
  const store = await startPhone({ userInfo: { userId } })
  const element = document.createElement('div')
  Object.assign(element.dataset, attributes)
  element.addEventListener('click', store.toPage)
  element.click()
  expect(opened()).toEqual(expected)
})

test('A learner who has to sign in returns to the same page, even when asked twice', async () => {
  const store = await startPhone()
  isOpen(`${news}?id=1`)
  toLogin()
  expect(opened()).toEqual([[loginPage]])
  // The mock opens nothing, so the test puts the login page on top itself. The second `toLogin`
  // then has to return before it overwrites the stored page with the login page.
  isOpen(loginPage)
  toLogin()
  expect(cache.get('login_back_url')).toBe(`${news}?id=1`)
  store.setLoginModal()
  expect(opened()).toHaveLength(1)
})
