/*
 * Checks that a lone SKU is taken under any name, while two without a 默认 among them lead to the
 * refusal's text.
 */
import { expect, test } from 'vitest'
import { answerWith } from '@tests/unit/service'
import { startPhone } from '@tests/unit/phone'
import { singleSkuOf } from './singleSku'

test.each([
  ['whatever its name', { 讲义: { id: 5 } }, 5],
  ['but none of several', { 讲义: { id: 5 }, 真题: { id: 6 } }, '该商品暂时无法购买'],
])('The only SKU of a product is bought, %s', async (_, productValue, outcome) => {
  await startPhone()
  answerWith(() => ({ code: 200, data: { productValue } }))
  expect(await singleSkuOf(1).catch(({ reason }) => reason)).toBe(outcome)
})
