/*
 * Checks that two copies of an icon in one document do not share gradients.
 */
import { expect, test } from 'vitest'
import { h, render } from 'vue'
import IconGift from '~icons/fluent-color/gift-24'

test('Each copy of a coloured icon has its own gradients', () => {
  const box = document.createElement('div')
  render(h('p', [h(IconGift), h(IconGift)]), box)

  expect(box.querySelectorAll('svg')).toHaveLength(2)
  for (const icon of box.querySelectorAll('svg')) {
    const painted = [...icon.querySelectorAll('[fill^=url]')]
    // Without this, an icon with no gradient fill would pass unchecked.
    expect(painted).not.toHaveLength(0)
    for (const shape of painted) {
      // A browser uses the first element with this id.
      const gradient = box.querySelector(`[id="${shape.getAttribute('fill')!.slice(5, -1)}"]`)
      // The slice turns `url(#name)` into `name`. With shared ids, the second icon would find the
      // gradient of the first, and the next check would fail.
      expect(gradient?.localName).toMatch(/^(linear|radial)Gradient$/)
      expect(icon.contains(gradient)).toBe(true)
    }
  }
})
