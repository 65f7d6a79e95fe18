/*
 * Mounts the coupon sheet in a bare element, taps its cards and compares what the parent hears
 * with what the shop is asked. The reactive `coupon` object is shared with the sheet, so a test
 * can change it afterwards as a parent would. Both events land in the one list `heard`, which also
 * fixes their order.
 */
import { expect, test, vi } from 'vitest'
import { createApp, h, nextTick, reactive } from 'vue'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import type { ShopCoupon } from './calls'
import CouponListWindow from './CouponListWindow.vue'

vi.mock('@/platform/feedback')

async function showCoupons(list: ShopCoupon[], props = {}) {
  await startPhone()
  const calls = answerWith(() => ({ code: 200 }))
  const coupon = reactive({ coupon: true, list, statusTile: '' })
  const heard: unknown[] = []
  const box = document.createElement('div')
  createApp(() =>
    h(CouponListWindow, {
      coupon,
      onChangCouponsUseState: (position) => heard.push(['state', position]),
      onChangCoupons: (tapped) => heard.push(tapped),
      ...props,
    }),
  ).mount(box)
  return { calls, coupon, heard, box, cards: [...box.querySelectorAll<HTMLElement>('.coupon')] }
}

test('A coupon is claimed only once, and one that is merely greyed out can still be claimed', async () => {
  const grey = { id: 8, isUse: 2 }
  const { calls, heard, cards } = await showCoupons([{ id: 7, isUse: true }, grey])
  // Each card is tapped twice before an answer can arrive. Coupon 7 is already received and asks
  // for nothing, while the second tap on 8 must not send a second request.
  for (const card of [...cards, ...cards]) card.click()
  await until(() => expect(heard).toEqual([['state', 1], grey]))
  expect(calls.map(({ body }) => body)).toEqual([{ couponId: 8 }])
})

test('If the list changes before the answer, no other coupon is marked', async () => {
  const { coupon, heard, cards } = await showCoupons([{ id: 7 }])
  cards[0]!.click()
  // The answer for coupon 7 now finds only 9 at position 0, so a `state` event with that position
  // would mark the wrong coupon.
  coupon.list = [{ id: 9 }]
  await until(() => expect(heard).toEqual([{ id: 7 }]))
})

test('For an order, the parent handles every tap, even on the chosen coupon', async () => {
  const chosen = { id: 8, isUse: 1, use_title: '不使用' }
  const { calls, heard, cards } = await showCoupons([{ id: 7 }, chosen], { openType: 1 })
  for (const card of cards) card.click()
  expect([heard, calls]).toEqual([[0, 1], []])
  expect(cards[1]!.textContent).toContain('不使用')
})

test('Opened again on the same type, the sheet marks the tab of its list', async () => {
  const { coupon, box } = await showCoupons([{ id: 7 }])
  const marked = () => box.querySelector('[role=tab][aria-selected=true]')!.textContent
  const show = async (news: object) => {
    Object.assign(coupon, news)
    await nextTick()
  }
  await show({ type: 3 })
  box.querySelector<HTMLElement>('[aria-label=关闭]')!.click()
  // `type` stays 3 here, so the tab has to be right without a change of type.
  for (const isOpen of [false, true]) await show({ coupon: isOpen })
  expect(marked()).toBe('品类券')
})
