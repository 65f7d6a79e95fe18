/*
 * Checks which page a product opens. `navigateTo` is a spy while the rest of the pages module
 * stays real, so whole addresses are compared, query included. Types 1 to 3 lead to the activity
 * with id 7, the other cases to the product with id 1.
 */
import { expect, test, vi } from 'vitest'
import { navigateTo } from '@/platform/pages'
import { startPhone } from '@tests/unit/phone'
import { goShopDetail } from './goShopDetail'

vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  navigateTo: vi.fn(),
}))

const pages = '/packages/shop/pages'

test.each([
  [{ type: '1', id: 7 }, 'activity/goods_seckill_details/index?id=7'],
  [{ type: '2', id: 7 }, 'activity/goods_bargain_details/index?id=7&startBargainUid=5'],
  [{ type: '3', id: 7 }, 'activity/goods_combination_details/index?id=7'],
  [{ type: '0', id: 7 }, 'goods_details/index?id=1'],
  [null, 'goods_details/index?id=1'],
  // The shop may send an empty text for "none".
  ['' as unknown as null, 'goods_details/index?id=1'],
])('A product in activity %o opens %s', async (activityH5, path) => {
  // The bargain address takes its `startBargainUid=5` from this user.
  await startPhone({ userInfo: { userId: 5 } })
  void goShopDetail({ id: 1, activityH5 })
  expect(navigateTo).toHaveBeenLastCalledWith(`${pages}/${path}`)
})
