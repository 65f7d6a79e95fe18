/*
 * Checks which prices a tag shows, by the text that is left once it is drawn.
 */
import { createApp, h } from 'vue'
import { expect, test } from 'vitest'
import PriceTag from './PriceTag.vue'

// Amounts count as numbers, so '299.00' hides an original of '299'. A lower original shows only
// beside a free course.
test.each([
  [{ price: 0, original: 0 }, '免费'],
  [{ price: '0.00', original: 99 }, '免费¥99'],
  [{ price: 299, original: 99, free: true }, '免费¥99'],
  [{ price: '99.00', original: '299' }, '¥99¥299'],
  [{ price: '299.00', original: '299' }, '¥299'],
  [{ price: '299', original: '99' }, '¥299'],
  [{ price: '0.01' }, '¥0.01'],
  [{ price: '' }, ''],
  [{ price: null, original: 99 }, ''],
])('%o reads "%s"', (prices, text) => {
  const place = document.createElement('div')
  createApp(() => h(PriceTag, prices)).mount(place)
  expect(place.textContent).toBe(text)
})
