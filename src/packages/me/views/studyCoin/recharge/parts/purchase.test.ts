/*
 * Tests buying coins against a fake phone store and a fake school. `phoneWith` sets what the store
 * does and `schoolThat` what the school answers; the tests then compare toasts, requests and calls
 * of `credited`. They cover purchases that stop before payment, payments that fail or answer late,
 * and receipts that the school refuses at first.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { hideLoadingMask, toast } from '@/platform/feedback'
import type { PhonePlugins } from '@/platform/phonePlugins'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { pause } from '@/util/pause'
import { usePurchase } from './purchase'
import { sendKeptReceipts } from '@/domain/studyCoin/receipts'

vi.mock('@/platform/feedback')

const product = { coin: 21, money: 30, productid: 'coin30', appleProductId: 3 }
const refused = { code: 500, msg: '系统繁忙' }
const fails = () => Promise.reject(new Error('no'))

/**
 * Installs a payment plugin that succeeds at each step unless `own` replaces one.
 */
function phoneWith(own: Partial<PhonePlugins['payment']> = {}) {
  const payment = {
    channels: async () => ['appleiap' as const],
    requestOrder: async () => {},
    restore: vi.fn(async () => {}),
    ...own,
    pay: vi.fn(own.pay ?? (async () => ({ transactionReceipt: 'paid' }))),
  }
  window.phonePlugins = { payment }
  return payment
}

/**
 * Requests whose path ends in `appleReceipt` get `receipt`, and other requests get `record`.
 * Passing undefined for `record` selects the default with the id 9, which the table below relies
 * on.
 */
const schoolThat = (
  receipt: object,
  record: object = { code: 200, data: { appleRechargeId: 9 } },
) => answerWith(({ path }) => (path.endsWith('appleReceipt') ? receipt : record))

beforeEach(async () => {
  vi.clearAllMocks()
  await startPhone()
})

// Each row holds its name, the plugin's changed steps, the school's answer to the record, and the
// exact toasts expected.
test.each([
  ['the record is refused', {}, refused, ['系统繁忙']],
  ['the record has no id', {}, { code: 200, data: {} }, ['支付失败']],
  ['the channels are unknown', { channels: fails }, undefined, ['支付通道失败']],
  ['the channel is missing', { channels: async () => [] }, undefined, ['请在苹果设备的App内充值']],
  [
    'the store does not know the product',
    { requestOrder: fails },
    undefined,
    ['App Store 暂不支持购买该金额，请选择其他金额'],
  ],
])('nothing is paid, and the mask goes, when %s', async (_when, own, record, said) => {
  const payment = phoneWith(own)
  schoolThat({ code: 200 }, record)
  await usePurchase(() => {}).buy(product, 57)
  expect(payment.pay).not.toHaveBeenCalled()
  expect(vi.mocked(toast).mock.calls.flat()).toEqual(said)
  expect(hideLoadingMask).toHaveBeenCalled()
})

test('a payment that the store took despite a failure is credited, and looked for until the next order', async () => {
  await startPhone({ userInfo: { userId: 57 } })
  const paid = { productid: 'coin30', username: '57', transactionReceipt: 'paid' }
  // The first look finds nothing and later ones find the payment, as if the store had been slow to
  // list it.
  const payment = phoneWith({ restore: vi.fn(async () => [paid]).mockResolvedValueOnce([]) })
  // Only the first payment fails. The second purchase below gets the plugin's normal success.
  payment.pay.mockImplementationOnce(fails)
  const calls = schoolThat({ code: 200 })
  const credited = vi.fn()
  const { buy, restore } = usePurchase(credited)
  await buy(product, 57)
  // The failure itself has already asked once.
  await pause(0)
  expect(credited).not.toHaveBeenCalled()
  await restore()
  expect(credited).toHaveBeenCalledOnce()
  expect(calls.at(-1)).toMatchObject({ body: { appleRechargeId: '9', receipt: 'paid' } })
  // A new order that reaches the payment step clears the failed member, so the `restore` after it
  // does not ask the store. The count stays at two: one look by the failure itself and one by the
  // first explicit call.
  await buy(product, 57)
  await restore()
  expect(payment.restore).toHaveBeenCalledTimes(2)
})

test('a store without an answer delays nobody, and its late payment is credited', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  // Keeps the resolver of the pending payment, so that the test decides when the store answers.
  let answer: (paid: object) => void = () => {}
  phoneWith({ pay: () => new Promise((resolve) => (answer = resolve)) })
  const calls = schoolThat({ code: 200 })
  const credited = vi.fn()
  const purchase = usePurchase(credited).buy(product, 57)
  // A minute on the fake clock outlasts the wait for the store, so the purchase ends although
  // `pay` is still pending.
  await vi.advanceTimersByTimeAsync(60_000)
  await purchase
  expect(toast).toHaveBeenLastCalledWith('支付结果尚未确认')
  expect(credited).not.toHaveBeenCalled()
  // The purchase is over, but the pending `payFor` goes on from here and sends the receipt.
  answer({ transactionReceipt: 'late' })
  await vi.advanceTimersByTimeAsync(0)
  await until(() => expect(credited).toHaveBeenCalledOnce())
  expect(calls.at(-1)).toMatchObject({ body: { appleRechargeId: '9', receipt: 'late' } })
})

test('a refused receipt waits for its own member, and is not sent again once accepted', async () => {
  phoneWith()
  schoolThat(refused)
  const credited = vi.fn()
  await usePurchase(credited).buy(product, 57)
  await until(() => expect(toast).toHaveBeenLastCalledWith('系统繁忙'))
  expect(credited).not.toHaveBeenCalled()

  // Answers anew from here, so `calls` holds only what is sent after the refusal.
  const calls = schoolThat({ code: 200 })
  const taken = [await sendKeptReceipts(58), await sendKeptReceipts(57), await sendKeptReceipts(57)]
  // Member 58 has no kept receipt. Member 57 has one, which is accepted the first time and gone
  // the second.
  expect(taken).toEqual([false, true, false])
  const receipts = calls.filter(({ method }) => method === 'POST')
  expect(receipts).toMatchObject([{ body: { appleRechargeId: '9', receipt: 'paid' } }])
})
