/*
 * Checks that the marked amount and way of paying follow both the last tap and the shop's latest
 * offer. The shop is mocked, and `shopOffers` gives one answer to every call, so it has to run
 * before each load that expects new data.
 */
import { expect, test, vi } from 'vitest'
import { callShop } from '@/request/shop/callShop'
import { useRechargeChoices } from './rechargeChoices'

vi.mock('@/request/shop/callShop')

const quota = (id: number, price: string) => ({ id, price, giveMoney: '0.00' })
const shopOffers = (data: object) => vi.mocked(callShop).mockResolvedValue({ code: 200, data })

test('The marked box is still the paid one after the quotas reload', async () => {
  const choices = useRechargeChoices()
  shopOffers({ rechargeQuota: [quota(1, '50'), quota(2, '100')] })
  await choices.load()
  choices.picCharge(choices.picList[1])

  // Quota 2 is found by its id, now first in the list and with its new price.
  shopOffers({ rechargeQuota: [quota(2, '120'), quota(3, '200')] })
  await choices.load()
  expect(choices.quota).toMatchObject({ id: 2, price: '120' })

  // Quota 2 is gone, so the choice falls back to the first one left.
  shopOffers({ rechargeQuota: [quota(3, '200')] })
  await choices.load()
  expect(choices.quota?.id).toBe(3)

  // Without a quota this picks the custom box, which a reload must not undo.
  choices.picCharge()
  await choices.load()
  expect(choices.quota).toBeUndefined()
})

test.each([
  [{ payWeixinOpen: '1', aliPayStatus: 1 }, 'weixin'],
  [{ payWeixinOpen: 0, aliPayStatus: '1' }, 'alipay'],
  [{ payWeixinOpen: 0, aliPayStatus: 0, yuePayStatus: 1 }, undefined],
])('A way of paying that is switched off is never chosen: %j', async (switches, way) => {
  const choices = useRechargeChoices()
  choices.payType = 'weixin'
  shopOffers(switches)
  await choices.load()
  expect(choices.payType).toBe(way)
})
