/*
 * Checks what `startPayment` hands to the phone for a WeChat order, and that an answer which gives
 * no order rejects before `pay` is reached. Both platform modules are mocked, so nothing is really
 * paid.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { isIos } from '@/platform/system'
import { pay } from '@/platform/vendors/payment'
import { startPayment } from './startPayment'

vi.mock('@/platform/system')
vi.mock('@/platform/vendors/payment')
// The reset also drops what `isIos` was told to return, so a case that depends on it must set it
// itself.
beforeEach(() => void vi.resetAllMocks())

const jsConfig = {
  appId: 'app',
  nonceStr: 'nonce',
  partnerid: 'partner',
  packages: 'prepay',
  timeStamp: '1700000000',
  paySign: 'signed',
}

test.each([
  [false, 'signed'],
  [true, 'MD5'],
])('WeChat gets the order in its own words (iOS: %s)', async (onIos, sign) => {
  vi.mocked(isIos).mockReturnValue(onIos)
  await startPayment({ payType: 'weixin', jsConfig })
  expect(pay).toHaveBeenCalledExactlyOnceWith('wxpay', {
    appid: 'app',
    noncestr: 'nonce',
    package: 'Sign=WXPay',
    partnerid: 'partner',
    prepayid: 'prepay',
    timestamp: 1_700_000_000,
    sign,
  })
})

test.each([
  { payType: 'weixinh5', jsConfig },
  { payType: 'weixin' },
  { payType: 'alipay' },
] as const)('an answer for $payType that the phone cannot take is no payment', async (answer) => {
  await expect(startPayment(answer)).rejects.toThrow('cannot pay')
  expect(pay).not.toHaveBeenCalled()
})
