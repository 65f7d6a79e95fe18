import { expect, test, vi } from 'vitest'
import { navigateTo } from '@/platform/pages'
import { startPhone } from '@tests/unit/phone'
import { menuOf, shortcutsOf } from './entries'

vi.mock(import('@/platform/pages'), async (original) => ({
  ...(await original()),
  navigateTo: vi.fn(),
  switchTab: vi.fn(),
}))

async function entriesWith(state: object, userInfo = {}) {
  const store = Object.assign(await startPhone({ userInfo }), state)
  return { store, entries: [...shortcutsOf(store), ...menuOf(store)] }
}

test.each([
  [
    'until the school has answered, and in store review',
    { systemInfo: { iosApp: true } },
    '我的学币 离线缓存 我的课程 我的资料 听课记录 做题记录 我的消息 收货地址 我的面授 我的协议 帮助中心 设置',
  ],
  [
    'in the reduced variant',
    { siteType: 1, isAuditHide: 0 },
    '我的订单 我的优惠券 离线缓存 我的收藏 我的课程 我的发票 我的资料 我的消息 收货地址 设置',
  ],
])('what the tab offers %s', async (_when, state, labels) => {
  const { entries } = await entriesWith(state)
  expect(entries.map(({ label }) => label).join(' ')).toBe(labels)
})

test('a guest is asked to sign in for all but the open pages', async () => {
  const { store, entries } = await entriesWith({ isAuditHide: 0, systemInfo: { iosApp: true } })
  const asks = vi.spyOn(store, 'setLoginModal').mockImplementation(() => {})
  const open = entries.filter((entry) => {
    asks.mockClear()
    entry.open()
    return asks.mock.calls.length === 0
  })
  expect(open.map(({ label }) => label).join(' ')).toBe(
    '我的学币 我的课程 我的资料 我的消息 我的面授 我的协议 帮助中心 设置',
  )
})

test('the commission page is told what can be paid out', async () => {
  const { entries } = await entriesWith({ isAuditHide: 0 }, { userId: 57, brokeragePrice: 12.5 })
  entries.find(({ label }) => label === '佣金记录')!.open()
  expect(navigateTo).toHaveBeenLastCalledWith(expect.stringMatching(/\?type=2&extractCount=12.5$/))
})
