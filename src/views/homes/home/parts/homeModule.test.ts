/*
 * Runs the whole home module against a simulated phone and service, and checks what it shows,
 * requests, stores and says. `openHome` starts the phone, installs the answers and sets up the
 * module, and most tests then call `loadData` and look at the parts. The mocked `topPage` decides
 * whether the module takes its tab for the visible one. One effect scope at a time holds the
 * watchers of the module.
 */
import { effectScope, nextTick, reactive } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { toast } from '@/platform/feedback'
import { topPage } from '@/platform/pages/stack'
import { getStorage } from '@/platform/storage'
import { tabBar } from '@/platform/tabBar'
import { holdRequests } from '@/request/road/hold'
import { startPhone } from '@tests/unit/phone'
import { answerWith, type Call } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { homeModule } from './homeModule'

vi.mock('@/platform/feedback')
vi.mock('@/platform/pages/stack')

const learner = { orgDeptId: 697, curMajorId: 11, userInfo: { userId: 1 } }
const home3 = { pageUrl: '/views/homes/home3/home3', themeColor: 'red' }
const standard = { pageUrl: '/views/homes/home1/home1' }

/** Every major has one course, which is named after it. */
function school({ path, query }: Call): object {
  // The template is the same for every major, so a change of major shows in the course names
  // alone.
  if (path.endsWith('/getHomeTemplate')) return { code: 200, data: home3 }
  return { code: 200, data: path.endsWith('/tops') ? [{ courseName: query.majorId }] : null }
}

/**
 * Holds the watchers that `homeModule.setup` creates. It is stopped before the next home opens and
 * after each test, as the watchers of an earlier home would otherwise go on reacting.
 */
let scope = effectScope()
afterEach(() => scope.stop())

/**
 * The phone must start before `setup` runs, because `keepLastShown` reads the storage at once.
 * `topPage` has to return the very object that `setup` receives, since the module compares the two
 * by identity before it reloads or reports.
 */
async function openHome({ stored = {}, query = {}, answer = school } = {}) {
  scope.stop()
  scope = effectScope(true)
  const store = await startPhone({ ...learner, ...stored })
  const calls = answerWith(answer)
  const page = { query } as never
  vi.mocked(topPage).mockReturnValue(page)
  const home = scope.run(() => reactive(homeModule.setup(page)))!
  const courses = () => home.courseList.content.map(({ courseName }) => courseName)
  return { home, store, calls, courses }
}

test.each([
  ['the school’s own', {}, { code: 200, data: home3 }, home3],
  ['the first when the school names none', {}, { code: 200 }, standard],
  ['the one held so far when the service fails', {}, { code: 500 }, { pageUrl: 'held' }],
  ['the first when a designed page is gone', { themePageId: '7' }, { code: 500 }, standard],
])('The template is %s', async (_name, query, answer, template) => {
  // Each request gets the same answer, so the outcome depends on the query and the template held
  // before. With `themePageId`, `getDesignedPage` turns the failure into a good answer, which
  // replaces the held template.
  const { home } = await openHome({ query, answer: () => answer })
  home.template.fill({ pageUrl: 'held' })
  await home.template.load()
  expect(home.template.content).toEqual(template)
})

test('The template colours the app and its tab bar', async () => {
  const { home, store } = await openHome()
  await home.loadData()
  expect(store.themeName).toBe('red')
  expect(tabBar.selectedColor).toBe('#fe0000')
  expect(
    tabBar.items.map((item) => item.selectedIconPath.replace('static/img/tabbar/', '')),
  ).toEqual([1, 2, 3, 5, 4].map((number) => `red/tab${number}_sel.png`))
})

// The first check comes one tick after the change, when the watcher has cleared the parts but no
// answer has arrived.
test('Another major clears the lists at once and loads its own, wherever it was chosen', async () => {
  const { home, store, calls, courses } = await openHome()
  await home.loadData()
  // Drops the requests of the first load, so that the checks below cover the change alone: four
  // course lists, each asked for once, and no template, which does not depend on the major.
  calls.length = 0
  store.setCurMajorId(12)
  await nextTick()
  expect([home.courseList.state, courses()]).toEqual(['loading', []])

  await until(() => expect(courses()).toEqual(['12']))
  const paths = calls.map(({ path }) => path)
  expect(paths.filter((path) => path.endsWith('/tops'))).toHaveLength(4)
  expect(paths).toContain('/api-pro/exam/know/KnowledgeRecord/12')
  expect(paths.join()).not.toMatch(/getHomeTemplate/)
})

test('Without a major, no request for practice records goes out', async () => {
  const { home, calls } = await openHome({ stored: { curMajorId: null } })
  await home.loadData()
  expect(calls.filter(({ path }) => path.startsWith('/api-pro/exam/'))).toEqual([])
})

test('The exam countdown disappears if the major has no exam date', async () => {
  const { home } = await openHome()
  // Gives the countdown something to lose; without it, the last check would pass even if the
  // answer changed nothing.
  home.timeAxis.fill({ year: 2027 })
  await home.loadData()
  expect(home.timeAxis.content).toBeUndefined()
})

test.each([
  ['if the service refuses others', () => ({ code: 500 }), 1],
  // The tab then has a strip that says the same.
  ['but not without a network', () => Promise.reject(new TypeError('Failed to fetch')), 0],
  ['but not over the next page', () => ({ code: 500 }), 0, true],
])('The tab says once why old lists still show, %s', async (_name, answer, messages, hasLeft?) => {
  // The first load must succeed, because `load` reports a failed part only if that part was
  // answered before. The answers change after it. Several parts then fail, but `find` takes the
  // first, hence one message.
  let now: (call: Call) => object = school
  const { home } = await openHome({ answer: (call) => now(call) })
  await home.loadData()
  now = answer
  // Requests that follow a silence are not repeated.
  holdRequests()('silence')
  vi.mocked(toast).mockClear()
  const loaded = home.loadData()
  if (hasLeft) vi.mocked(topPage).mockReturnValue(undefined)
  await loaded
  expect(toast).toHaveBeenCalledTimes(messages)
})

/**
 * The tick after loading lets the watcher in `keepLastShown` write, as it runs after the flush.
 */
async function lastShown() {
  const { home, store } = await openHome()
  await home.loadData()
  await nextTick()
  return { store, homeShown: getStorage('homeShown') }
}

test.each([
  ['the same learner', {}, ['11']],
  ['another school', { orgDeptId: 702 }, []],
  ['another member', { userInfo: { userId: 2 } }, []],
  ['another major', { curMajorId: 12 }, []],
])('What the next start shows at once to %s', async (_name, change, shown) => {
  // The second home never loads, so its courses can only come from the storage. The stored owner
  // joins school 697, member 1 and major 11, and a change to any of the three makes the module
  // ignore the stored content.
  const { homeShown } = await lastShown()
  const { courses } = await openHome({ stored: { homeShown, ...change } })
  expect(courses()).toEqual(shown)
})

test('The stored content of the tab goes with the member', async () => {
  const { store } = await lastShown()
  // With the tab out of sight, signing out clears its parts without loading them again. Parts that
  // are still to load keep `shown` from writing, so the removed entry does not come back.
  vi.mocked(topPage).mockReturnValue(undefined)
  store.clearUserInfo()
  await nextTick()
  expect(getStorage('homeShown')).toBe('')
})
