import { createApp, h } from 'vue'
import { expect, test } from 'vitest'
import PriceTag from './PriceTag.vue'

test.each([
  [{ price: 0, original: 0 }, '免费'],
  [{ price: '0.00', original: 99 }, '免费¥99'],
  [{ price: '0.01' }, '¥0.01'],
  [{ price: '' }, ''],
  [{ price: null }, ''],
])('%o reads "%s"', (prices, text) => {
  const place = document.createElement('div')
  createApp(() => h(PriceTag, prices)).mount(place)
  expect(place.textContent).toBe(text)
})
