/*
 * Builds both lists from a store in a chosen state, then reads the labels or opens single entries.
 * Navigation is mocked, so an opened page shows up as a call.
 */
import { expect, test, vi } from 'vitest'
import { navigateTo } from '@/platform/pages'
import { startPhone } from '@tests/unit/phone'
import { menuOf, shortcutsOf } from './entries'

vi.mock(import('@/platform/pages'), async (original) => ({
  ...(await original()),
  navigateTo: vi.fn(),
  switchTab: vi.fn(),
}))

/**
 * The state is assigned after the start, so it overrides what the start has set. Joining the lists
 * lets a test find an entry by its label alone.
 */
async function entriesWith(state: object, userInfo = {}) {
  const store = Object.assign(await startPhone({ userInfo }), state)
  return { store, entries: [...shortcutsOf(store), ...menuOf(store)] }
}

test.each([
  [
    'until the school has answered, and in store review',
    {},
    ['我的订单', '我的优惠券', '我的发票'],
  ],
  ['in the reduced variant', { siteType: 1, isAuditHide: 0 }, ['听课记录', '我的协议', '帮助中心']],
])('what the tab leaves out %s', async (_when, state, labels) => {
  const { entries } = await entriesWith(state)
  const offered = entries.map(({ label }) => label)
  // Makes sure that the next check does not pass merely because the lists are empty.
  expect(offered).toContain('我的课程')
  expect(labels.filter((label) => offered.includes(label))).toEqual([])
})

test('a guest has to sign in for the members’ pages, and can open the others', async () => {
  const { store, entries } = await entriesWith({ isAuditHide: 0 })
  // A call to open the login window is the sign that a guest was stopped.
  const asks = vi.spyOn(store, 'setLoginModal').mockImplementation(() => {})
  const isAsked = (label: string) => {
    // Forgets the calls of the previous entry, so that each answer concerns one tap.
    asks.mockClear()
    entries.find((entry) => entry.label === label)!.open()
    return asks.mock.calls.length > 0
  }
  expect([isAsked('我的订单'), isAsked('收货地址'), isAsked('设置')]).toEqual([true, true, false])
})

test('the commission page gets the sum that can be paid out', async () => {
  const { entries } = await entriesWith({ isAuditHide: 0 }, { userId: 57, brokeragePrice: 12.5 })
  entries.find(({ label }) => label === '佣金记录')!.open()
  expect(navigateTo).toHaveBeenLastCalledWith(expect.stringMatching(/\?type=2&extractCount=12.5$/))
})
